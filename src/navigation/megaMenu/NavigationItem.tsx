import type { MouseEvent } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import { getMenuItemClassName } from '../menu/getMenuItemClassName';
import { getMenuItemLinkProps } from '../menu/getMenuItemLinkProps';
import type { MenuItem } from '../menu/MenuItem';
import { renderMenuItemUnreadBadge } from '../menu/renderMenuItemUnreadBadge';
import './navigationItem.css';

interface NavigationItemProps {
  item: MenuItem;
  /** The character of the icon font that stands in place of the item's own icon. */
  leftIcon?: string;
  /** Stands after the title. */
  rightIcon?: IconName;
  /** Shows the title, not only the icon. */
  renderLabel?: boolean;
  /** The branch can want the mega menu without icons. */
  inMegaMenu?: boolean;
  isCurrent?: boolean;
  /** Whether what the folder holds is shown; other entries leave it out. */
  isExpanded?: boolean;
  /** Entries that only open what they hold don't answer the pointer; the keyboard opens them by `onClick`. */
  clickable?: boolean;
  onClick: (event: MouseEvent<HTMLAnchorElement>) => void;
}

/** The link of a menu entry: its icon or logo, what is unread, and its title. */
export function NavigationItem(props: NavigationItemProps) {
  const { item, leftIcon, rightIcon, renderLabel = true, clickable = true, onClick } = props;
  const { inMegaMenu, isCurrent, isExpanded } = props;
  const { title } = item;
  const link = getMenuItemLinkProps(item);
  const badge = renderMenuItemUnreadBadge(item, title, link);
  const hidesIcon = inMegaMenu && featureFlags.has('hide_horizontal_menu_icons');
  const logo = item.getLogo(true);
  const logoURL = logo?.icon?.url ?? logo?.original?.url;
  return (
    <a
      {...link.attrs}
      href={link.attrs.href}
      // An icon alone says nothing to those who don't know it, or can't see it.
      title={renderLabel ? undefined : title}
      className={`${getMenuItemClassName(item, false, link, Boolean(badge))}${clickable ? '' : ' not-clickable'}`}
      aria-current={isCurrent ? 'page' : undefined}
      aria-expanded={isExpanded}
      onClick={onClick}
    >
      {(badge || !hidesIcon) && (
        <span className="navigation-item-icon">
          {!hidesIcon &&
            (logoURL ? <img src={sanitizeURL(logoURL)} alt="" /> : <Icon char={leftIcon ?? item.icon} />)}
          {badge}
        </span>
      )}
      {renderLabel && (
        <span className="navigation-item-text" data-title={title}>
          <span>{title}</span>
        </span>
      )}
      {rightIcon && <Icon name={rightIcon} className="navigation-item-arrow" />}
    </a>
  );
}
