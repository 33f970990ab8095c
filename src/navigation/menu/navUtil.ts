import { zarn } from '../../core/registry/zarn';
import { _handleLinkPluginClick } from './createMenuLink';
import { onClick } from './followMenuClick';
import { _addMenuItemIcon, renderItem } from './renderItem';
import { _genUnreadNode, resetUnreadMarker } from './unreadBadge';

/** Draws the entries of menus and follows the clicks on them, for the branch's scripts and for pages that ask by name. */
export const navUtil = {
  renderItem,
  onClick,
  resetUnreadMarker,
  _genUnreadNode,
  _handleLinkPluginClick,
  _addMenuItemIcon,
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.nav.util': typeof navUtil;
  }
}
zarn.setModule('vel.ui.nav.util', navUtil);
