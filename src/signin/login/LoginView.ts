import type { LoginField, LoginFieldDefinition } from '../entrance/LoginField';

/** The views of the sign-in page. */
export type ViewName =
  | 'sso'
  | 'signin'
  | 'recover'
  | 'change_password'
  | 'complete_profile'
  | 'simple_code'
  | 'signup'
  | 'signup_email'
  | 'signup_email_verify'
  | 'signup_code'
  | 'signup_profile'
  | 'signup_groups'
  | 'login'
  | 'login_reset'
  | 'login_reset_done';

/** The views for what the server demands before somebody may go on; each is made once that happens. */
export const demandViews: ViewName[] = ['change_password', 'complete_profile'];

export interface LoginButton {
  /** The submit button's action also runs when the form is submitted with the Enter key. */
  type?: 'submit';
  /** Looks like a link and not like a button. */
  asLink?: boolean;
  text: string;
  cssClass?: string;
  action(event?: Event): unknown;
}

/** The sign-on with one identity provider, as part of a view. */
export interface SSOView {
  form: HTMLElement;
  submitAction(event?: Event): unknown;
  restartAction(): unknown;
}

/** One of the forms of which the sign-in page shows one at a time. */
export interface LoginView {
  name: ViewName;
  /** Built when the view is shown first. */
  form: HTMLElement | null;
  /** Heading. */
  text?: string | null;
  description?: string | null;
  inputs: Record<string, LoginFieldDefinition>;
  buttons: LoginButton[];
  /** The inputs of the built form, by their names. */
  fields: Record<string, LoginField>;
  /** The submit button. */
  primaryButton?: HTMLElement;
  submitAction?(event?: Event): unknown;
  restartAction?(): unknown;
  /** Identity providers that are offered beside the view's own way. */
  ssoViews?: SSOView[];
}

/** A view that hasn't been shown yet. */
export function createView(
  name: ViewName,
  content: Partial<Pick<LoginView, 'text' | 'description' | 'inputs' | 'buttons' | 'ssoViews'>>,
): LoginView {
  return { name, form: null, inputs: {}, buttons: [], fields: {}, ...content };
}
