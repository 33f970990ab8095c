import type { WrittenPost } from './WrittenPost';

/** New faces, anniversaries and what colleagues do besides. */
export const peoplePosts: WrittenPost[] = [
  {
    name: 'welcome-amara',
    author: 'krause',
    daysAgo: 1,
    picture: 'coffee',
    popularity: 0.46,
    en: {
      kicker: 'New colleagues',
      title: 'Five new faces, and where to find them',
      teaser:
        'Amara, Piotr, Lena, Mats and Joana started this week. They like coffee, climbing and clean data.',
      text: [
        '<strong>Amara Diallo</strong> tests software for the controls. She has lived in four countries and makes the best ginger tea in three of them.',
        '<strong>Piotr Zieliński</strong> joins maintenance in Ostrava and repairs old motorcycles after work.',
        '<strong>Lena Hofmann</strong> begins her apprenticeship in mechatronics, <strong>Mats Lindgren</strong> plans routes in Rotterdam, and <strong>Joana Ferreira</strong> brings order into our product data.',
        'Say hello when you meet them!',
      ],
      caption: 'The welcome breakfast starts at nine',
    },
    de: {
      kicker: 'Neu bei uns',
      title: 'Fünf neue Gesichter, und wo ihr sie findet',
      teaser:
        'Amara, Piotr, Lena, Mats und Joana haben diese Woche angefangen. Sie mögen Kaffee, Klettern und saubere Daten.',
      text: [
        '<strong>Amara Diallo</strong> testet die Software der Regelung. Sie hat in vier Ländern gelebt und macht in dreien davon den besten Ingwertee.',
        '<strong>Piotr Zieliński</strong> verstärkt die Instandhaltung in Ostrava und repariert nach Feierabend alte Motorräder.',
        '<strong>Lena Hofmann</strong> beginnt ihre Ausbildung zur Mechatronikerin, <strong>Mats Lindgren</strong> plant Routen in Rotterdam, und <strong>Joana Ferreira</strong> bringt Ordnung in unsere Produktdaten.',
        'Sagt Hallo, wenn ihr sie trefft!',
      ],
      caption: 'Das Willkommensfrühstück beginnt um neun',
    },
    comments: [
      ['diallo', 'Thank you for the warm welcome! The ginger tea is on the second floor.', 2],
      ['petrov', 'Piotr, I have a 1978 motorcycle that needs you.', 4],
      ['janssen', 'Welkom Mats! First mission: find the good coffee machine.', 5],
    ],
  },
  {
    name: 'half-marathon',
    author: 'santos',
    daysAgo: 10,
    picture: 'river-run',
    popularity: 0.37,
    en: {
      title: 'Twenty-three runners, one finish line, no hurry',
      teaser: 'The Kesmo team finished the river run together, five minutes behind the broom wagon.',
      text: [
        'Training is every Wednesday at 17:15 at the main gate. We run as fast as the slowest of us can talk.',
        'Next stop: the relay in Ostrava. We still need two people who like hills.',
      ],
      caption: 'Kilometre eight, still talking',
    },
    de: {
      title: 'Dreiundzwanzig Läufer, eine Ziellinie, keine Eile',
      teaser: 'Das Kesmo-Team hat den Flusslauf gemeinsam beendet, fünf Minuten hinter dem Besenwagen.',
      text: [
        'Trainiert wird jeden Mittwoch um 17:15 Uhr am Haupttor. Wir laufen so schnell, wie die Langsamsten von uns noch reden können.',
        'Nächster Halt: die Staffel in Ostrava. Uns fehlen noch zwei Menschen, die Berge mögen.',
      ],
      caption: 'Kilometer acht, noch im Gespräch',
    },
    comments: [['novak', 'I like hills. Count me in.', 3]],
  },
  {
    name: 'forty-years',
    author: 'keller',
    daysAgo: 19,
    popularity: 0.68,
    en: {
      title: 'Forty years, four halls, one toolbox',
      teaser:
        'Günther Maas has built pumps since 1985. A conversation about oil, patience and the first computer in the plant.',
      text: [
        '“The first computer stood in a glass room, and we had to take off our shoes,” Günther remembers. His toolbox is older than most of his colleagues.',
        'What has changed most? “We used to ask who made the mistake. Now we ask how it could happen.”',
        'On the 30th he will hand the toolbox to Lena, our youngest apprentice. There is cake in hall 1 from 14:00.',
      ],
    },
    de: {
      title: 'Vierzig Jahre, vier Hallen, ein Werkzeugkasten',
      teaser:
        'Günther Maas baut seit 1985 Pumpen. Ein Gespräch über Öl, Geduld und den ersten Computer im Werk.',
      text: [
        '„Der erste Computer stand in einem Glasraum, und wir mussten die Schuhe ausziehen“, erinnert sich Günther. Sein Werkzeugkasten ist älter als die meisten seiner Kollegen.',
        'Was sich am meisten verändert hat? „Früher haben wir gefragt, wer den Fehler gemacht hat. Heute fragen wir, wie er passieren konnte.“',
        'Am 30. übergibt er den Kasten an Lena, unsere jüngste Auszubildende. Ab 14:00 Uhr gibt es in Halle 1 Kuchen.',
      ],
    },
    comments: [
      ['maas', 'Ihr übertreibt. Aber der Kuchen stimmt.', 5],
      ['wilk', 'He taught me everything I know about bearings, and some words I can’t write here.', 8],
      ['yilmaz', 'Danke für alles, Günther!', 9],
    ],
  },
  {
    name: 'apprentices-start',
    author: 'krause',
    daysAgo: 30,
    picture: 'workbench',
    popularity: 0.34,
    en: {
      title: 'Nineteen apprentices, seven trades, one first day',
      teaser: 'From today there are more of us who ask good questions.',
      text: [
        'Each apprentice has a companion from the second year. If you see somebody with a green lanyard and a searching look: hall 2 is on the left.',
      ],
      caption: 'First exercise in the training workshop: a bottle opener',
    },
    de: {
      title: 'Neunzehn Auszubildende, sieben Berufe, ein erster Tag',
      teaser: 'Ab heute gibt es mehr von uns, die gute Fragen stellen.',
      text: [
        'Alle haben eine Begleitung aus dem zweiten Lehrjahr. Wenn ihr jemanden mit grünem Schlüsselband und suchendem Blick seht: Halle 2 ist links.',
      ],
      caption: 'Erste Übung in der Lehrwerkstatt: ein Flaschenöffner',
    },
  },
  {
    name: 'volunteer-fire',
    author: 'lehmann',
    daysAgo: 41,
    popularity: 0.52,
    translated: {
      title: 'At night fire brigade, in the morning early shift',
      teaser:
        'Deniz Yılmaz was on duty three times last week. His team has replanned for him without him having to ask.',
      text: [
        'Who volunteers is released for operations with us. How that works stands on the pages about working time.',
      ],
    },
    de: {
      title: 'Nachts Feuerwehr, morgens Frühschicht',
      teaser:
        'Deniz Yılmaz war letzte Woche dreimal im Einsatz. Sein Team hat für ihn umgeplant, ohne dass er fragen musste.',
      text: [
        'Wer sich freiwillig engagiert, wird bei uns für Einsätze freigestellt. Wie das geht, steht auf den Seiten zur Arbeitszeit.',
      ],
    },
    comments: [['yilmaz', 'Bestes Team der Welt. Der Kaffee geht auf mich.', 3]],
  },
  {
    name: 'language-tandem',
    author: 'diallo',
    daysAgo: 0.9,
    popularity: 0.21,
    en: {
      title: 'Swap your Czech for my German?',
      teaser: 'The language tandem starts again. Half an hour a week, with a colleague from another site.',
      text: [
        'Write to Amara which language you speak and which one you would like to learn. So far we can offer eleven, including Frisian.',
      ],
    },
  },
  {
    name: 'choir',
    author: 'lehmann',
    daysAgo: 67,
    popularity: 0.19,
    en: {
      title: 'The company choir is looking for deep voices',
      teaser: 'We have eleven sopranos and one bass. He is getting lonely.',
      text: [
        'Rehearsals: Thursdays at 16:30 in the training room. You don’t need to read music, you only need to come back.',
      ],
    },
    de: {
      title: 'Der Betriebschor sucht tiefe Stimmen',
      teaser: 'Wir haben elf Soprane und einen Bass. Er fühlt sich allein.',
      text: [
        'Proben: donnerstags um 16:30 Uhr im Schulungsraum. Noten lesen müsst ihr nicht können, nur wiederkommen.',
      ],
    },
  },
  {
    name: 'blood-donation',
    author: 'krause',
    daysAgo: 59,
    popularity: 0.36,
    en: {
      title: '74 colleagues gave blood, eleven for the first time',
      teaser: 'The bus comes back in three months. The biscuits were better than last time.',
      text: [
        'Thank you to everybody who came, and to the team leaders who made room for it during the shift.',
      ],
    },
    de: {
      title: '74 von euch haben Blut gespendet, elf zum ersten Mal',
      teaser: 'Der Bus kommt in drei Monaten wieder. Die Kekse waren besser als beim letzten Mal.',
      text: [
        'Danke an alle, die da waren, und an die Teamleitungen, die während der Schicht Platz dafür gemacht haben.',
      ],
    },
  },
  {
    name: 'open-day',
    author: 'sandberg',
    daysAgo: 8.5,
    popularity: 0,
    isDraft: true,
    en: {
      title: 'Bring your family: open day in September',
      teaser: 'Halls 1 to 4 open their gates. The programme is still being written.',
      text: [
        'Greta the robot will hand out ice cream. We are still looking for people who show the test field.',
      ],
    },
    de: {
      title: 'Bringt eure Familie mit: Tag der offenen Tür im September',
      teaser: 'Die Hallen 1 bis 4 öffnen ihre Tore. Am Programm wird noch geschrieben.',
      text: ['Greta, der Roboter, verteilt Eis. Wir suchen noch Leute, die das Testfeld zeigen.'],
    },
  },
];
