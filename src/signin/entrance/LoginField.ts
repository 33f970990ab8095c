import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { highlight } from '../../toolkit/ui/inputs';
import './fields.css';

const { createEl } = domUtil;

/** What a field asks for and how. */
export interface LoginFieldDefinition {
  /** "person" is a name; it is never checked. */
  type: 'text' | 'email' | 'password' | 'person';
  /** Label; without one the placeholder takes its place. */
  title?: string;
  placeholder?: string;
  value?: string;
  readonly?: boolean;
  tabindex?: number;
  disabled?: boolean;
  /** The field isn't shown, and its value still counts. */
  hidden?: boolean;
  /** Help below a field that starts empty. */
  tooltip?: string;
  /** The password can be shown. */
  revealable?: boolean;
  /** Further attributes of the input. */
  attributes?: Record<string, string>;
}

/** Leaves what is typed as it is, for names that no dictionary knows. */
export const uncorrected: Record<string, string> = {
  autocorrect: 'off',
  autocapitalize: 'off',
  spellcheck: 'false',
};

/** For what people type letter by letter from a note, such as codes. */
export const asTyped: Record<string, string> = { ...uncorrected, autocomplete: 'off' };

/** For the name that people sign in with, which password managers fill in. */
export const asUserName: Record<string, string> = { ...uncorrected, autocomplete: 'username' };

let created = 0;

/** A field of the sign-in pages, with its label. */
export class LoginField {
  readonly input: HTMLInputElement;
  /** Label, input and what else belongs to them. */
  readonly group: HTMLElement;

  constructor(
    name: string,
    readonly definition: LoginFieldDefinition,
  ) {
    const { type, title, placeholder = '', value = '', tooltip, readonly = false } = definition;
    const id = `login-field-${created++}`;
    const label = element('label', 'title', [title || placeholder], { for: id });
    const group = element('div', `input-group with-icon ${type} ${name.replace(/[./]/, '-')}`, [label]);
    const frame = createEl('div', 'input', null, null, group);
    const attributes = {
      id,
      name,
      type: type === 'person' ? 'text' : type,
      placeholder: title ? placeholder : undefined,
      tabindex: definition.tabindex,
      ...definition.attributes,
    };
    const input = createEl('input', null, null, attributes, frame);
    input.value = value;
    input.readOnly = readonly;
    input.disabled = Boolean(definition.disabled);
    group.classList.toggle('readonly', readonly);
    group.classList.toggle('disabled', input.disabled);
    group.hidden = Boolean(definition.hidden);
    this.input = input;
    this.group = group;
    if (definition.revealable) this.addRevealIcon(frame);
    if (tooltip?.trim() && !value) this.addDescription('tooltip', tooltip);
  }

  /** Whether the user can fill the field in. */
  get isEditable(): boolean {
    return !this.input.readOnly && !this.input.disabled;
  }

  /** Shows a value that the user can't change. */
  fixValue(value: string): void {
    this.input.value = value;
    this.input.readOnly = true;
    this.input.tabIndex = -1;
    this.group.classList.add('readonly');
  }

  /** Lets the user change a value that was given. */
  releaseValue(): void {
    this.input.readOnly = false;
    this.input.tabIndex = 0;
    this.group.classList.remove('readonly');
  }

  /** Flashes the field as a mistake and, unless the soft keyboard has to stay away, selects what is wrong. */
  highlight(keepsKeyboardAway = false): void {
    highlight(this.group);
    if (!keepsKeyboardAway) this.input.select();
  }

  protected addDescription(cssClass: string, text: string): void {
    const id = `${this.input.id}-${cssClass}`;
    this.group.classList.add(`with-${cssClass}`);
    this.group.append(element('p', cssClass, [text], { id }));
    this.input.setAttribute('aria-describedby', id);
  }

  /** Lets people see what they typed. */
  private addRevealIcon(frame: HTMLElement): void {
    const { group, input } = this;
    group.classList.add('with-reveal-icon', 'reveal-icon-hidden');
    const classes = `reveal-icon${vel.touch ? ' clickable' : ''}`;
    const label = i18n.get('signin.secret.reveal');
    const icon = createEl('button', classes, null, { type: 'button', 'aria-label': label }, frame);
    icon.ariaPressed = 'false';
    icon.addEventListener('click', () => {
      const isHidden = group.classList.toggle('reveal-icon-hidden');
      icon.ariaPressed = String(!isHidden);
      input.type = isHidden ? 'password' : 'text';
    });
  }
}
