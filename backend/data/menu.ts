/*
 * Turns one tree of written pages and folders into two structures: a flat list of installations
 * with their contents, and the nested menu that points to them. The link between both is the id
 * hashed from a page's name, which createPages and createEntry compute separately and in the same
 * way. Names must therefore be unique across the whole tree, folders included. Texts pass through
 * `inEachLanguage`, which yields one version per locale.
 */
import type { Installation } from '../../src/core/records/installation';
import type { MenuNode } from '../../src/core/records/menu';
import { picture } from '../pictures/addresses';
import { idOf } from './ids';
import { departments } from './pages/departments';
import { firstDays } from './pages/firstDays';
import { apps, climate, emergencies, learning, services } from './pages/services';
import { sites } from './pages/sites';
import type { Say, WrittenFolder, WrittenPage } from './pages/WrittenPage';
import { workingHere } from './pages/workingHere';

/** The menu beside the news. */
const entries: (WrittenPage | WrittenFolder)[] = [
  { name: 'chat', icon: 'D', title: ['Chat', 'Chat'], isChat: true, toolbarPosition: 1 },
  { name: 'people', icon: 'g', title: ['Who’s who', 'Wer ist wer'], isDirectory: true },
  firstDays,
  workingHere,
  sites,
  departments,
  services,
  apps,
  learning,
  climate,
  emergencies,
];

/**
 * The first match wins. An explicit plugin beats the flags, and an entry with both `link` and
 * `targetURL` counts as a link, in step with createPages, which also prefers `link` as the target.
 * With none of them set, it is an ordinary page.
 */
function pluginOf({ plugin, isChat, isDirectory, link, targetURL }: Partial<WrittenPage>): string {
  if (plugin) return plugin;
  if (isChat) return 'chat';
  if (isDirectory) return 'network';
  if (link) return 'link';
  return targetURL ? 'embed' : 'page';
}

const languages: Record<string, Say> = { en_US: (english) => english, de_DE: (_, german) => german };

/**
 * Runs the writer once per locale with a `say` that picks that language, so the pair "Who’s who"
 * and "Wer ist wer" ends up under en_US and de_DE.
 */
const inEachLanguage = <Text>(write: (say: Say) => Text): Record<string, Text> =>
  Object.fromEntries(Object.entries(languages).map(([locale, say]) => [locale, write(say)]));

/**
 * The mere presence of `entries` makes a folder, even if it is empty, so a page must not carry
 * that key.
 */
const isFolder = (entry: WrittenPage | WrittenFolder): entry is WrittenFolder => 'entries' in entry;
/**
 * Descends into folders at any depth and leaves the folders themselves out, as they have no
 * installation of their own.
 */
const allPages = (list: (WrittenPage | WrittenFolder)[]): WrittenPage[] =>
  list.flatMap((entry) => (isFolder(entry) ? allPages(entry.entries) : entry));

/**
 * Supplies the defaults for page and menu entry alike, so the two can't disagree about the look.
 */
const lookOf = ({ wideMode = false, showPageBackground = true }: Partial<WrittenPage>) => ({
  wideMode,
  showPageBackground,
});

/** The pages that the menu leads to, with their texts. */
export function createPages(): Installation[] {
  // The rest in `page` still carries the flags and targets that pluginOf and lookOf read. Entries
  // without `content`, such as the chat, get undefined `contents` but keep a localized title in
  // their config.
  return allPages(entries).map(({ name, icon, title, content, ...page }) => ({
    id: idOf(`page ${name}`),
    entityType: 'installation',
    pluginID: pluginOf(page),
    contents: content && inEachLanguage((say) => ({ title: say(title[0], title[1]), content: content(say) })),
    config: {
      localization: inEachLanguage((say) => ({ title: say(title[0], title[1]) })),
      icon,
      showAdminActions: true,
      ...lookOf(page),
    },
    targetURL: page.link ?? page.targetURL,
    targetActivationStates: page.isDirectory ? ['activated', 'pending'] : undefined,
    published: '2024-01-15T08:00:00.000Z',
    updated: '2024-01-15T08:00:00.000Z',
  }));
}

/** The entries that lead to the pages; what they lead to is looked up when they are shown. */
export function createMenu(branchID: string): MenuNode[] {
  return entries.map((entry) => createEntry(entry, branchID));
}

/**
 * Description, picture and logo are taken from folders alone; for a page they come out undefined.
 * The toolbar test compares with undefined, so a position of 0 would count as shown too.
 */
function describe(entry: WrittenPage | WrittenFolder): NonNullable<MenuNode['config']> {
  const { icon, title, shortTitle, toolbarPosition } = entry;
  const { description, picture: image, logo }: Partial<WrittenFolder> = isFolder(entry) ? entry : {};
  return {
    localization: inEachLanguage((say) => ({
      title: say(...title),
      shortTitle: shortTitle && say(...shortTitle),
      description: description && say(...description),
      image: image ? picture(image) : undefined,
    })),
    icon,
    logo: logo ? picture(logo) : undefined,
    showInToolbar: toolbarPosition !== undefined,
    toolbarPosition,
  };
}

function createEntry(entry: WrittenPage | WrittenFolder, parentID: string): MenuNode {
  const id = idOf(`menu ${entry.name}`);
  const config = describe(entry);
  if (!isFolder(entry)) {
    // Has to be hashed exactly as in createPages, or the entry would point to an installation that
    // doesn't exist.
    const installationID = idOf(`page ${entry.name}`);
    const pluginID = pluginOf(entry);
    const children = { data: [], total: 0 };
    const look = lookOf(entry);
    return {
      id,
      nodeType: 'installation',
      parentID,
      pluginID,
      installationID,
      config: { ...config, ...look },
      children,
    };
  }
  // The folder's own id becomes the parent of its children. `total` counts direct children only:
  // two pages and a subfolder of five make 3.
  const data = entry.entries.map((child) => createEntry(child, id));
  return { id, nodeType: 'folder', parentID, config, children: { data, total: data.length } };
}
