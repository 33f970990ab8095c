import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { sanitizeURL } from '../../core/dom/sanitize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { linkStore } from '../../core/links/LinkStore';
import type { OnboardingLink } from '../../core/records/onboarding';
import { i18n } from '../../core/texts/i18n';
import { getAbsoluteURL } from '../../toolkit/links/addresses';
import { openLink } from '../../toolkit/links/openLink';
import { isPostedByBrowser } from '../../toolkit/ui/publicLogin';
import { leaveSignIn } from '../entrance/leaveSignIn';
import { _getRecoveryView, getAllViews } from './previousViews';
import { _createHiddenField, _renderFields } from './renderFields';
import type { ShownView, SigninHost } from './SigninHost';
import { _getButtonLocalization, getDescription, getLabel, getText, getTitle } from './viewTexts';

const { createEl } = domUtil;

interface Heading {
  title?: string;
  description?: string;
}

/** The element of a view: its form, or the button or link that opens it. */
export function _renderView(
  page: SigninHost,
  view: ShownView,
  { title, description, single }: Heading & { single: boolean },
): HTMLElement | null {
  if (!view.links) return null;
  page.viewsByID.set(view.id, view);
  page.fieldsByViewID.set(view.id, new Map());
  page.buttonsByViewID.set(view.id, new Map());
  linkStore.addLinksFromEntity(view, 'id');

  const element = createEl('div', 'signin-view', null, { 'data-view-id': view.id });
  if (single) addHeading(element, { title: getTitle(view), description: getDescription(view) });
  else addHeading(element, { title, description });
  const isExpanded = view.display === 'embedded' || (single && (view.previousViews || !view.display));
  if (!isExpanded) {
    element.append(_renderViewLink(page, { ...view, previousViews: getAllViews() }, 'type-uncollapse'));
    return element;
  }
  const form = view.form ?? renderForm(page, view);
  if (!form) return element;
  element.append(form);
  if (view.previousViews?.some(({ id }) => id !== view.id)) {
    form.append(_renderBackLink(page, view.previousViews));
  }
  if (view.isDemand) form.append(renderLeaveLink());
  return element;
}

function addHeading(element: HTMLElement, { title, description }: Heading): void {
  // The page has no other heading above it.
  const attributes = { 'aria-level': 1, tabindex: -1 };
  if (title?.trim()) createEl('h3', 'view-headline', null, attributes, element).textContent = title;
  if (!description?.trim()) return;
  createEl('p', 'view-description', null, null, element).textContent = description;
}

/** The form of the view's action; servers offer one. */
function renderForm(page: SigninHost, view: ShownView): HTMLElement | undefined {
  const [action, link] = Object.entries(view.links ?? {}).at(-1) ?? [];
  if (!action || !link) return undefined;
  if (view.type === 'sso') {
    const widget = page._getSSOForm(view, link).getWidget();
    widget.classList.add('signin-form');
    widget.dataset.formLink = action;
    return widget;
  }
  // Nothing that is typed here may ever become part of an address.
  const attributes = { method: 'post', novalidate: '', 'data-form-link': action };
  const form = createEl('form', 'signin-form', null, attributes);
  if (view.type === 'external') {
    const button = _renderLinkButton(page, view.id, action, link, true);
    const isIOSApp = appEnvironment.isNative && appEnvironment.isIOS;
    const options = { useDefault: !isIOSApp, useBrandedTab: true };
    button.addEventListener('click', (event) => openLink(options, event));
    form.append(button);
    return form;
  }
  _renderFields(page, link, form, view.id);
  const recovery = _getRecoveryView(view);
  if (recovery) form.append(_renderViewLink(page, recovery, 'recovery'));
  form.append(_renderLinkButton(page, view.id, action, link));
  if (isPostedByBrowser(view, page.params)) sendToServer(form, link);
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    void page._onSubmitView(view, action, form);
  });
  return form;
}

/** Prepares the form for being posted by the browser, so that the server can answer with a cookie. */
function sendToServer(form: HTMLFormElement, { href }: OnboardingLink): void {
  form.action = `${href}?deployedSlug=${encodeURIComponent(appEnvironment.branchSlug)}`;
  const isIOSApp = appEnvironment.isNative && appEnvironment.isIOS;
  _createHiddenField('returnURL', window.location.origin + (isIOSApp ? '/src/index.html' : ''), form);
  _createHiddenField('appinfo', api._getAppInfo(), form);
}

/** The button that performs a view's action; other views can press it by its name. */
export function _renderLinkButton(
  page: SigninHost,
  viewID: string,
  action: string,
  link: OnboardingLink,
  asAnchor = false,
): HTMLElement {
  const button = asAnchor
    ? createEl('a', `clickable button ${action} type-external`, null, {
        href: getAbsoluteURL(sanitizeURL(link.href)),
        tabindex: 0,
      })
    : createEl('button', `clickable ${action} type-submit`, null, { type: 'submit', tabindex: 0 });
  button.textContent = _getButtonLocalization(link, viewID, action);
  page.buttonsByViewID.get(viewID)?.set(action, button);
  return button;
}

/** The way into a view that isn't shown yet. */
export function _renderViewLink(page: SigninHost, view: ShownView, classes: string): HTMLElement {
  const tag = view.display === 'button' ? 'button' : 'a';
  const attributes = { 'data-view-link': view.id, type: tag === 'button' ? 'button' : undefined };
  const link = createEl(tag, `${classes} clickable`, null, attributes);
  link.textContent = getLabel(view);
  return whenPressed(link, () => page._renderViews({ views: [view] }));
}

function _renderBackLink(page: SigninHost, previousViews: ShownView[]): HTMLElement {
  const link = createEl('a', 'clickable back-link');
  const [only, ...others] = previousViews;
  link.textContent = others.length ? getText('other-signin-options') : `${getLabel(only)}?`;
  return whenPressed(link, () => _onBackAction(page, previousViews));
}

function renderLeaveLink(): HTMLElement {
  const link = createEl('a', 'clickable back-link');
  link.textContent = i18n.get('recover.back');
  return whenPressed(link, leaveSignIn);
}

/** Steps that were begun elsewhere begin anew. */
function _onBackAction(page: SigninHost, previousViews: ShownView[]): void {
  for (const id of ['recovery_code', 'recovery_email', 'recovery_mixed', 'bonding']) delete page.params[id];
  page._renderViews({ views: previousViews });
}

/** Makes a link that leads to another part of the page a button for everybody. */
function whenPressed<Target extends HTMLElement>(element: Target, action: () => void): Target {
  element.role = 'button';
  element.tabIndex = 0;
  domUtil.on(element, 'click keydown', null, (event) => {
    if (!a11yUtil.isTriggerEvent(event)) return;
    event.preventDefault();
    action();
  });
  return element;
}
