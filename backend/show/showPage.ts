import type { Installation } from '../../src/core/records/installation';
import type { MenuNode } from '../../src/core/records/menu';
import { conversationsOf, isUnread } from '../data/chats/conversations';
import { mayOpen } from '../data/visitor';
import type { Person, World } from '../data/World';
import { showMarker } from './showMarker';
import { mayEdit } from './showUser';

/** A page as the reader may see and change it, or a chat, in which everybody may begin conversations. */
export function showPage(reader: Person, page: Installation): Installation {
  if (page.pluginID !== 'chat') {
    const preview = { href: `/content/page/${page.id}/i`, method: 'GET' };
    const rights = mayEdit(reader) ? ['CONTENT', 'MODIFY'] : [];
    return { ...page, rights, links: { preview, ...page.links } };
  }
  const list = (name: string) => ({ href: `/api/installations/${page.id}/${name}`, method: 'GET' });
  return { ...page, rights: ['CONTRIBUTE'], links: { inbox: list('inbox'), archive: list('archive') } };
}

/** How many conversations of a chat wait for the reader, apart from those that they don't want to hear of. */
function countWaiting(world: World, reader: Person, chatID: string): number {
  return conversationsOf(world, reader, chatID).filter(
    (conversation) =>
      !conversation.mutedBy.has(reader.id) &&
      conversation.messages.some((message) => isUnread(reader, conversation, message)),
  ).length;
}

/** Entries of the menu with the pages that they lead to, without their texts. */
export const showMenuEntries = (world: World, reader: Person, nodes: MenuNode[] = []): MenuNode[] =>
  nodes.filter((node) => mayOpen(reader, node)).map((node) => showMenuEntry(world, reader, node));

function showMenuEntry(world: World, reader: Person, node: MenuNode): MenuNode {
  const page = world.pages.get(node.installationID ?? '');
  const data = showMenuEntries(world, reader, node.children?.data);
  const unreadMarker =
    page?.pluginID === 'chat'
      ? showMarker(node.id, countWaiting(world, reader, page.id), false)
      : node.unreadMarker;
  return {
    ...node,
    installation: page && { ...showPage(reader, page), contents: undefined, unreadMarker },
    unreadMarker,
    children: { data, total: data.length },
  };
}
