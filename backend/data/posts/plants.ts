import type { WrittenPost } from './WrittenPost';

/** News from the plants in Kassel and Ostrava and the warehouse in Rotterdam. */
export const plantPosts: WrittenPost[] = [
  {
    name: 'topping-out',
    author: 'novak',
    daysAgo: 2,
    picture: 'crane',
    popularity: 0.44,
    en: {
      kicker: 'Ostrava',
      title: 'The last beam of hall 3 is up',
      teaser:
        'Fourteen months after the first sketch the new hall has a roof. The first line moves in before winter.',
      text: [
        'At 10:20 the crane set down the last of 212 beams. Everybody who had worked on the hall signed it first, so there are 87 names under the roof now.',
        'Hall 3 will build heat exchangers that we buy today. That saves about 900 lorry journeys a year.',
        'There will be guided tours for all shifts next week. The lists hang at the gatehouse.',
      ],
      caption: 'Beam number 212 on its way up',
    },
    de: {
      kicker: 'Ostrava',
      title: 'Der letzte Träger von Halle 3 sitzt',
      teaser:
        'Vierzehn Monate nach der ersten Skizze hat die neue Halle ein Dach. Noch vor dem Winter zieht die erste Linie ein.',
      text: [
        'Um 10:20 Uhr hat der Kran den letzten von 212 Trägern abgesetzt. Vorher haben alle darauf unterschrieben, die an der Halle mitgebaut haben. Unter dem Dach stehen jetzt 87 Namen.',
        'In Halle 3 entstehen künftig die Wärmetauscher, die wir heute zukaufen. Das spart rund 900 Lkw-Fahrten im Jahr.',
        'Nächste Woche gibt es Führungen für alle Schichten. Die Listen hängen an der Pforte.',
      ],
      caption: 'Träger Nummer 212 auf dem Weg nach oben',
    },
    comments: [
      ['dvorak', 'Signed it with a heart. You will never find it.', 1],
      ['seidel', 'Respekt! Und das bei dem Wind.', 3],
      [
        'wilk',
        'Can the night shift get a tour at night?',
        5,
        [['novak', 'Of course. Wednesday, 23:00, with soup.', 7]],
      ],
    ],
  },
  {
    name: 'solar-roof',
    author: 'seidel',
    daysAgo: 8,
    picture: 'solar-roof',
    popularity: 0.39,
    en: {
      title: 'On sunny days, hall 1 now runs on its own roof',
      teaser: '2,860 panels, one very patient electrical team: the Kassel roof delivers up to 1.2 megawatts.',
      text: [
        'Yesterday at noon the plant took nothing from the grid for the first time, for 94 minutes.',
        'You can follow the current output on the screen in the entrance hall. Bets on the first full day without the grid are taken by Jonas in maintenance.',
      ],
      caption: 'View from the chimney platform to the south',
    },
    de: {
      title: 'An sonnigen Tagen läuft Halle 1 jetzt vom eigenen Dach',
      teaser:
        '2.860 Module und ein sehr geduldiges Elektroteam: Das Dach in Kassel liefert bis zu 1,2 Megawatt.',
      text: [
        'Gestern Mittag hat das Werk zum ersten Mal nichts aus dem Netz bezogen, ganze 94 Minuten lang.',
        'Die aktuelle Leistung seht ihr auf dem Bildschirm in der Eingangshalle. Wetten auf den ersten ganzen Tag ohne Netz nimmt Jonas aus der Instandhaltung an.',
      ],
      caption: 'Blick von der Kaminplattform nach Süden',
    },
    comments: [
      ['brandt', 'Ich sage: 14. Juni.', 2],
      ['yilmaz', 'Zählt Sonntag? Dann schon diesen.', 3],
    ],
  },
  {
    name: 'night-loading',
    author: 'janssen',
    daysAgo: 14,
    picture: 'truck-night',
    popularity: 0.33,
    en: {
      kicker: 'Rotterdam',
      title: 'A night with the people who load 140 pallets before sunrise',
      teaser:
        'While most of us sleep, Ruben and his team make sure that heat pumps reach the building site on time.',
      text: [
        'It is 2:15, eight degrees, and there is music from a paint-covered radio. Ruben de Wit checks the first lorry for Antwerp: straps, corners, papers.',
        'Since spring the team has loaded by route instead of by order. That sounds dry, but it saves every driver 40 minutes a day.',
        '“The best moment is when the yard is empty and the coffee is still warm,” says Ruben.',
      ],
      caption: 'Gate 6, a quarter past two',
    },
    de: {
      kicker: 'Rotterdam',
      title: 'Eine Nacht bei denen, die vor Sonnenaufgang 140 Paletten laden',
      teaser:
        'Während die meisten von uns schlafen, sorgen Ruben und sein Team dafür, dass Wärmepumpen pünktlich auf der Baustelle sind.',
      text: [
        'Es ist 2:15 Uhr, acht Grad, aus einem farbverschmierten Radio kommt Musik. Ruben de Wit prüft den ersten Lkw nach Antwerpen: Gurte, Kanten, Papiere.',
        'Seit dem Frühjahr lädt das Team nach Route statt nach Auftrag. Das klingt trocken, spart aber jeder Fahrerin und jedem Fahrer 40 Minuten am Tag.',
        '„Am schönsten ist es, wenn der Hof leer ist und der Kaffee noch warm“, sagt Ruben.',
      ],
      caption: 'Tor 6, Viertel nach zwei',
    },
    comments: [['santos', 'Say thanks to the team from sales. Our customers notice.', 6]],
  },
  {
    name: 'robot-arm',
    author: 'seidel',
    daysAgo: 21,
    picture: 'robot-arm',
    popularity: 0.36,
    en: {
      title: 'Meet Greta. She lifts the compressors now',
      teaser: 'The new robot on line 4 takes over the heaviest task: 38 kilograms, 260 times a shift.',
      text: [
        'The team on line 4 chose the robot, tested it and gave it its name. Nobody loses a job: the two positions move to final testing, where we have been short of people for a year.',
        'Greta stops at once when somebody steps into her circle. Please don’t test this for fun.',
      ],
      caption: 'Greta on her first day',
    },
    de: {
      title: 'Das ist Greta. Sie hebt jetzt die Verdichter',
      teaser:
        'Der neue Roboter an Linie 4 übernimmt die schwerste Aufgabe: 38 Kilogramm, 260-mal pro Schicht.',
      text: [
        'Das Team von Linie 4 hat den Roboter ausgesucht, getestet und ihm seinen Namen gegeben. Niemand verliert die Arbeit: Die beiden Stellen wechseln in die Endprüfung, wo uns seit einem Jahr Leute fehlen.',
        'Greta hält sofort an, wenn jemand ihren Kreis betritt. Bitte probiert das nicht zum Spaß aus.',
      ],
      caption: 'Greta an ihrem ersten Tag',
    },
    comments: [
      ['yilmaz', 'Mein Rücken sagt Danke.', 2],
      ['petrov', 'Does she take the night shift?', 5],
    ],
  },
  {
    name: 'wind-power',
    author: 'novak',
    daysAgo: 33,
    picture: 'wind',
    popularity: 0.29,
    en: {
      title: 'Our electricity now comes from a hill you can see',
      teaser: 'Ostrava has signed a ten-year contract with the wind farm on the other side of the valley.',
      text: [
        'The four turbines cover about two thirds of what the plant needs. The price is fixed, which makes our own calculation easier.',
        'The cooperative that owns the farm invites us to a walk up the hill in autumn. Sturdy shoes recommended.',
      ],
      caption: 'Seen from the staff car park',
    },
    de: {
      title: 'Unser Strom kommt jetzt von einem Hügel, den man sehen kann',
      teaser: 'Ostrava hat einen Zehnjahresvertrag mit dem Windpark auf der anderen Talseite geschlossen.',
      text: [
        'Die vier Anlagen decken etwa zwei Drittel dessen, was das Werk braucht. Der Preis steht fest, und das macht unsere eigene Kalkulation leichter.',
        'Die Genossenschaft hinter dem Windpark lädt uns im Herbst zu einer Wanderung auf den Hügel ein. Feste Schuhe empfohlen.',
      ],
      caption: 'Vom Mitarbeiterparkplatz aus gesehen',
    },
  },
  {
    name: 'drying-line',
    author: 'seidel',
    daysAgo: 45,
    video: 'plant-tour.webm',
    picture: 'plant-dawn',
    popularity: 0.16,
    en: {
      title: 'Hall 2: the paint shop is closed for ten days',
      teaser:
        'The old drying line leaves, the new one arrives. Painted parts come from Ostrava in the meantime.',
      text: [
        'The way from gate 3 to the canteen leads around the building until then. Please follow the yellow signs.',
      ],
    },
    de: {
      title: 'Halle 2: Lackiererei zehn Tage geschlossen',
      teaser: 'Die alte Trocknungsanlage geht, die neue kommt. Lackierte Teile kommen so lange aus Ostrava.',
      text: [
        'Der Weg von Tor 3 zur Kantine führt bis dahin um das Gebäude herum. Bitte folgt den gelben Schildern.',
      ],
    },
  },
  {
    name: 'first-snow',
    author: 'novak',
    daysAgo: 58,
    picture: 'snow-plant',
    popularity: 0.42,
    en: {
      title: 'Minus eleven on the test field, and everybody is smiling',
      teaser: 'Cold weather is our favourite test engineer. The H7 prototypes in the Beskids have passed.',
      text: [
        'Six prototypes ran in the snow for three weeks. All of them kept their test houses at 21 degrees.',
        'Only the engineers froze. Warm jackets have since been ordered.',
      ],
      caption: 'Test field in the Beskids',
    },
    de: {
      title: 'Minus elf auf dem Testfeld, und alle strahlen',
      teaser:
        'Kälte ist unsere liebste Testingenieurin. Die Prototypen der H7 haben in den Beskiden bestanden.',
      text: [
        'Sechs Prototypen liefen drei Wochen lang im Schnee. Alle haben ihre Testhäuser auf 21 Grad gehalten.',
        'Gefroren haben nur die Ingenieure. Warme Jacken sind inzwischen bestellt.',
      ],
      caption: 'Testfeld in den Beskiden',
    },
    comments: [['dvorak', 'The jackets have not arrived yet. It is 19 degrees now.', 700]],
  },
  {
    name: 'line-record',
    author: 'dvorak',
    daysAgo: 82,
    popularity: 0.24,
    en: {
      title: 'Line 2 has run for 100 days without a stop',
      teaser:
        'No trick, no luck: fifteen minutes of maintenance every morning, by the people who work there.',
      text: [
        'The checklist is one page long. Other lines are welcome to copy it, the original hangs beside the coffee machine.',
      ],
    },
    de: {
      title: 'Linie 2 läuft seit 100 Tagen ohne Stillstand',
      teaser:
        'Kein Trick, kein Glück: jeden Morgen fünfzehn Minuten Wartung durch die Leute, die dort arbeiten.',
      text: [
        'Die Checkliste ist eine Seite lang. Andere Linien dürfen gern abschreiben, das Original hängt neben der Kaffeemaschine.',
      ],
    },
  },
];
