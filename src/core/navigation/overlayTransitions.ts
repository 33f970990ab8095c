import { transitionEnd } from '../dom/transitionEnd';
import { vel } from '../root/vel';
import type { Transition } from './overlays';
import type { PageObject } from './PageObject';
import { SwipeDrawer } from './SwipeDrawer';

/** Moves the overlay into the screen. */
export async function moveIn(page: PageObject, widget: HTMLElement, transition: Transition): Promise<void> {
  widget.classList.add('show-overlay');
  if (transition !== 'slide-right') return transitionEnd(widget);
  page.drawer ??= createDrawer(page, widget);
  await page.drawer.open();
  if (vel.touch) page.drawer.enable();
}

/** Moves the overlay out of the screen; a finger may have begun that already. */
export async function moveOut(page: PageObject, widget: HTMLElement, transition: Transition): Promise<void> {
  if (vel.platform === 'android') widget.classList.add('overlay-hiding');
  widget.classList.remove('show-overlay');
  if (transition === 'slide-right') await page.drawer?.close();
  else await transitionEnd(widget);
}

/** The drawer with which a finger slides the open overlay back to the right. */
function createDrawer(page: PageObject, widget: HTMLElement): SwipeDrawer {
  const drawer = new SwipeDrawer({
    element: widget,
    dragElement: page.content,
    closedAt: () => document.documentElement.clientWidth,
    openAt: () => 0,
  });
  drawer.on('end', () => {
    if (drawer.state === 'open') return;
    page._onClose?.();
    // The page may first ask a question, or stay.
    if (widget.classList.contains('show-overlay')) void drawer.open();
  });
  return drawer;
}
