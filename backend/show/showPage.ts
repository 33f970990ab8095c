import type { Installation } from '../../src/core/records/installation';
import type { MenuNode } from '../../src/core/records/menu';
import type { Person, World } from '../data/World';
import { mayEdit } from './showUser';

/** A page as the reader may see and change it. */
export const showPage = (reader: Person, page: Installation): Installation => ({
  ...page,
  rights: mayEdit(reader) ? ['CONTENT', 'MODIFY'] : [],
});

/** An entry of the menu with the pages that it leads to, without their texts. */
export function showMenuEntry(world: World, reader: Person, node: MenuNode): MenuNode {
  const page = world.pages.get(node.installationID ?? '');
  const data = node.children?.data?.map((child) => showMenuEntry(world, reader, child)) ?? [];
  return {
    ...node,
    installation: page && { ...showPage(reader, page), contents: undefined },
    children: { data, total: data.length },
  };
}
