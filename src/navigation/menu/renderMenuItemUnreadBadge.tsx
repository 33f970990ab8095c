import type { ReactElement } from 'react';
import type { MenuItemLinkProps } from './getMenuItemLinkProps';
import type { MenuItem } from './MenuItem';
import { getBadgeClasses, getUnreadAttributes, getUnreadText } from './unreadBadge';

/** The badge of an entry with something unread, which the entry's link then tells screen readers of. */
export function renderMenuItemUnreadBadge(
  { unreadMarker, isTopLevelItem }: MenuItem,
  title: string,
  { attrs }: MenuItemLinkProps,
): ReactElement | undefined {
  const attributes = unreadMarker?.present ? getUnreadAttributes(unreadMarker) : undefined;
  if (!attributes) return undefined;
  attrs['aria-label'] = `${title} ${getUnreadText(attributes['data-value'])}`;
  return <span className={getBadgeClasses(!isTopLevelItem)} {...attributes} />;
}
