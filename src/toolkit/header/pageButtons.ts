import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../icons/IconGlyph';
import type { HeaderButton } from './HeaderOptions';

/** Leads visitors to terms and imprint. */
function createAboutButton(): HeaderButton {
  const type = 'public-info-button right vel-icon';
  const action = () => navigationMgr.goTo('/about');
  return { type, text: IconGlyph.info, label: i18n.get('menu.about'), action };
}

/**
 * The ways to the menus in the header of a full page on the mobile layout; `ComponentPageHeader` has the same ones. On
 * Android there is a menu of the user's own, which visitors don't have.
 */
export function getMenuButtons(): (HeaderButton | null)[] {
  const { openSidebar, openMenu } = navigationMgr;
  const type = 'menu-button right vel-icon';
  const toSidebar = { label: i18n.get('sidebar.title'), action: openSidebar };
  if (!appEnvironment.isAndroid) return [null, { type, text: IconGlyph.menu, ...toSidebar }];
  const toMenu = { type, text: IconGlyph.verticalEllipsis, label: i18n.get('menu.title'), action: openMenu };
  // The page's title stands in the first button; a page without one must not say "Back" there.
  return [{ text: '', ...toSidebar }, vel.isPublic ? createAboutButton() : toMenu];
}

/** The ways out of a page: back to what lies below it, or to the menus. Browsers on desktops have their own. */
export function getPageButtons(isOverlay: boolean, close: (event: Event) => void): (HeaderButton | null)[] {
  if (!vel.mobile) return [null];
  if (!isOverlay) return getMenuButtons();
  const label = i18n.get('back');
  return [{ label, text: appEnvironment.isAndroid ? '' : label, action: close }];
}
