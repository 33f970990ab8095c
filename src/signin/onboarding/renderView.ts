/*
 * Builds the elements of a sign-in view and wires their presses back to the page. _renderView
 * first registers the view with empty maps for its fields and buttons, because the functions that
 * render those write into the maps. An expanded view then gets its form, a collapsed one only the
 * link that opens it. Submitting goes through page._onSubmitView, while links to other views call
 * page._renderViews.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { sanitizeURL } from '../../core/dom/sanitize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { linkStore } from '../../core/links/LinkStore';
import type { OnboardingLink } from '../../core/records/onboarding';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { getAbsoluteURL } from '../../toolkit/links/addresses';
import { openLink } from '../../toolkit/links/openLink';
import { isPostedByBrowser } from '../../toolkit/ui/publicLogin';
import { leaveSignIn } from '../entrance/leaveSignIn';
import { _getRecoveryView, getAllViews } from './previousViews';
import { _createHiddenField, _renderFields } from './renderFields';
import type { ShownView, SigninHost } from './SigninHost';
import { _getButtonLocalization, getDescription, getLabel, getText, getTitle } from './viewTexts';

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
  // New maps on each rendering drop the elements of an earlier one. If a map were missing, fields
  // and buttons would silently stay unregistered.
  page.fieldsByViewID.set(view.id, new Map());
  page.buttonsByViewID.set(view.id, new Map());
  // submitView finds the link by the view's id and the action, and does nothing without it.
  linkStore.addLinksFromEntity(view, 'id');

  const heading = single
    ? { title: getTitle(view), description: getDescription(view) }
    : { title, description };
  const part = element('div', 'signin-view', renderHeading(heading), { 'data-view-id': view.id });
  // A lone view with display button stays collapsed until it is opened through its link, which
  // adds previousViews. A view without a display expands only when it stands alone.
  const isExpanded = view.display === 'embedded' || (single && (view.previousViews || !view.display));
  if (!isExpanded) {
    // The copy with previousViews makes the view expand once it is pressed and gives it a way
    // back; the registered view stays as it was.
    part.append(_renderViewLink(page, { ...view, previousViews: getAllViews() }, 'type-uncollapse'));
    return part;
  }
  const form = view.form ?? renderForm(page, view);
  if (!form) return part;
  part.append(form);
  // A view that could lead back only to itself gets no back link.
  if (view.previousViews?.some(({ id }) => id !== view.id)) {
    form.append(_renderBackLink(page, view.previousViews));
  }
  if (view.isDemand) form.append(renderLeaveLink());
  return part;
}

const renderHeading = ({ title, description }: Heading) => [
  // The page has no other heading above it.
  title?.trim() && element('h3', 'view-headline', [title], { 'aria-level': 1, tabindex: -1 }),
  description?.trim() && element('p', 'view-description', [description]),
];

/** The form of the view's action; servers offer one. */
function renderForm(page: SigninHost, view: ShownView): HTMLElement | undefined {
  // With several links the last one counts. Without any there is no form, and the view consists of
  // its heading.
  const [action, link] = Object.entries(view.links ?? {}).at(-1) ?? [];
  if (!action || !link) return undefined;
  if (view.type === 'sso') {
    const widget = page._getSSOForm(view, link).getWidget();
    // Gives the widget the same class and data attribute as the forms built below.
    widget.classList.add('signin-form');
    widget.dataset.formLink = action;
    return widget;
  }
  // Nothing that is typed here may ever become part of an address.
  const attributes = { method: 'post', novalidate: '', 'data-form-link': action };
  const form = element('form', 'signin-form', [], attributes);
  if (view.type === 'external') {
    const button = _renderLinkButton(page, view.id, action, link, true);
    const isIOSApp = vel.native && appEnvironment.isIOS;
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
    // Sending is left to the page, which may still have the browser post the form afterwards. That
    // call to form.submit() fires no submit event, so it doesn't end up here again.
    event.preventDefault();
    void page._onSubmitView(view, action, form);
  });
  return form;
}

/** Prepares the form for being posted by the browser, so that the server can answer with a cookie. */
function sendToServer(form: HTMLFormElement, { href }: OnboardingLink): void {
  // The slug is encoded as it becomes part of a query: "a b" turns into "a%20b".
  form.action = `${href}?deployedSlug=${encodeURIComponent(appEnvironment.branchSlug)}`;
  const isIOSApp = vel.native && appEnvironment.isIOS;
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
  const text = _getButtonLocalization(link, viewID, action);
  const button = asAnchor
    ? element('a', `clickable button ${action} type-external`, [text], {
        href: getAbsoluteURL(sanitizeURL(link.href)),
        tabindex: 0,
      })
    : element('button', `clickable ${action} type-submit`, [text], { type: 'submit', tabindex: 0 });
  // submitView looks the button up here to show that it is loading, which also stops a second
  // press.
  page.buttonsByViewID.get(viewID)?.set(action, button);
  return button;
}

/** The way into a view that isn't shown yet. */
export function _renderViewLink(page: SigninHost, view: ShownView, classes: string): HTMLElement {
  const tag = view.display === 'button' ? 'button' : 'a';
  // The recovery link stands inside a form, where a button without this type would submit it.
  const attributes = { 'data-view-link': view.id, type: tag === 'button' ? 'button' : undefined };
  const link = element(tag, `${classes} clickable`, [getLabel(view)], attributes);
  return whenPressed(link, () => page._renderViews({ views: [view] }));
}

function _renderBackLink(page: SigninHost, previousViews: ShownView[]): HTMLElement {
  const [only, ...others] = previousViews;
  // The list is never empty here, since _renderView has found another view in it. A single view
  // labelled "Sign in" gives "Sign in?".
  const text = others.length ? getText('other-signin-options') : `${getLabel(only)}?`;
  const link = element('a', 'clickable back-link', [text]);
  return whenPressed(link, () => _onBackAction(page, previousViews));
}

function renderLeaveLink(): HTMLElement {
  return whenPressed(element('a', 'clickable back-link', [i18n.get('recover.back')]), leaveSignIn);
}

/** Steps that were begun elsewhere begin anew. */
function _onBackAction(page: SigninHost, previousViews: ShownView[]): void {
  // Must happen before rendering, because planFields reads these params: a remaining identifier
  // would leave recovery_mixed at its second step, with that field disabled.
  for (const id of ['recovery_code', 'recovery_email', 'recovery_mixed', 'bonding']) delete page.params[id];
  page._renderViews({ views: previousViews });
}

/** Makes a link that leads to another part of the page a button for everybody. */
function whenPressed<Target extends HTMLElement>(link: Target, action: () => void): Target {
  link.role = 'button';
  // An anchor without an href can't be reached by keyboard unless it has a tab index.
  link.tabIndex = 0;
  domUtil.on(link, 'click keydown', null, (event) => {
    // Events that don't count as a press return before preventDefault and keep their usual effect.
    if (!a11yUtil.isTriggerEvent(event)) return;
    event.preventDefault();
    action();
  });
  return link;
}
