/*
 * Builds one link of the toolbar from a menu node: icon first, then the short title, then the
 * unread badge. Classes on the link tell which of these parts it has, and its label always draws
 * on the full title, even where the bar shows less.
 */
import { element } from '../../core/dom/element';
import { sanitize } from '../../core/dom/sanitize';
import type { MenuNode } from '../../core/records/menu';
import { i18n } from '../../core/texts/i18n';
import { renderMenuItemIcon } from '../../toolkit/icons/renderMenuItemIcon';
import { createMenuLink } from '../menu/createMenuLink';
import { _genUnreadNode, getUnreadText } from '../menu/unreadBadge';

/** An entry of the toolbar: an icon with a short title, and a badge for what is unread. */
export function createToolbarItem(node: MenuNode): HTMLAnchorElement {
  const { config, installation, pluginID, restrictedPluginID } = node;
  // Elsewhere only what a folder is restricted to decides where that leads.
  const entry = createMenuLink({ ...node, restrictedPluginID: pluginID || restrictedPluginID });
  entry.classList.add('toolbar-item', 'clickable');
  const icon = renderMenuItemIcon(node, { installation, plugin: installation?.plugin });
  icon?.classList.add('toolbar-item-icon');
  entry.append(icon ?? '');

  const { title, shortTitle } = i18n.getContent(config?.localization) ?? {};
  // An empty short title counts as a choice and leaves the entry without a visible title; the full
  // title steps in only if the short one is null or undefined.
  const text = sanitize(shortTitle ?? title, 'flat').trim();
  if (text) entry.append(element('span', 'toolbar-item-title', [text]));
  entry.classList.toggle('no-icon', !icon);
  entry.classList.toggle('no-title', !text);

  // An entry with an installation goes by that installation's marker, even if it has none; the
  // node's own is not consulted then.
  const marker = installation ? installation.unreadMarker : node.unreadMarker;
  const badge = _genUnreadNode(marker);
  entry.classList.toggle('with-unread-marker', Boolean(badge));
  entry.append(badge ?? '');
  const unread = badge && marker?.number ? getUnreadText(marker.number) : '';
  entry.ariaLabel = [sanitize(title, 'flat') || text, unread].filter(Boolean).join(' ');
  return entry;
}
