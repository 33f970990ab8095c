/*
 * Builds the anchor of a menu entry straight from its node, for code that works with DOM elements
 * and not components. The address comes from getMenuLink; the data attributes and the class set
 * here are what the click handler in followMenuClick later reads.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { getMenuLink } from './getMenuLink';

/** The link of a menu entry, still without content. */
export function createMenuLink(node: MenuNode): HTMLAnchorElement {
  const { id, installation, restrictedPluginID } = node;
  // An empty plugin ID of the installation also gives way to that of the node.
  const pluginID = installation?.pluginID || node.pluginID;
  const installationID = installation?.id ?? node.installationID;
  // The node spells these keys with "ID" and getMenuLink with "Id", so spreading the node alone
  // would not pass them on.
  const { href, target, pageID, type } = getMenuLink({
    ...node,
    pluginId: pluginID,
    restrictedPluginId: restrictedPluginID,
    installationId: installationID,
    contentType: installation?.contentType,
    targetUrl: installation?.targetURL,
  });
  const entry = domUtil.createEl('a', type, null, {
    tabindex: 0,
    href,
    target,
    rel: type === 'link-external' ? 'noopener noreferrer' : undefined,
    'data-menu-item-id': id,
    'data-page-id': pageID,
    'data-plugin-type': node.pluginID || pluginID || restrictedPluginID || undefined,
    'data-installation-id': installationID,
  });
  if (pluginID === 'link') addLinkSettings(entry, installation);
  if (node.pluginID === 'link') trackClicks(entry, node);
  return entry;
}

/** Tells the click handler how the link wants to be opened. */
function addLinkSettings(
  entry: HTMLElement,
  { enforceNewWindow, iosNavbar, basicAuth }: Partial<Installation> = {},
) {
  if (enforceNewWindow) entry.classList.add('default-link-handling');
  // Left out when not set, because the click handler takes a missing value as true; "false" has to
  // be written out.
  if (vel.native === 'ios' && iosNavbar !== undefined) entry.dataset.showIosNavbar = String(iosNavbar);
  if (vel.native && basicAuth !== undefined) entry.dataset.enableBasicAuth = String(basicAuth);
}

function trackClicks(entry: HTMLElement, node: MenuNode): void {
  const track = () => _handleLinkPluginClick(node);
  entry.addEventListener('click', track);
  // Browsers send no click event for the middle button, which opens a link in a new tab, so its
  // release is counted instead.
  entry.addEventListener('mouseup', ({ button }) => button === 1 && track());
}

/** Reports a visit of what a link in the menu leads to, which no page of the client can report. */
export function _handleLinkPluginClick({ id }: Pick<MenuNode, 'id'>): void {
  ActivityTracker.trackPageView(['content', 'link', id]);
}
