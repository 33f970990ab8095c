import { element } from '../../core/dom/element';
import { i18n } from '../../core/texts/i18n';
import './listPager.css';

/** Stands where a list or its next page should be: what is missing, and a button for another try if there can be one. */
export function createFailureNote(retry?: () => void, text = i18n.get('feed.error')): HTMLElement {
  const note = element('div', 'blank-slate list-failure', [element('p', '', [text])]);
  if (!retry) return note;
  const button = element('button', 'light', [i18n.get('feed.error.reload')], { type: 'button' });
  button.addEventListener('click', retry);
  note.append(button);
  return note;
}
