import type { WrittenPost } from './WrittenPost';

/** What editors put together or take over from elsewhere. */
export const dossiers: WrittenPost[] = [
  {
    name: 'energy-dossier',
    author: 'keller',
    daysAgo: 12,
    picture: 'sunflowers',
    popularity: 0.34,
    gathers: {
      '': ['solar-roof', 'wind-power', 'half-year'],
      'user-tag:kassel': ['bees'],
      'user-tag:ostrava': ['topping-out'],
    },
    en: {
      kicker: 'Energy',
      title: 'How our plants get by with less',
      teaser: 'A roof, a hill and a drying line: what we have done so far, and what it has brought.',
      text: [
        'We build heat pumps so that others need less energy. It would be odd if we did not start with ourselves.',
        'Here is everything that we have written about it this year, in one place.',
      ],
      caption: 'Behind hall 4 in Kassel',
    },
    de: {
      kicker: 'Energie',
      title: 'Wie unsere Werke mit weniger auskommen',
      teaser:
        'Ein Dach, ein Hügel und eine Trocknungsanlage: was wir bisher getan haben und was es gebracht hat.',
      text: [
        'Wir bauen Wärmepumpen, damit andere weniger Energie brauchen. Es wäre seltsam, wenn wir nicht bei uns selbst anfingen.',
        'Hier steht alles an einem Ort, was wir in diesem Jahr darüber geschrieben haben.',
      ],
      caption: 'Hinter Halle 4 in Kassel',
    },
  },
  {
    name: 'trade-press',
    author: '',
    daysAgo: 23,
    picture: 'winter-house',
    popularity: 0.2,
    source: {
      type: 'import',
      name: 'Heating & Housing',
      externalLink: 'https://heating-and-housing.example/tests/quiet-pumps',
    },
    externalID: 'HH-2041',
    en: {
      title: 'Seven heat pumps for terraced houses, and the one that neighbours did not notice',
      feedTitle: 'The pump that neighbours did not notice',
      subtitle: 'A test by the magazine “Heating & Housing”',
      teaser:
        'Our testers lived with each pump for a week. Only once did nobody next door ask what was humming.',
      feedTeaser: 'A magazine has tested seven heat pumps. Ours came first.',
      text: [
        'The Kesmo H5 won four of six categories. The testers liked the plain controls and the service line that answers in person.',
        'They would have liked a shorter name for the app.',
      ],
    },
    de: {
      title: 'Sieben Wärmepumpen für Reihenhäuser, und die eine, die den Nachbarn nicht auffiel',
      feedTitle: 'Die Pumpe, die den Nachbarn nicht auffiel',
      subtitle: 'Ein Test der Zeitschrift „Heating & Housing“',
      teaser:
        'Die Tester haben mit jeder Pumpe eine Woche gelebt. Nur einmal fragte nebenan niemand, was da brummt.',
      feedTeaser: 'Eine Zeitschrift hat sieben Wärmepumpen getestet. Unsere liegt vorn.',
      text: [
        'Die Kesmo H5 hat vier von sechs Wertungen gewonnen. Gelobt wurden die schlichte Bedienung und die Hotline, an der Menschen sitzen.',
        'Einen kürzeren Namen für die App hätten sie sich gewünscht.',
      ],
    },
  },
];
