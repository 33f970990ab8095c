/*
 * Turns a compact table of applications into the records that the client's launchpad works with.
 * The mapping runs once when the module loads: it hashes the address into an id, resolves the
 * picture name to an address, and sorts the English and German texts under their locales. The
 * exported list is shared by its importers.
 */
import type { LaunchpadAppRecord } from '../../src/navigation/launchpad/LaunchpadApp';
import { picture } from '../pictures/addresses';
import { idOf } from './ids';

/**
 * Position decides the meaning. Title and description have the same type, so swapping them still
 * compiles, as does swapping English and German. A null picture stays null in the record.
 */
type WrittenApp = [
  url: string,
  title: [english: string, german: string],
  description: [english: string, german: string],
  picture: string | null,
  usage: number,
];

/**
 * The order here is the order of the exported list; nothing sorts by usage, though the rows stand
 * from most to least used. The id comes from the whole address including its query, so changing an
 * address gives the application a new id, and two rows with one address would share theirs.
 */
const written: WrittenApp[] = [
  [
    '/demo/external/shift-plan',
    ['Shift plan', 'Schichtplan'],
    ['Who works when, for the next four weeks', 'Wer wann arbeitet, für die nächsten vier Wochen'],
    'workbench',
    41,
  ],
  [
    'https://time.kesmo.example/',
    ['Time & pay', 'Zeit & Gehalt'],
    ['Time account, holidays, payslips', 'Zeitkonto, Urlaub, Entgeltabrechnungen'],
    null,
    28,
  ],
  [
    'https://canteen.kesmo.example/',
    ['Canteen card', 'Kantinenkarte'],
    ['Top up your card and order ahead', 'Karte aufladen und vorbestellen'],
    'canteen-bowl',
    19,
  ],
  [
    '/demo/external/trains?to=Frankfurt',
    ['Trains', 'Züge'],
    ['The next trains from Kassel', 'Die nächsten Züge ab Kassel'],
    'tram',
    7,
  ],
  [
    'https://bikes.kesmo.example/',
    ['Company bikes', 'Diensträder'],
    ['Lease a bike, or have yours repaired', 'Rad leasen oder reparieren lassen'],
    'bikes',
    4,
  ],
  [
    'https://safety.kesmo.example/report',
    ['Report a hazard', 'Gefahr melden'],
    ['Takes a minute and may save a finger', 'Dauert eine Minute und rettet vielleicht einen Finger'],
    'helmet',
    2,
  ],
  [
    'https://learning.kesmo.example/',
    ['Learning', 'Weiterbildung'],
    ['Courses that you can take at work', 'Kurse, die ihr in der Arbeitszeit machen könnt'],
    'lighthouse',
    2,
  ],
  [
    'https://ideas.kesmo.example/',
    ['Ideas', 'Ideen'],
    ['What would you do better?', 'Was würdet ihr besser machen?'],
    'balloon',
    0,
  ],
];

/** Applications beside the client that the company offers its people. */
export const launchpadApps: LaunchpadAppRecord[] = written.map(([url, title, description, image, usage]) => ({
  id: idOf(`app ${url}`),
  url,
  enforceNewWindow: true,
  image: image ? picture(image) : null,
  usage,
  content: {
    en_US: { title: title[0], description: description[0] },
    de_DE: { title: title[1], description: description[1] },
  },
}));
