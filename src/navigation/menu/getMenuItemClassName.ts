/*
 * Joins the classes of an entry from its node type, its link and its state.
 */
import { vel } from '../../core/root/vel';
import type { MenuItemLinkProps } from './getMenuItemLinkProps';
import type { MenuItem } from './MenuItem';
import { MenuNodeType } from './MenuNodeType';

/** The classes of an entry that a component draws. */
export function getMenuItemClassName(
  { marker, nodeType }: MenuItem,
  isSelected: boolean,
  { type }: MenuItemLinkProps,
  withUnreadCount?: boolean,
): string {
  const classes = [
    'item',
    marker && 'with-marker',
    vel.touch && 'clickable',
    nodeType === MenuNodeType.FOLDER && 'folder',
    isSelected && 'selected',
    ...type,
    withUnreadCount && 'with-unread-count',
  ];
  // Drops the false and undefined values of conditions that don't hold: an unselected folder
  // without touch or markers gives "item folder".
  return classes.filter(Boolean).join(' ');
}
