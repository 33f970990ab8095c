import { a11yUtil } from '../a11y/a11yUtil';
import { blur } from '../dom/blur';
import { vel } from '../root/vel';
import { isClient } from '../session/area';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';
import { getAllOverlays } from './pageStack';

/** What had the focus when each overlay opened. */
const openers = new WeakMap<PageObject, HTMLElement | null>();

/** Makes the page's scrolling area the document's main content. */
export function addLandmark(page: PageObject): void {
  const main = page.scroller ?? page.widget;
  if (!isClient() || !main) return;
  main.id = 'content';
  main.setAttribute('role', 'main');
  main.tabIndex = 0;
}

/** Moves the focus into a page that has just been shown, for those who steer by keyboard or screen reader. */
export function focusPage(nav: NavigationState, page: PageObject): void {
  if (!isClient() || !a11yUtil.accessibilityModeEnabled) return;
  if (vel.mobile) nav.clientSidebar?.updateAriaSettings(true);
  const { elementToFocus, scroller, content, widget } = page;
  // A page that leads to something on it, such as a comment, may have been quicker.
  if (widget?.contains(document.activeElement)) return;
  const isIOS = vel.platform === 'ios';
  if (page.scrollToComments || (isIOS && getAllOverlays(nav).length === 0)) return;
  const candidates = isIOS
    ? [elementToFocus, widget, content, scroller]
    : [elementToFocus, scroller, content, widget];
  const target = candidates.find((element) => element);
  if (!target) return;
  if (!target.hasAttribute('tabindex')) target.tabIndex = -1;
  if (!a11yUtil.attemptFocus(target)) return;
  // Focusing may have scrolled the target's start out of sight.
  for (const area of [widget?.querySelector('.scroller'), document.documentElement, document.body]) {
    if (area) area.scrollTop = 0;
  }
}

/** Takes the focus from what an opening overlay is about to cover. */
export function leaveFocus(page: PageObject): void {
  openers.set(page, document.activeElement as HTMLElement | null);
  blur();
}

/** Gives the focus of keyboard and screen-reader users back to where it was before the overlay opened. */
export function returnFocus(page: PageObject): void {
  const isFree = document.activeElement === document.body;
  if (a11yUtil.accessibilityModeEnabled && isFree) a11yUtil.attemptFocus(openers.get(page));
}

/** Keeps the keyboard out of what the topmost overlay covers. */
export function keepFocusOnTop(nav: NavigationState): void {
  const layers = [nav.pageContainer, ...getAllOverlays(nav).map(({ widget }) => widget)];
  const top = layers.at(-1);
  for (const layer of layers) if (layer) layer.inert = layer !== top && !layer.contains(top ?? null);
}

/** Hides all overlays and the page below from assistive technology while something lies above them. */
export function hideAllOverlaysFromAssistance(nav: NavigationState): void {
  if (!a11yUtil.accessibilityModeEnabled) return;
  for (const { widget } of getAllOverlays(nav)) {
    widget?.setAttribute('aria-hidden', 'true');
    widget?.setAttribute('hidden', 'true');
  }
  nav.pageContainer.setAttribute('aria-hidden', 'true');
}

/** Gives the topmost overlay, or else the page, back to assistive technology. */
export function showTopOverlayToAssistance(nav: NavigationState): void {
  if (!a11yUtil.accessibilityModeEnabled) return;
  const top = getAllOverlays(nav).at(-1);
  top?.widget?.removeAttribute('aria-hidden');
  top?.widget?.removeAttribute('hidden');
  if (top) return;
  nav.pageContainer.removeAttribute('aria-hidden');
  if (vel.mobile) nav.clientSidebar?.updateAriaSettings();
}

/** Hides what an overlay covers, except the overlay directly below it, which shows while the top one moves. */
export function hideCoveredPages(nav: NavigationState): void {
  if (!concernsCoveredPages(nav)) return;
  for (const { widget } of getAllOverlays(nav).slice(0, -1)) widget?.setAttribute('hidden', 'true');
  showOverlayBelowTop(nav);
}

/** Shows again what a closing overlay uncovers. */
export function showUncoveredPage(nav: NavigationState): void {
  if (!concernsCoveredPages(nav)) return;
  if (getAllOverlays(nav).length <= 1) nav.page?.widget?.removeAttribute('hidden');
  showOverlayBelowTop(nav);
}

function concernsCoveredPages(nav: NavigationState): boolean {
  return Boolean(vel.mobile && a11yUtil.accessibilityModeEnabled && nav.page?.widget);
}

function showOverlayBelowTop(nav: NavigationState): void {
  getAllOverlays(nav).at(-2)?.widget?.removeAttribute('hidden');
}
