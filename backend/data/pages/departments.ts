/*
 * Turns short tuples about teams into menu pages and gathers them in one folder. The tuples hold
 * only data in both languages; toPage wraps each in a page whose markup is built when its content
 * function is called with a language picker. Production teams go one level deeper, in a folder of
 * their own, while the other teams stand directly in the main folder. The order of the arrays is
 * the order of the entries.
 */
import { p } from './markup';
import type { WrittenFolder, WrittenPage } from './WrittenPage';
import { userProfile } from './widgetMarkup';

/**
 * Position gives each value its meaning. The name and the icon are both strings, and the title and
 * the text are both pairs, so swapping either two still compiles and shows up only on the page.
 * The contact can be left out because it comes last.
 */
type WrittenDepartment = [
  name: string,
  icon: string,
  title: [english: string, german: string],
  text: [english: string, german: string],
  /** The key of whoever answers questions. */
  contact?: string,
];

/**
 * Takes one parameter, so map can call it directly: the index and the array that map also passes
 * are ignored. The language isn't known yet here, which is why content stays a function and the
 * title stays a pair.
 */
const toPage = ([name, icon, title, text, contact]: WrittenDepartment): WrittenPage => ({
  name,
  icon,
  title,
  // The spread works because the text is a tuple of exactly two strings, matching the two
  // parameters of say. The parentheses matter: + binds tighter than ?:, so without them the
  // paragraph would become part of the condition and vanish from the result. A team without a
  // contact, such as 'test-bay', yields just its paragraph; 'assembly' gets the paragraph followed
  // by the profile, headed “Ask me” in English.
  content: (say) => p(say(...text)) + (contact ? userProfile(say('Ask me', 'Frag mich'), contact) : ''),
});

/**
 * These three become the entries of the nested 'production' folder, which has a title and an icon
 * of its own but no text.
 */
const production: WrittenDepartment[] = [
  [
    'assembly',
    'w',
    ['Assembly', 'Montage'],
    [
      'Forty hands turn 312 parts into one heat pump, in eleven stations.',
      'Vierzig Hände machen aus 312 Teilen eine Wärmepumpe, an elf Stationen.',
    ],
    'seidel',
  ],
  [
    'test-bay',
    'o',
    ['Test bay', 'Prüfstand'],
    [
      'Every pump runs for forty minutes before it may leave. Most of them hum, none of them whistles.',
      'Jede Pumpe läuft vierzig Minuten, bevor sie gehen darf. Die meisten summen, keine pfeift.',
    ],
  ],
  [
    'nights',
    'l',
    ['Night shift', 'Nachtschicht'],
    [
      'From ten to six, with the best coffee and the shortest queue in the canteen.',
      'Von zehn bis sechs, mit dem besten Kaffee und der kürzesten Schlange in der Kantine.',
    ],
    'wilk',
  ],
];

/**
 * These fourteen, together with the production folder counted as one, make the “Fifteen teams” of
 * the folder's description. That number is written out in both languages, so adding or removing an
 * entry here means changing it by hand. Three entries have no contact and so show only their text.
 */
const others: WrittenDepartment[] = [
  [
    'maintenance',
    '7',
    ['Maintenance', 'Instandhaltung'],
    [
      'Call 4711 before it breaks, or at least before you have tried it yourself.',
      'Ruft die 4711 an, bevor es kaputtgeht, oder wenigstens, bevor ihr es selbst versucht habt.',
    ],
    'maas',
  ],
  [
    'quality',
    'Ü',
    ['Quality', 'Qualität'],
    [
      'We find the mistakes that nobody made on purpose. Bring us yours, we are not angry.',
      'Wir finden die Fehler, die niemand mit Absicht gemacht hat. Bringt uns eure, wir schimpfen nicht.',
    ],
    'lehmann',
  ],
  [
    'development',
    '2',
    ['Development', 'Entwicklung'],
    [
      'What will heat a house in ten years? It stands in our cellar and is called Uschi.',
      'Was heizt ein Haus in zehn Jahren? Es steht in unserem Keller und heißt Uschi.',
    ],
  ],
  [
    'planning',
    'k',
    ['Planning', 'Planung'],
    [
      'We know on Thursday what you will build on Monday. Until Friday.',
      'Wir wissen am Donnerstag, was ihr am Montag baut. Bis Freitag.',
    ],
    'okafor',
  ],
  [
    'logistics',
    'F',
    ['Logistics', 'Logistik'],
    ['Forty lorries a day, and one that is late.', 'Vierzig Lkw am Tag, und einer, der zu spät ist.'],
    'janssen',
  ],
  [
    'purchasing',
    'K',
    ['Purchasing', 'Einkauf'],
    [
      'If it costs more than 200 euros, we would like to know before it arrives.',
      'Kostet es mehr als 200 Euro, wüssten wir das gern, bevor es ankommt.',
    ],
  ],
  [
    'sales',
    'T',
    ['Sales', 'Vertrieb'],
    [
      'You have a neighbour with an old boiler? We have a brochure.',
      'Ihr habt Nachbarn mit einem alten Kessel? Wir haben einen Prospekt.',
    ],
    'santos',
  ],
  [
    'customer-service',
    '?',
    ['Customer service', 'Kundendienst'],
    [
      'Most calls end with “Oh, the switch”. We never laugh.',
      'Die meisten Anrufe enden mit „Ach, der Schalter“. Wir lachen nie.',
    ],
    'horvath',
  ],
  [
    'finance',
    '%',
    ['Finance', 'Finanzen'],
    [
      'Receipts until the 20th, questions at any time, miracles in December.',
      'Belege bis zum 20., Fragen jederzeit, Wunder im Dezember.',
    ],
  ],
  [
    'human-resources',
    'p',
    ['Human resources', 'Personalabteilung'],
    [
      'Contracts, parental leave, references. The door is open, the biscuits are for you.',
      'Verträge, Elternzeit, Zeugnisse. Die Tür steht offen, die Kekse sind für euch.',
    ],
    'krause',
  ],
  [
    'communications',
    'N',
    ['Communications', 'Kommunikation'],
    [
      'Tell us what happens in your team. We make a post of it, and you look good.',
      'Erzählt uns, was in eurem Team passiert. Wir machen einen Beitrag daraus, und ihr seht gut aus.',
    ],
    'sandberg',
  ],
  [
    'it',
    '9',
    ['IT', 'IT'],
    [
      'Yes, we have tried turning it off and on again. Call 5000.',
      'Ja, aus- und wieder einschalten haben wir versucht. Ruft die 5000 an.',
    ],
    'petrov',
  ],
  [
    'kitchen',
    'f',
    ['Canteen', 'Kantine'],
    [
      'Open from 6:00 to 14:30 and from 22:00 to 2:00. Soup is always left.',
      'Offen von 6:00 bis 14:30 und von 22:00 bis 2:00 Uhr. Suppe ist immer noch da.',
    ],
    'moretti',
  ],
  [
    'works-council',
    'g',
    ['Works council', 'Betriebsrat'],
    [
      'Eleven colleagues whom you have elected. What you tell us stays with us.',
      'Elf Kolleginnen und Kollegen, die ihr gewählt habt. Was ihr uns erzählt, bleibt bei uns.',
    ],
    'brandt',
  ],
];

/** Who does what in the company. */
export const departments: WrittenFolder = {
  name: 'departments',
  icon: '6',
  title: ['Departments', 'Abteilungen'],
  description: [
    'Fifteen teams, what they do, and whom you can ask there.',
    'Fünfzehn Teams, was sie tun und wen ihr dort fragen könnt.',
  ],
  picture: 'robot-arm',
  entries: [
    { name: 'production', icon: 'w', title: ['Production', 'Produktion'], entries: production.map(toPage) },
    ...others.map(toPage),
  ],
};
