import type { WrittenPost } from './WrittenPost';

/** Short notices that everybody confirms. */
export const safetyPosts: WrittenPost[] = [
  {
    name: 'forklift-crossing',
    author: 'yilmaz',
    daysAgo: 0.4,
    picture: 'helmet',
    popularity: 0.2,
    en: {
      title: 'New crossing between hall 1 and hall 2',
      text: [
        'From today forklifts have right of way at the blue line. Please stop, look, and make eye contact before you cross.',
        'The mirror on the left is new. Use it.',
      ],
    },
    de: {
      title: 'Neuer Übergang zwischen Halle 1 und Halle 2',
      text: [
        'Ab heute haben Stapler an der blauen Linie Vorfahrt. Bitte anhalten, schauen und vor dem Queren Blickkontakt suchen.',
        'Der Spiegel links ist neu. Nutzt ihn.',
      ],
    },
    comments: [['wilk', 'Thank you! The old corner gave me grey hair.', 1]],
  },
  {
    name: 'days-without',
    author: 'yilmaz',
    daysAgo: 5,
    popularity: 0.43,
    en: {
      title: '200 days without an accident in Ostrava',
      text: ['The record stood at 183. Breakfast for all shifts is on the plant manager.'],
    },
    de: {
      title: '200 Tage ohne Unfall in Ostrava',
      text: ['Der Rekord lag bei 183. Das Frühstück für alle Schichten zahlt die Werkleitung.'],
    },
    comments: [['dvorak', 'We would like pancakes.', 2]],
  },
  {
    name: 'fire-drill',
    author: 'yilmaz',
    daysAgo: 13,
    popularity: 0.08,
    en: {
      title: 'The fire drill took 4 minutes and 10 seconds',
      text: [
        'That is a minute faster than last year. What we will improve: nobody needs their laptop at the assembly point.',
      ],
    },
    de: {
      title: 'Die Räumungsübung hat 4 Minuten und 10 Sekunden gedauert',
      text: [
        'Das ist eine Minute schneller als im letzten Jahr. Was wir noch üben: Am Sammelplatz braucht niemand ein Notebook.',
      ],
    },
  },
  {
    name: 'gloves',
    author: 'lehmann',
    daysAgo: 22,
    popularity: 0.11,
    en: {
      title: 'New cut-resistant gloves',
      text: [
        'The grey gloves are replaced by the green ones. You will find them in every size at the tool counter. Please hand in the old ones there.',
      ],
    },
    de: {
      title: 'Neue schnittfeste Handschuhe',
      text: [
        'Die grünen Handschuhe lösen die grauen ab. Ihr bekommt sie in allen Größen an der Werkzeugausgabe. Bitte gebt die alten dort ab.',
      ],
    },
  },
  {
    name: 'heat',
    author: 'yilmaz',
    daysAgo: 29,
    popularity: 0.25,
    en: {
      title: 'Hot days: drink, rest, say something',
      text: [
        'There is free water at every line, and the breaks are ten minutes longer above 30 degrees. If you feel dizzy, tell somebody at once.',
      ],
    },
    de: {
      title: 'Heiße Tage: trinken, Pause machen, Bescheid sagen',
      text: [
        'An jeder Linie steht kostenloses Wasser, und ab 30 Grad sind die Pausen zehn Minuten länger. Wem schwindelig wird, der sagt bitte sofort jemandem Bescheid.',
      ],
    },
  },
  {
    name: 'near-miss',
    author: 'yilmaz',
    daysAgo: 40,
    popularity: 0.14,
    en: {
      title: 'Nothing happened? Tell us anyway',
      text: [
        'Thirty-four near misses were reported last month. Nine of them led to a change within a week, such as the railing on platform 2.',
      ],
    },
    de: {
      title: 'Nichts passiert? Sagt es uns trotzdem',
      text: [
        'Letzten Monat habt ihr 34 Beinahe-Unfälle gemeldet. Neun davon haben binnen einer Woche zu einer Änderung geführt, zum Beispiel dem Geländer an Podest 2.',
      ],
    },
  },
  {
    name: 'first-aid',
    author: 'lehmann',
    daysAgo: 54,
    popularity: 0.17,
    en: {
      title: 'Twelve places left in the first-aid course',
      text: [
        'Two mornings, paid, with certificate. The course also helps at home, says everybody who has attended it.',
      ],
    },
    de: {
      title: 'Noch zwölf Plätze im Erste-Hilfe-Kurs',
      text: [
        'Zwei Vormittage, bezahlt, mit Bescheinigung. Der Kurs hilft auch zu Hause, sagen alle, die dabei waren.',
      ],
    },
  },
  {
    name: 'winter-tyres',
    author: 'yilmaz',
    daysAgo: 78,
    popularity: 0.07,
    de: {
      title: 'Glätte auf dem Parkplatz Nord',
      text: ['Der Winterdienst streut ab 4:30 Uhr. Bitte nehmt bis dahin den Weg an der Pforte vorbei.'],
    },
  },
];
