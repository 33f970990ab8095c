/** What a field asks for and how. */
export interface LoginFieldDefinition {
  /** "person" is a name; it is never checked. */
  type: 'text' | 'email' | 'password' | 'person';
  /** Label; without one the placeholder names the field. */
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

/** A field of a built form. */
export interface LoginField {
  definition: LoginFieldDefinition;
  input: HTMLInputElement;
  /** Label, input and what else belongs to them. */
  group: HTMLElement;
}

/** For what people type letter by letter from a note: user names and codes. */
export const asTyped: Record<string, string> = {
  autocomplete: 'off',
  autocorrect: 'off',
  autocapitalize: 'off',
  spellcheck: 'false',
};
