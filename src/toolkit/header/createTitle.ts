/*
 * Builds the title element of a plain header and the line below it. createTitle picks one of two
 * base elements, then adds subtitle and icon around the text, and for a dropdown title also the
 * classes and the click action. Only on Android does a dropdown title become an element with the
 * role of a button; elsewhere it stays a heading.
 */
import { element } from '../../core/dom/element';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { createIcon } from '../icons/createIcon';
import type { HeaderOptions, HeaderTitleOptions } from './HeaderOptions';

/** The line below a title. */
export const createSubtitle = (subtitle: string): HTMLElement => element('small', 'subtitle', [subtitle]);

/** The title in a header of plain elements; that of a list opens it. */
export function createTitle(title: HeaderTitleOptions, { type, subtitle }: HeaderOptions): HTMLElement {
  const opensList = type === 'dropdown-title-header';
  const { isAndroid } = appEnvironment;
  const heading = opensList && isAndroid ? createListButton(title) : createHeading(title);
  // Android gets no subtitle here; createBackButton puts one into its own heading.
  if (subtitle && !isAndroid) heading.append(createSubtitle(subtitle));
  if (title.icon) heading.prepend(createIcon(title.icon, 'title-icon'));
  if (!opensList) return heading;
  heading.classList.add('clickable', 'dropdown-title-header');
  if (title.action) heading.addEventListener('click', title.action);
  return heading;
}

function createListButton({ text = '' }: HeaderTitleOptions): HTMLElement {
  const attributes = { role: 'button', tabindex: 0, 'aria-haspopup': 'listbox', 'aria-label': text };
  return element('div', '', [text], attributes);
}

function createHeading({ dom, text = '' }: HeaderTitleOptions): HTMLElement {
  // A ready-made node wins over the text and stands in a div, not in an h1.
  if (dom) return element('div', 'title', [dom]);
  return element('h1', 'title', [
    featureFlags.has('desktop_header') ? element('span', 'title-span', [text]) : text,
  ]);
}
