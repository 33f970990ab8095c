import type { WrittenPost } from './WrittenPost';

/** Short notices about computers, telephones and everything with a plug. */
export const toolPosts: WrittenPost[] = [
  {
    name: 'wifi',
    author: 'petrov',
    daysAgo: 3,
    popularity: 0.35,
    en: {
      title: 'Wi-Fi in hall 1: we heard you',
      text: [
        'Eighteen new access points are up. The dead corner beside line 3 is history; please tell us if you find another one.',
      ],
    },
    de: {
      title: 'WLAN in Halle 1: Wir haben euch gehört',
      text: [
        'Achtzehn neue Zugangspunkte hängen. Das Funkloch neben Linie 3 ist Geschichte. Sagt uns bitte, wenn ihr noch eins findet.',
      ],
    },
    comments: [['wilk', 'Canteen, table by the window. But maybe leave that one.', 2]],
  },
  {
    name: 'update-night',
    author: 'petrov',
    daysAgo: 7,
    popularity: 0.06,
    en: {
      title: 'Short update on Thursday, 22:00 to 22:30',
      text: ['Order entry and time recording pause for half an hour. The machines keep running.'],
    },
    de: {
      title: 'Kurzes Update am Donnerstag, 22:00 bis 22:30 Uhr',
      text: [
        'Auftragserfassung und Zeiterfassung machen eine halbe Stunde Pause. Die Maschinen laufen weiter.',
      ],
    },
  },
  {
    name: 'phishing',
    author: 'petrov',
    daysAgo: 15,
    popularity: 0.22,
    en: {
      title: 'That parcel e-mail was not from us',
      text: [
        'Forty-one colleagues reported it within ten minutes. That is exactly right: don’t click, press “Report”, have a coffee.',
      ],
    },
    de: {
      title: 'Die Paket-Mail war nicht von uns',
      text: [
        '41 von euch haben sie binnen zehn Minuten gemeldet. Genau richtig: nicht klicken, auf „Melden“ drücken, Kaffee trinken.',
      ],
    },
  },
  {
    name: 'printers',
    author: 'diallo',
    daysAgo: 25,
    popularity: 0.3,
    en: {
      title: 'We are removing 30 printers',
      text: ['Nobody has used them for six months. One of them still believed it was 2019.'],
    },
    de: {
      title: 'Wir bauen 30 Drucker ab',
      text: ['Seit einem halben Jahr hat sie niemand benutzt. Einer von ihnen dachte, es sei noch 2019.'],
    },
  },
  {
    name: 'tablets',
    author: 'petrov',
    daysAgo: 37,
    popularity: 0.18,
    en: {
      title: 'Tablets at every line',
      text: [
        'Drawings, checklists and the shift plan are now in one place. Gloves on? The large buttons are made for them.',
      ],
    },
    de: {
      title: 'Tablets an jeder Linie',
      text: [
        'Zeichnungen, Checklisten und der Schichtplan sind jetzt an einem Ort. Handschuhe an? Dafür sind die großen Tasten da.',
      ],
    },
  },
  {
    name: 'password',
    author: 'diallo',
    daysAgo: 52,
    popularity: 0.13,
    en: {
      title: 'You no longer have to change your password every 90 days',
      text: [
        'One long password is better than eight short ones with a number at the end. Four words that have nothing to do with each other are ideal.',
      ],
    },
    de: {
      title: 'Ihr müsst euer Passwort nicht mehr alle 90 Tage ändern',
      text: [
        'Ein langes Passwort ist besser als acht kurze mit einer Zahl am Ende. Ideal sind vier Wörter, die nichts miteinander zu tun haben.',
      ],
    },
  },
  {
    name: 'service-desk',
    author: 'petrov',
    daysAgo: 69,
    popularity: 0.1,
    en: {
      title: 'The service desk now answers in Czech, too',
      text: [
        'Call 4400, Monday to Friday, 5:30 to 22:30. Hana and Marek are looking forward to your questions.',
      ],
    },
    de: {
      title: 'Der Service Desk antwortet jetzt auch auf Tschechisch',
      text: [
        'Wählt die 4400, montags bis freitags von 5:30 bis 22:30 Uhr. Hana und Marek freuen sich auf eure Fragen.',
      ],
    },
  },
  {
    name: 'meeting-rooms',
    author: 'diallo',
    daysAgo: 44,
    popularity: 0.27,
    en: {
      title: 'Meeting rooms now forget you after ten minutes',
      text: [
        'If nobody shows up, the booking ends and the room is free again. Sixteen hours of empty rooms a week were enough.',
      ],
    },
    de: {
      title: 'Besprechungsräume vergessen euch jetzt nach zehn Minuten',
      text: [
        'Wenn niemand kommt, endet die Buchung und der Raum ist wieder frei. Sechzehn leere Stunden pro Woche waren genug.',
      ],
    },
  },
];
