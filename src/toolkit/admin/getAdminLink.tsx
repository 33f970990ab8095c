/*
 * Builds the button that opens the editor for existing content or, through its caller for new
 * posts, for a new post. The given record is completed with the final address and the plugin's
 * name, and that completed copy goes to `_openAdminLink` on a click. The page element and its
 * component form share one handler, so both open the same thing.
 */
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { HeaderButtonElement } from '../header/HeaderOptions';
import { createIcon } from '../icons/createIcon';
import { IconGlyph } from '../icons/IconGlyph';
import type { AdminLinkRecord } from './AdminLinkRecord';
import { createHeaderElement } from './createHeaderElement';
import { expectEditor } from './expectEditor';
import { HeaderLink } from './HeaderLink';
import { _openAdminLink } from './openAdminLink';

const GLYPH = IconGlyph.edit2;

/** The address of a path in the administration; from the phone app it opens on the web, signed in. */
export function getAdminAddress(path: string): string {
  // In the app "/admin/plugin/page/7" becomes the web address, the path and "?sessionID=…",
  // encoded; elsewhere the path stays relative.
  if (!vel.native) return path;
  return `${authMgr.getWebURL()}${path}?sessionID=${encodeURIComponent(authMgr.getSessionID() ?? '')}`;
}

/** A button that opens the editor for a post or page; nothing without a link. */
export function getAdminLink(given: AdminLinkRecord): HeaderButtonElement | undefined {
  if (!given.link) return undefined;
  void expectEditor();
  // The later fields override the given ones. The plugin is read from the path as given:
  // "/admin/plugin/page/7" yields "page", and a path without "plugin/" yields undefined even if
  // the caller named one.
  const record: AdminLinkRecord = {
    ...given,
    isMainPage: given.isMainPage === true,
    link: getAdminAddress(given.link),
    pluginID: /plugin\/([^/?#]+)/.exec(given.link)?.[1],
  };
  const { side = 'right', noIcon, asButton } = record;
  const text = record.label || record.text || '';
  const href = record.fullEditorLink || record.link;
  const glyph = noIcon ? undefined : GLYPH;
  const open = (event: Pick<Event, 'preventDefault'>) => _openAdminLink(record, event);
  const element = createHeaderElement({
    ...record,
    href,
    onClick: open,
    componentElement: <HeaderLink key={href} kind="admin-link" {...{ href, text, glyph }} onClick={open} />,
  });
  // With the icon alone there is no visible text, so the label carries the name.
  if (asButton) {
    element.append(createIcon(glyph ?? '', `vel-icon-e ${side}`));
    if (text) element.setAttribute('aria-label', text);
    return element;
  }
  element.append(glyph && side === 'right' ? `${text} ` : text);
  if (!glyph) return element;
  const icon = createIcon(glyph, 'vel-icon-e');
  // Any side other than exactly "left" puts the icon last, also one with further classes.
  if (side === 'left') element.prepend(icon);
  else element.append(icon);
  return element;
}
