import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { renderMenuItemIcon } from '../../toolkit/icons/renderMenuItemIcon';
import { createMenuLink } from './createMenuLink';
import { MenuNodeType } from './MenuNodeType';
import { _genUnreadNode, getUnreadText } from './unreadBadge';

interface RenderItemOptions {
  /** Receives the entry. */
  parent?: Element | null;
  /** The entry stands on a dark surface. */
  preferLightIcon?: boolean;
  /** Shows the icon alone; screen readers still say the title. */
  hideTitle?: boolean;
}

/** The element of a menu entry: its link, or the rule between two groups of entries. */
export function renderItem(node: MenuNode, options: RenderItemOptions = {}): HTMLElement {
  const { parent, preferLightIcon, hideTitle = false } = options;
  const isDivider = node.id === 'divider';
  const entry = isDivider
    ? domUtil.createEl('hr', null, null, { 'aria-hidden': 'true' })
    : createMenuLink(node);
  entry.classList.add('item');
  entry.classList.toggle('clickable', vel.touch);
  entry.classList.toggle('with-marker', Boolean(node.marker));
  parent?.append(entry);
  if (isDivider) return entry;

  const { installation } = node;
  const title = getTitle(node);
  const marker = installation ? installation.unreadMarker : node.unreadMarker;
  const badge = _genUnreadNode(marker, { isBulletNode: node.level !== 1 });
  if (badge) {
    entry.classList.add('with-unread-count');
    entry.append(badge);
  }
  if (hasIcon(node)) _addMenuItemIcon(node, entry, installation, preferLightIcon);
  if (!hideTitle) entry.append(title);
  const unread = badge && marker?.number ? ` ${getUnreadText(marker.number)}` : '';
  entry.setAttribute('aria-label', getSpokenTitle(node, title) + unread);
  return entry;
}

function getTitle({ id, nodeType, config, installation, title }: MenuNode): string {
  if (nodeType !== MenuNodeType.FOLDER && nodeType !== MenuNodeType.INSTALLATION) {
    return sanitize(title ?? i18n.get(`menu.${id}`), 'flat');
  }
  const texts = i18n.getContent(config?.localization) ?? i18n.getContent(installation?.config?.localization);
  return sanitize(texts?.title, 'flat');
}

/** On desktops the profile's entry shows the user's name in place of a title. */
function getSpokenTitle({ id }: MenuNode, title: string): string {
  return !vel.mobile && id === 'profile' && title === ' ' ? i18n.get('menu.profile') : title;
}

/** The branch's entries have icons, except channels; the client's own have them where the app's look asks for it. */
function hasIcon({ nodeType, installation, pluginID }: MenuNode): boolean {
  if (nodeType === MenuNodeType.FOLDER) return true;
  if (nodeType === MenuNodeType.INSTALLATION) return (installation?.pluginID || pluginID) !== 'news';
  return Boolean(vel.isPublic) || (vel.mobile ? !appEnvironment.isAndroid : !authMgr.hasUser());
}

/** Appends the icon of a menu entry to its link. */
export function _addMenuItemIcon(
  node: MenuNode,
  entry: Element,
  installation?: Installation | null,
  preferLightIcon?: boolean,
): void {
  const icon = renderMenuItemIcon(node, { installation, plugin: installation?.plugin, preferLightIcon });
  if (icon) entry.append(icon);
}
