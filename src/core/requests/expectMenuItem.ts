import type { MenuNode } from '../records/menu';

/** The menu item of an answer. There may be none in it, which is as good as a server that says so. */
export function expectMenuItem(item?: MenuNode | null): MenuNode {
  if (!item?.id && !item?.installation) throw { type: 'NotFoundException' };
  return item;
}
