/** Colleagues who write, comment and can be met in the texts: key, first name, last name, position, department, site, look. */
export const writtenPeople: [string, string, string, string, string, string, string][] = [
  ['okafor', 'Ada', 'Okafor', 'Production planner', 'Planning', 'Kassel', 'curly-4'],
  ['sandberg', 'Erik', 'Sandberg', 'Internal communications', 'Communications', 'Kassel', 'quiff-1'],
  ['keller', 'Maria', 'Keller', 'Head of communications', 'Communications', 'Kassel', 'bob-0'],
  ['vogt', 'Henrike', 'Vogt', 'Managing director', 'Management', 'Kassel', 'bob-1'],
  ['krause', 'Stefan', 'Krause', 'Head of human resources', 'Human resources', 'Kassel', 'short-1'],
  ['seidel', 'Jana', 'Seidel', 'Plant manager', 'Production', 'Kassel', 'long-1'],
  ['novak', 'Petra', 'Nováková', 'Plant manager', 'Production', 'Ostrava', 'bun-0'],
  ['janssen', 'Femke', 'Janssen', 'Head of logistics', 'Logistics', 'Rotterdam', 'bob-1'],
  ['yilmaz', 'Deniz', 'Yılmaz', 'Safety officer', 'Production', 'Kassel', 'short-2'],
  ['lehmann', 'Katrin', 'Lehmann', 'Quality engineer', 'Quality', 'Kassel', 'bun-1'],
  ['wilk', 'Tomasz', 'Wilk', 'Shift leader, nights', 'Production', 'Kassel', 'quiff-0'],
  ['brandt', 'Uwe', 'Brandt', 'Works council', 'Works council', 'Kassel', 'bald-0'],
  ['petrov', 'Nikolai', 'Petrov', 'IT engineer', 'IT', 'Kassel', 'short-0'],
  ['diallo', 'Amara', 'Diallo', 'Software tester', 'IT', 'Kassel', 'bun-5'],
  ['dvorak', 'Marek', 'Dvořák', 'Line leader', 'Production', 'Ostrava', 'quiff-1'],
  ['horvath', 'Eszter', 'Horváth', 'Technical support', 'Service', 'Kassel', 'long-2'],
  ['santos', 'Beatriz', 'Santos', 'Account manager', 'Sales', 'Rotterdam', 'curly-2'],
  ['moretti', 'Paolo', 'Moretti', 'Head chef', 'Canteen', 'Kassel', 'bald-2'],
  ['maas', 'Günther', 'Maas', 'Master mechanic', 'Production', 'Kassel', 'short-0'],
];

/** What some of them have entered in the profile fields that only this company has. */
export const writtenFields: Record<string, Record<string, string>> = {
  okafor: { costCentre: '4100', office: 'Werkstraße 1, Kassel', languages: 'English, German, Igbo' },
  seidel: {
    costCentre: '4120',
    office: 'Werkstraße 1, Kassel',
    website: 'www.kesmo.example/kassel',
    slack: 'jana.seidel',
    linkedin: 'https://people.example/in/jana-seidel',
    languages: 'German, English',
  },
};

/** Names and places from which the rest of the company is made; women and men take turns. */
export const firstNames =
  'Anna Lukas Sofie Jan Emma Karel Lotte Milan Hana Felix Ines David Lucie Paul Zeynep Jakub Clara Samir Eva Bram Nora Pavel Mila Joris Tereza Emil Aylin Oskar Lena Viktor'.split(
    ' ',
  );
/**
 * Thirty names, as many as in `firstNames`. The string is cut at every single space: a doubled
 * space would add an empty name, and a surname of two words would become two entries.
 */
export const lastNames =
  'Becker Svoboda Visser Fischer Kučera Peters Lang Procházka Smit Wagner Demir Jansen Hartmann Marek Bos Roth Veselá Kowalski Mulder Hahn Costa Winter Beneš Meyer Arslan Vos Schuster Blaha Kramer Engel'.split(
    ' ',
  );
/**
 * Position and department stay together in one entry, so that picking an entry can't put a driver
 * into Finance. Production, Logistics and Development have two entries each; an even pick over the
 * ten gives each of them a fifth of the people.
 */
export const jobs: [position: string, department: string][] = [
  ['Assembler', 'Production'],
  ['Machine operator', 'Production'],
  ['Mechatronics engineer', 'Maintenance'],
  ['Warehouse clerk', 'Logistics'],
  ['Driver', 'Logistics'],
  ['Test engineer', 'Development'],
  ['Buyer', 'Purchasing'],
  ['Accountant', 'Finance'],
  ['Customer adviser', 'Service'],
  ['Designer', 'Development'],
];
/**
 * Kassel stands here twice on purpose of weight: an even pick over the four entries gives it half
 * of the people, Ostrava and Rotterdam a quarter each. Without the repetition each site would get
 * a third.
 */
export const sites = ['Kassel', 'Kassel', 'Ostrava', 'Rotterdam'];
/**
 * Hair styles in two rows, the first for women and the second for men, in the same turn as
 * `firstNames`. Each must be a key of `styles` in drawPortrait.ts, which draws no hair for a style
 * it doesn't know. The second "short" keeps four entries in both rows and doubles that style's
 * share.
 */
export const looks = [
  ['long', 'bob', 'bun', 'curly'],
  ['short', 'quiff', 'bald', 'short'],
] as const;
