import type { MenuNode } from '../../src/core/records/menu';
import { countUnread, follows } from '../data/feed';
import type { NewsPage, Person, World } from '../data/World';
import { etagOf } from './etagOf';
import { showMarker } from './showMarker';
import { showMenuEntries } from './showPage';
import { showChannelWithNews } from './showPost';

/** The whole menu as the reader sees it, without the texts of its pages; its etag changes whenever anything in it does. */
export function showMenu(world: World, reader: Person): MenuNode {
  const children = [
    ...world.newsPages.map((page) => showNewsPage(world, reader, page)),
    ...showMenuEntries(world, reader, world.menu),
  ];
  const unread = children
    .flatMap(listNodes)
    .reduce((sum, { unreadMarker }) => sum + (unreadMarker?.number ?? 0), 0);
  const root: MenuNode = {
    id: world.branch.id,
    nodeType: 'folder',
    children: { data: children, total: children.length },
    unreadMarker: showMarker(world.branch.id, unread),
  };
  return { ...root, etag: etagOf(root) };
}

/** An entry of the menu with all that are below it. */
export const listNodes = (node: MenuNode): MenuNode[] => [
  node,
  ...(node.children?.data ?? []).flatMap(listNodes),
];

/** The menu entry of a news page, with its channels beneath. */
export function showNewsPage(world: World, reader: Person, page: NewsPage): MenuNode {
  const followed = page.channelIDs.filter((id) => follows(reader, id));
  const children = page.channelIDs.flatMap((id, position): MenuNode[] => {
    const channel = world.channels.get(id);
    if (!channel || !followed.includes(id)) return [];
    const installation = showChannelWithNews(world, reader, channel);
    return [
      {
        // A channel may stand in several news pages, a menu entry only in one.
        id: page.id.slice(0, 20) + (0x1000 + position).toString(16),
        nodeType: 'installation',
        parentID: page.id,
        pluginID: 'news',
        installationID: id,
        installation,
        contentType: channel.contentType,
        config: { localization: channel.title },
        children: { data: [], total: 0 },
      },
    ];
  });
  return {
    id: page.id,
    nodeType: 'folder',
    parentID: world.branch.id,
    restrictedPluginID: 'news',
    sidebarChannelList: 'active',
    feedTypes: page.feedTypes,
    config: { localization: page.title, icon: page.icon, showInToolbar: true },
    unreadMarker: showMarker(page.id, countUnread(world, reader, followed)),
    children: { data: children, total: children.length },
  };
}
