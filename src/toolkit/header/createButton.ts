import { domUtil } from '../../core/dom/domUtil';
import { createIcon } from '../icons/createIcon';
import { IconGlyph } from '../icons/IconGlyph';
import type { ArrangedButton } from './arrangeHeader';
import { createSubtitle } from './createTitle';

const { createEl } = domUtil;

/** A button in a header of plain elements. */
export function createButton({ type, ...button }: ArrangedButton): HTMLButtonElement {
  const element = createEl('button', type, null, { type: 'button' });
  if (hasTitle(button)) {
    element.classList.add('with-title');
    element.append(createHeading(button));
    // Screen readers say where the button leads and, as there is no other title, which page this is.
    button.label = [button.label, button.text].filter(Boolean).join(', ');
  } else element.textContent = button.text ?? '';
  // A label says what a character of the icon font means; a text speaks for itself.
  const isUnnamedIcon = !button.label && element.classList.contains('vel-icon');
  return prepare(element, button, isUnnamedIcon);
}

/** The back button on Android in the newer header: a button for the way, and the title beside it. */
export function createBackButton({ type, ...button }: ArrangedButton, asOverlay: boolean): HTMLElement {
  const holder = createEl('div', `${type} no-before legacy-header-migration with-title`);
  const classes = `vel-icon ${asOverlay ? 'back-button' : 'menu-button'}`;
  const element = createEl('button', classes, null, { type: 'button' }, holder);
  element.textContent = asOverlay ? IconGlyph.backAndroid : IconGlyph.menu;
  prepare(element, button, !button.label);
  holder.append(createHeading(button));
  return holder;
}

/** Only a back button with the page's title in it has these members, be they empty. */
const hasTitle = (button: ArrangedButton) => 'icon' in button || 'subtitle' in button;

function createHeading({ icon, text = '', subtitle }: ArrangedButton): HTMLElement {
  const heading = createEl('span', 'header-title');
  heading.append(icon ? createIcon(icon, 'title-icon') : '', text, subtitle ? createSubtitle(subtitle) : '');
  return heading;
}

function prepare(
  element: HTMLButtonElement,
  { label, disabled, action }: ArrangedButton,
  isUnnamed: boolean,
): HTMLButtonElement {
  if (label) element.setAttribute('aria-label', label);
  if (isUnnamed) {
    element.setAttribute('aria-hidden', 'true');
    element.tabIndex = -1;
  }
  element.disabled = Boolean(disabled);
  if (action) element.addEventListener('click', action);
  return element;
}
