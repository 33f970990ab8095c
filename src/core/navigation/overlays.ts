/*
 * Opens and closes the pages that lie over the current one, and keeps the page stack, focus, page
 * identifiers and status bar in step with them. Both ways have two halves: showOverlay and
 * hideOverlay change the state and start the movement, finishOpening and finishClosing follow when
 * it ends, or at once without one. Between the halves nav.isTransitioning is set, and further
 * calls are dropped, not queued. Code that must not be dropped awaits nav.movement through
 * waitForOverlays first.
 */
import { blur } from '../dom/blur';
import { guardNewScreen } from '../dom/doubleClicks';
import {
  addLandmark,
  focusPage,
  hideAllOverlaysFromAssistance,
  hideCoveredPages,
  keepFocusOnTop,
  leaveFocus,
  returnFocus,
  showTopOverlayToAssistance,
  showUncoveredPage,
} from './assistiveState';
import { nameTopPage } from './attempts';
import { ignoreMissing } from './ignoreMissing';
import type { NavigationState } from './NavigationState';
import { callPage, type HideOptions, type PageObject } from './PageObject';
import { removePageIdentifiers, writePageIdentifiers } from './pageIdentifiers';
import { getAllOverlays, pushPage, removePage } from './pageStack';
import { disposePullToRefresh } from './pullToRefresh';
import { adaptStatusBar, resetStatusBar } from './statusBar';

/**
 * The names double as CSS classes. If a widget has several of them, the first in this order is
 * taken.
 */
const transitions = ['slide-right', 'slide-bottom', 'scale'] as const;
export type Transition = (typeof transitions)[number];

/** The transition that the overlay's classes ask for. */
function getTransition(widget: HTMLElement): Transition | undefined {
  if (widget.classList.contains('skip-transition')) return undefined;
  return transitions.find((name) => widget.classList.contains(name));
}

let movements: typeof import('./overlayTransitions') | undefined;

/** The first page doesn't wait for this code, which comes right after it. Without it, overlays open and close at once. */
export async function loadMovements(): Promise<void> {
  movements ??= await import('./overlayTransitions').catch(ignoreMissing);
}

/** Resolves when no overlay moves; until then, none can open or close. */
export async function waitForOverlays(nav: NavigationState): Promise<void> {
  // Another movement can begin while this one is awaited, so the loop goes on until the promise it
  // awaited is still the current one. If nothing has ever moved, both are undefined and it ends at
  // once.
  for (let last: typeof nav.movement; last !== nav.movement; ) {
    last = nav.movement;
    await last;
  }
}

/** Lays the page over what is shown. */
export function showOverlay(nav: NavigationState, page?: PageObject | null): void {
  if (!page) return;
  // This must come before the next check, which would take the page for one already open and
  // ignore it.
  if (nav.history.includes(page) && !page.widget?.isConnected) forgetOverlay(nav, page);
  if (nav.history.includes(page) || nav.isTransitioning) return;
  const widget = page.widget ?? page.getWidget?.();
  if (!widget) return;
  nav.isTransitioning = { method: 'showOverlay', page };
  guardNewScreen();
  leaveFocus(page);
  addLandmark(page);
  writePageIdentifiers(nav, page);
  widget.setAttribute('role', 'dialog');
  widget.setAttribute('aria-label', page.headerTitle || page._headerTitle || page.title || '');
  (page.scroller ?? page.content ?? widget).tabIndex = 0;
  // Appending an element that is already last would still take it out of the document and put it
  // back, so it is left alone.
  if (nav.overlayContainer.lastElementChild !== widget) {
    hideAllOverlaysFromAssistance(nav);
    nav.overlayContainer.append(widget);
  }
  widget.style.display = '';
  widget.classList.add('overlay');
  pushPage(nav, page);
  keepFocusOnTop(nav);
  hideCoveredPages(nav);
  // Listeners hear of the overlay once it is on the stack, before its transition and before the
  // page's afterShow.
  nav.emit('onOverlayOpened');

  const transition = getTransition(widget);
  if (transition) nav.movement = openMoving(nav, page, widget, transition);
  else {
    widget.classList.add('show-overlay');
    finishOpening(nav, page);
  }
}

/** Takes an overlay off the stack whose page has thrown its element away, to show something else. */
function forgetOverlay(nav: NavigationState, page: PageObject): void {
  page.drawer?.release();
  page.drawer = null;
  removePage(nav, page);
  // Another overlay may be the one that moves; its lock must stay.
  if (nav.isTransitioning?.page === page) nav.isTransitioning = null;
}

async function openMoving(
  nav: NavigationState,
  page: PageObject,
  widget: HTMLElement,
  transition: Transition,
): Promise<void> {
  // The transition starts from the closed look only if the browser has seen it.
  widget.getBoundingClientRect();
  // The object itself marks this opening. The same page can be forgotten and shown again
  // meanwhile, which creates a new object, so comparing pages would let the old opening finish the
  // new one.
  const opening = nav.isTransitioning;
  if (!movements) await loadMovements();
  if (movements) await movements.moveIn(page, widget, transition);
  else widget.classList.add('show-overlay');
  if (nav.isTransitioning !== opening) return;
  widget.classList.add('after-show-overlay');
  finishOpening(nav, page);
}

function finishOpening(nav: NavigationState, page: PageObject): void {
  callPage(page, 'afterShow');
  adaptStatusBar(nav);
  // The lock opens only after afterShow, so an overlay that the page asks for directly within it
  // is dropped.
  nav.isTransitioning = null;
  // The time counts from the end of the transition; pageLoading uses it to recognise a repeated
  // request for this overlay.
  nav.newest = { page, since: performance.now() };
  focusPage(nav, page);
}

/** Closes the overlay and disposes its page. */
export function hideOverlay(nav: NavigationState, page?: PageObject | null, options: HideOptions = {}): void {
  if (!page || !nav.history.includes(page) || nav.isTransitioning) return;
  const widget = page.widget ?? page.getWidget?.();
  if (!widget) return;
  nav.isTransitioning = { method: 'hideOverlay', page };
  guardNewScreen();
  // The root carries no identifiers while the overlay moves out; finishClosing writes those of the
  // page that is then on top.
  removePageIdentifiers(nav);
  callPage(page, 'beforeClose');
  resetStatusBar(nav);
  blur();
  showUncoveredPage(nav);

  const transition = options.skipTransition ? undefined : getTransition(widget);
  // Closing doesn't wait for the movement code: if it isn't there yet, the overlay disappears at
  // once.
  if (transition && movements) {
    const closing = nav.isTransitioning;
    nav.movement = movements.moveOut(page, widget, transition).then(() => {
      if (nav.isTransitioning === closing) finishClosing(nav, page, widget);
    });
  } else finishClosing(nav, page, widget);
}

function finishClosing(nav: NavigationState, page: PageObject, widget: HTMLElement): void {
  page.drawer?.release();
  page.drawer = null;
  widget.classList.remove('overlay', 'show-overlay', 'after-show-overlay', 'overlay-hiding');
  widget.style.display = 'none';
  callPage(page, 'afterClose');
  disposePullToRefresh(page);
  callPage(page, 'dispose');
  nav.isTransitioning = null;
  // The lines below read the new top of the stack, so the page has to be off it first. If the
  // stack is then empty, no identifiers are written.
  removePage(nav, page);
  nameTopPage(nav);
  keepFocusOnTop(nav);
  const top = nav.history.at(-1);
  if (top) writePageIdentifiers(nav, top);
  showTopOverlayToAssistance(nav);
  returnFocus(page);
  nav.emit('onOverlayClosed');
}

/** Closes every overlay that can close itself, except those to keep. */
export function hideAllOverlays(
  nav: NavigationState,
  keep: PageObject | PageObject[] | null = [],
  options: HideOptions = {},
): void {
  // Accepts one page, a list or null; null becomes a list that matches no page.
  const kept = [keep].flat();
  const closing = getAllOverlays(nav).filter((page) => page._onClose && !kept.includes(page));
  // With "allExceptLast" and three overlays to close, the first two get the options and vanish at
  // once, and the last gets empty options and moves. It has to be the last, because its movement
  // would block the closing of the others.
  const animatesLast = options.skipTransition === 'allExceptLast';
  for (const page of closing) {
    page._onClose?.(null, animatesLast && page === closing.at(-1) ? {} : options);
  }
}
