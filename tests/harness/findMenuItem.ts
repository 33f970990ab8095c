import type { MenuNode } from '../../src/core/records/menu';

const flatten = (nodes: MenuNode[] = []): MenuNode[] =>
  nodes.flatMap((node) => [node, ...flatten(node.children?.data)]);

/** The entry of the menu with this English title, however deep it lies. */
export function findMenuItem(menu: MenuNode[], title: string): MenuNode {
  const found = flatten(menu).find(({ config }) => config?.localization?.en_US?.title === title);
  if (!found) throw new Error(`The menu has no entry "${title}"`);
  return found;
}
