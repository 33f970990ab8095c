/*
 * Builds the button that opens a plugin's own administration and chooses how it is shown. On
 * mobile the address goes to `openLink`, to be shown in a frame; on desktop a dialog gets the
 * whole record. One click handler serves the page element and its component form.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import type { HeaderButtonElement } from '../header/HeaderOptions';
import { createIcon } from '../icons/createIcon';
import { IconGlyph } from '../icons/IconGlyph';
import { openLink } from '../links/openLink';
import { defaultOnError } from '../ui/failures';
import type { AdminLinkRecord } from './AdminLinkRecord';
import { createHeaderElement } from './createHeaderElement';
import { HeaderLink } from './HeaderLink';
import { _showAdminDialog } from './showAdminDialog';

const GLYPH = IconGlyph.settings2;

/** A button that opens the administration of a plugin; nothing without a link. */
export function getPluginAdminLink(record: AdminLinkRecord): HeaderButtonElement | undefined {
  const { link, buttonText: text = '', side = 'right', asButton } = record;
  if (!link) return undefined;
  const open = (event: Pick<Event, 'preventDefault' | 'stopPropagation'>) => {
    // The component form has an address, which the browser would otherwise follow.
    event.preventDefault();
    if (vel.mobile && !vel.native && appEnvironment.isIOS) event.stopPropagation();
    openAdministration(record, link);
  };
  // The record has no `href`, so this element gets none, and Enter works through the key handler
  // of `createHeaderElement`.
  const element = createHeaderElement({
    ...record,
    onClick: open,
    componentElement: (
      <HeaderLink key={link} kind="plugin-admin-link" href={link} text={text} glyph={GLYPH} onClick={open} />
    ),
  });
  element.setAttribute(text ? 'aria-label' : 'aria-hidden', text || 'true');
  // `side` is only a class of the lone icon; beside a text the icon comes first whatever the side.
  if (asButton) element.append(createIcon(GLYPH, side));
  else element.append(createIcon(GLYPH), text);
  return element;
}

function openAdministration(record: AdminLinkRecord, link: string): void {
  const { headerText: title, callback } = record;
  // `callback` is handed over explicitly here, while the dialog finds it in the record. A dialog
  // that fails to open is reported by `defaultOnError`.
  if (vel.mobile) openLink({ title, iframe: true, animation: 'slide-bottom', callback }, link);
  else _showAdminDialog(record).catch(defaultOnError);
}
