import type { Installation } from '../../src/core/records/installation';
import type { MenuNode } from '../../src/core/records/menu';
import { idOf } from './ids';

type Text = [title: string, ...paragraphs: string[]];
type WrittenPage = [name: string, icon: string, en: Text, de: Text];

const pages: WrittenPage[] = [
  [
    'working-time',
    'z',
    [
      'Working time',
      'You start between 6:00 and 9:30, or with your shift. Overtime goes to your account, up to 60 hours, and you can take it as whole days.',
      '<strong>Fridays without meetings:</strong> agree on it in the team, tell planning, try it for a month.',
    ],
    [
      'Arbeitszeit',
      'Ihr beginnt zwischen 6:00 und 9:30 Uhr oder mit eurer Schicht. Überstunden landen auf dem Konto, bis zu 60 Stunden, und ihr könnt sie als ganze Tage nehmen.',
      '<strong>Freitage ohne Termine:</strong> im Team absprechen, der Planung Bescheid sagen, einen Monat ausprobieren.',
    ],
  ],
  [
    'travel',
    'L',
    [
      'Travel',
      'Book early, take the train up to six hours, keep receipts above 25 euros.',
      'Expenses that you hand in by the 20th are paid with the same month’s salary.',
    ],
    [
      'Dienstreisen',
      'Früh buchen, bis sechs Stunden mit der Bahn, Belege ab 25 Euro aufheben.',
      'Was ihr bis zum 20. einreicht, kommt noch mit dem Gehalt desselben Monats.',
    ],
  ],
  [
    'canteen',
    'f',
    [
      'Canteen',
      'Open from 6:30 to 14:00, and from 21:30 to 1:00 for the night shift. Lunch costs 4.20 euros, soup 2.10 euros.',
      'Allergies? Talk to Paolo, he knows every recipe by heart.',
    ],
    [
      'Kantine',
      'Geöffnet von 6:30 bis 14:00 Uhr und für die Nachtschicht von 21:30 bis 1:00 Uhr. Das Mittagessen kostet 4,20 Euro, die Suppe 2,10 Euro.',
      'Allergien? Sprecht Paolo an, er kennt jedes Rezept auswendig.',
    ],
  ],
];

/** The content pages, which the menu leads to. */
export function createPages(): Installation[] {
  return pages.map(([name, icon, en, de]) => ({
    id: idOf(`page ${name}`),
    entityType: 'installation',
    pluginID: 'page',
    contents: { en_US: pageContent(en), de_DE: pageContent(de) },
    config: { localization: { en_US: { title: en[0] }, de_DE: { title: de[0] } }, icon },
    published: '2024-01-15T08:00:00.000Z',
    updated: '2024-01-15T08:00:00.000Z',
  }));
}

const pageContent = ([title, ...paragraphs]: Text) => ({
  title,
  content: paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join(''),
});

/** The menu beside the news: a folder with the content pages. */
export function createMenu(branchID: string, installations: Installation[]): MenuNode[] {
  const folderID = idOf('menu working-here');
  const children = installations.map(
    (installation): MenuNode => ({
      id: idOf(`menu ${installation.id}`),
      nodeType: 'installation',
      parentID: folderID,
      pluginID: installation.pluginID,
      installationID: installation.id,
      installation,
      config: { localization: installation.config?.localization, icon: installation.config?.icon },
      children: { data: [], total: 0 },
    }),
  );
  return [
    {
      id: folderID,
      nodeType: 'folder',
      parentID: branchID,
      config: {
        localization: { en_US: { title: 'Working here' }, de_DE: { title: 'Arbeiten bei uns' } },
        icon: 'i',
      },
      children: { data: children, total: children.length },
    },
  ];
}
