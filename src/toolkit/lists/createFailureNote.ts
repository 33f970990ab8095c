import { domUtil } from '../../core/dom/domUtil';
import { i18n } from '../../core/texts/i18n';
import './listPager.css';

/** Stands where a list or its next page should be: what is missing, and a button for another try if there can be one. */
export function createFailureNote(retry?: () => void, text = i18n.get('feed.error')): HTMLElement {
  const { createEl, text: addText } = domUtil;
  const note = createEl('div', 'blank-slate list-failure');
  addText(text, createEl('p', null, null, null, note));
  if (!retry) return note;
  const button = createEl('button', 'light', null, { type: 'button' }, note);
  addText(i18n.get('feed.error.reload'), button);
  button.addEventListener('click', retry);
  return note;
}
