/*
 * Builds one labelled input with its frame, states and optional extras, and returns it together
 * with its definition and its surrounding group. The group's classes and the input's properties
 * describe the same state and are set together. The extras come last, because they extend the
 * finished group and refer to the input's id.
 */
import { domUtil } from '../../../core/dom/domUtil';
import { encodeHTML } from '../../../core/dom/htmlText';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import './fields.css';
import type { LoginField, LoginFieldDefinition } from './LoginField';

const { createEl } = domUtil;

/** A field with its label, empty unless its definition has a value. */
export function createField(name: string, formName: string, definition: LoginFieldDefinition): LoginField {
  const { type, title, placeholder, value = '', tooltip } = definition;
  // A dot or slash would need escaping in a CSS selector: "emails.primary" becomes the class
  // "emails-primary".
  const group = createEl('div', `input-group with-icon ${type} ${name.replace(/[./]/, '-')}`);
  // The form's name keeps ids apart when two forms have a field of the same name, such as "email".
  const id = `${formName}-${name}`;
  if (title) createEl('label', 'title', encodeHTML(title), { for: id }, group);
  const frame = createEl('div', 'input', null, null, group);
  // The definition's own attributes are spread last, so they can replace any of the values above
  // them, even `type`. The placeholder serves as accessible name only where no visible label
  // exists.
  const attributes = {
    id,
    name,
    type: type === 'person' ? 'text' : type,
    placeholder: placeholder || undefined,
    'aria-label': title ? undefined : placeholder,
    tabindex: definition.tabindex,
    ...definition.attributes,
  };
  const input = createEl('input', null, null, attributes, frame);
  input.value = value;
  // The mark of a wrong value goes with the first change, before the value is checked again.
  input.addEventListener('input', () => input.removeAttribute('aria-invalid'));
  const field = { definition, input, group };
  setStates(field);
  if (definition.revealable) addRevealIcon(field, frame);
  if (tooltip?.trim() && !value) addTooltip(field, tooltip);
  return field;
}

function setStates({ definition, input, group }: LoginField): void {
  const { readonly = false, disabled = false, hidden = false } = definition;
  input.readOnly = readonly;
  input.disabled = disabled;
  group.classList.toggle('readonly', readonly);
  group.classList.toggle('disabled', disabled);
  // Hiding the group leaves the input in the form, so its value can still be read.
  group.hidden = hidden;
}

function addTooltip({ input, group }: LoginField, tooltip: string): void {
  group.classList.add('with-tooltip');
  const id = `${input.id}-tooltip`;
  createEl('p', 'tooltip', encodeHTML(tooltip), { id }, group);
  input.setAttribute('aria-describedby', id);
}

/** Lets people see what they typed. */
function addRevealIcon({ input, group }: LoginField, frame: HTMLElement): void {
  group.classList.add('with-reveal-icon', 'reveal-icon-hidden');
  const classes = `reveal-icon${vel.touch ? ' clickable' : ''}`;
  const label = i18n.get('signin.secret.reveal');
  // Without the explicit type, a button inside a form would submit it.
  const icon = createEl('button', classes, null, { type: 'button', 'aria-label': label }, frame);
  icon.ariaPressed = 'false';
  icon.addEventListener('click', () => {
    // toggle tells whether the class is there afterwards. The first click removes it, so isHidden
    // is false, the button counts as pressed and the input becomes plain text; the second click
    // reverses all three.
    const isHidden = group.classList.toggle('reveal-icon-hidden');
    icon.ariaPressed = String(!isHidden);
    input.type = isHidden ? 'password' : 'text';
  });
}
