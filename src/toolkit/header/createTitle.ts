import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { authMgr } from '../../core/session/authMgr';
import { createIcon } from '../icons/createIcon';
import type { HeaderOptions, HeaderTitleOptions } from './HeaderOptions';

const { createEl, text: addText } = domUtil;

/** The line below a title. */
export function createSubtitle(subtitle: string): HTMLElement {
  const element = createEl('small', 'subtitle');
  element.textContent = subtitle;
  return element;
}

/** The title in a header of plain elements; that of a list opens it. */
export function createTitle(title: HeaderTitleOptions, { type, subtitle }: HeaderOptions): HTMLElement {
  const opensList = type === 'dropdown-title-header';
  const { isAndroid } = appEnvironment;
  const element = opensList && isAndroid ? createListButton(title) : createHeading(title);
  if (subtitle && !isAndroid) element.append(createSubtitle(subtitle));
  if (title.icon) element.prepend(createIcon(title.icon, 'title-icon'));
  if (!opensList) return element;
  element.classList.add('clickable', 'dropdown-title-header');
  if (title.action) element.addEventListener('click', title.action);
  return element;
}

function createListButton({ text = '' }: HeaderTitleOptions): HTMLElement {
  const attributes = { role: 'button', tabindex: 0, 'aria-haspopup': 'listbox', 'aria-label': text };
  const element = createEl('div', null, null, attributes);
  addText(text, element);
  return element;
}

function createHeading({ dom, text = '' }: HeaderTitleOptions): HTMLElement {
  if (dom) {
    const holder = createEl('div', 'title');
    holder.append(dom);
    return holder;
  }
  const heading = createEl('h1', 'title');
  addText(
    text,
    authMgr.hasFlag('desktop_header') ? createEl('span', 'title-span', null, null, heading) : heading,
  );
  return heading;
}
