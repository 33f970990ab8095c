import { element } from '../../core/dom/element';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { LoginField } from '../entrance/LoginField';
import type { LoginButton, LoginView, ViewName } from './LoginView';

/** Names of views that mark every form where they exist. */
const marks: ViewName[] = ['sso', 'simple_code', 'signin'];

/** Builds the form of a view that is shown for the first time. */
export function buildForm(view: LoginView, views: { [Name in ViewName]?: LoginView }): HTMLFormElement {
  const classes = [`${view.name}-form`, ...marks.filter((name) => views[name])];
  // Nothing that is typed here may ever become part of an address.
  const form = element('form', classes.join(' '), [], { method: 'post', novalidate: '' });
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    view.submitAction?.(event);
  });
  if (view.ssoViews?.length) form.append(buildSSOContainer(view.ssoViews));
  addHeading(view, form);
  for (const [name, definition] of Object.entries(view.inputs)) {
    const field = new LoginField(name, definition);
    view.fields[name] = field;
    form.append(field.group);
  }
  if (vel.touch) leadThroughFields(view);
  for (const button of view.buttons) {
    const built = buildButton(button);
    form.append(built);
    if (button.type === 'submit') {
      view.submitAction = button.action;
      view.primaryButton = built;
    } else if (view.name === 'signup' && button === view.buttons[0]) form.append(buildSeparator());
  }
  return form;
}

function addHeading({ name, text, description }: LoginView, form: HTMLElement): void {
  if (text?.trim()) {
    const id = `${name}-heading`;
    // The page has no other heading above it.
    form.append(element('h3', '', [text], { id, 'aria-level': 1, tabindex: -1 }));
    form.setAttribute('aria-labelledby', id);
  }
  if (description?.trim()) form.append(element('p', 'description', [description]));
}

function buildSSOContainer(ssoViews: NonNullable<LoginView['ssoViews']>): HTMLElement {
  const [text, description] = [i18n.get('signin.sso.text'), i18n.get('signin.sso.description')];
  const container = element('div', 'sso-container', [
    text.trim() && element('h3', '', [text], { 'aria-level': 1 }),
    description.trim() && element('p', 'description', [description]),
  ]);
  for (const { form } of ssoViews) container.append(form, buildSeparator());
  return container;
}

function buildSeparator(): HTMLElement {
  return element('div', 'separator', [i18n.get('signup.choose.separator')]);
}

/** A button of a view, or a link in its place. */
export function buildButton({ type, asLink, text, cssClass, action }: LoginButton): HTMLElement {
  const classes = ['clickable', cssClass].filter(Boolean).join(' ');
  const button = asLink
    ? element('a', classes, [text], { href: '' })
    : element('button', classes, [text], { type: type ?? 'button' });
  if (type === 'submit') return button;
  button.addEventListener('click', (event) => {
    event.preventDefault();
    action(event);
  });
  return button;
}

/** Lets the soft keyboard's Enter key go to the next empty field, and submit only after the last one. */
function leadThroughFields({ fields }: LoginView): void {
  const editable = Object.values(fields).filter((field) => field.isEditable);
  for (const [index, { input }] of editable.entries()) {
    const later = editable.slice(index + 1);
    input.enterKeyHint = later.length ? 'next' : 'go';
    input.addEventListener('keydown', (event) => {
      const next = later.find((field) => !field.input.value);
      if (event.key !== 'Enter' || !next) return;
      event.preventDefault();
      next.input.focus();
    });
  }
}
