import { sanitize } from '../../core/dom/sanitize';
import type { ChannelStructureItem } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';
import { escapeRegExp } from '../../core/util/common';

/** A channel, or a folder of channels, as people see it. */
export interface ChannelEntry {
  id: string;
  title: string;
  /** Whether people follow it; "forced" can't be changed, and what they can't follow has none. */
  subscription?: 'on' | 'off' | 'forced';
  /** Folders have a list, be it empty. */
  children?: ChannelEntry[];
}

function readSubscription({
  installationID,
  rights = [],
}: ChannelStructureItem): ChannelEntry['subscription'] {
  // Nothing could be saved for a folder without an id.
  if (!installationID || !rights.includes('VIEW_SUBSCRIPTION')) return undefined;
  if (rights.includes('SUBSCRIBE')) return 'off';
  return rights.includes('UNSUBSCRIBE') ? 'on' : 'forced';
}

/** A title as plain text; one that is nothing but markup stays as it was written. */
function readTitle({ localization }: ChannelStructureItem): string {
  const title = i18n.getContent(localization)?.title ?? '';
  return sanitize(title, 'flat') || title;
}

/** The server's channels and folders, each once. */
export function createChannelTree(structure: ChannelStructureItem[]): ChannelEntry[] {
  const known = new Set<string>();
  let folders = 0;
  const read = (items: ChannelStructureItem[]): ChannelEntry[] =>
    items.flatMap((item) => {
      const id = item.installationID ?? `folder-${folders++}`;
      if (known.has(id)) return [];
      known.add(id);
      const subscription = readSubscription(item);
      return { id, title: readTitle(item), subscription, children: item.children && read(item.children) };
    });
  const tree = read(structure);
  return getSubscribed(tree).length > 0 ? tree : tree.map(follow);
}

/** Who has not chosen yet follows every channel. */
function follow(entry: ChannelEntry): ChannelEntry {
  const isFolder = entry.id.startsWith('folder-');
  return {
    ...entry,
    subscription: isFolder ? undefined : 'on',
    children: entry.children?.map(follow),
  };
}

/** The ids of all channels that people follow. */
export function getSubscribed(tree: ChannelEntry[]): string[] {
  return tree.flatMap(({ id, subscription, children = [] }) => [
    ...(subscription === 'on' || subscription === 'forced' ? [id] : []),
    ...getSubscribed(children),
  ]);
}

/** What of a title answers the query: a word that begins with it, and the space in front of the word. */
export function findMatch(title: string, query: string): string | undefined {
  return new RegExp(`(?:^| )${escapeRegExp(query)}`, 'i').exec(title)?.[0];
}

/** The entries that answer the query, within their folders; a folder that does so itself keeps all that it holds. */
export function searchChannels(tree: ChannelEntry[], query: string): ChannelEntry[] {
  return tree.flatMap((entry) => {
    if (findMatch(entry.title, query)) return entry;
    const children = searchChannels(entry.children ?? [], query);
    return children.length > 0 ? { ...entry, children } : [];
  });
}

export const withoutEmptyFolders = (entries: ChannelEntry[] = []) =>
  entries.filter(({ children }) => children?.length !== 0);
