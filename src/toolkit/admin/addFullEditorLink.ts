import { domUtil } from '../../core/dom/domUtil';
import { sanitizeURL } from '../../core/dom/sanitize';
import type { Dialog } from '../dialog/Dialog';
import { AdminPrefix } from './AdminPrefix';
import './fullEditorLink.css';

/** Leads from a dialog to the same content in the administration, which opens in a tab of its own. */
export function addFullEditorLink({ widget, _inner }: Dialog, address: string): void {
  widget.classList.add('with-full-editor');
  const attributes = { href: sanitizeURL(address), target: '_blank' };
  const link = domUtil.createEl('a', 'open-full-editor tooltip-parent', null, attributes, _inner);
  AdminPrefix.appendOpenInPanelBtn(link);
  // One stop of the keyboard is enough.
  link.querySelector('button')?.setAttribute('tabindex', '-1');
}
