import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getAdminLink } from '../../toolkit/admin/getAdminLink';
import type { HeaderButtonElement, HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { hasNewHeader } from '../../toolkit/header/hasNewHeader';

type Buttons = NonNullable<HeaderOptions['buttons']>;

/** Whether the way to the editor is one of the header's buttons; the older header of desktops has another place for it. */
const takesLinks = () => vel.mobile || hasNewHeader();

/** On which side of the header the way to the editor stands, clear of the other buttons. */
function getSide(page: PageObject): string {
  if (page.isOverlay) return 'right';
  const isLeft = !vel.mobile || (appEnvironment.isIOS && !navigationMgr.isMainPage(page));
  return isLeft ? 'left' : 'right right-2';
}

/** The way to the editor, for those who may change the page. */
function createEditLink(page: PageObject): HeaderButtonElement | undefined {
  const { installationData: installation, menuItemData } = page;
  const mayEdit =
    installation?.pluginID === 'page' &&
    !page.requiresNativeView &&
    authMgr.hasRight('CONTENT', installation.rights ?? []) &&
    installation.config?.showAdminActions !== false;
  // That system's browser can't show the editor yet.
  const canEdit = !appEnvironment.isIOS || vel.native || featureFlags.has('preview');
  if (!mayEdit || !canEdit) return undefined;
  const link = `/admin/plugin/page/${installation.id}`;
  const [text, long] = [i18n.get('page.admin-link'), i18n.get('page.admin-link.long')];
  return getAdminLink({
    link,
    text,
    textLong: vel.mobile && vel.compact && long.length > 12 ? text : long,
    side: getSide(page),
    asButton: vel.mobile,
    fullEditorLink: authMgr.hasRight('ACCESS_ADMIN') ? link : undefined,
    installationID: installation.id,
    installationData: installation,
    menuItemID: menuItemData?.id,
    menuItemData,
    contentType: 'page',
    callbackPageID: page.id,
    trackingEvent: 'edit page (client)',
    trackingData: { page: installation.id, action: 'start' },
    isMainPage: navigationMgr.isMainPage(page),
    asOverlay: Boolean(page.isOverlay),
  });
}

/** The buttons of a page's header: its usual ones and the way to the editor. */
export function arrangeButtons(page: PageObject, usual: Buttons): Buttons {
  const link = takesLinks() && createEditLink(page);
  return link ? [...usual, link] : usual;
}

/** Puts the way to the editor into the header where it doesn't stand among the buttons. */
export function placeEditLink(page: PageObject): void {
  const link = !takesLinks() && page.header && createEditLink(page);
  if (!link) return;
  domUtil.createEl('div', 'actions', null, null, page.header).append(link);
  page.header?.classList.add('buttons-1');
}
