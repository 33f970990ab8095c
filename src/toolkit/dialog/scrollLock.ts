import { findHostElement } from '../../core/dom/findHostElement';

const lockedBody = ['width', 'height', 'overflow', 'position', 'transform'] as const;

let scrolledTo: { left: number; top: number } | undefined;

/** Fixes the page behind dialogs where it stands. */
export function lockBodyScroll(): void {
  if (scrolledTo) return;
  const { documentElement: root, body } = document;
  const scrollbarWidth = window.innerWidth - root.clientWidth;
  scrolledTo = { left: window.scrollX, top: window.scrollY };
  const wrapper = findHostElement('wrapper');
  if (wrapper) {
    // Only a positioned element can be moved; the phone layout fixes the wrapper and never scrolls the window.
    if (getComputedStyle(wrapper).position === 'static') wrapper.style.position = 'relative';
    wrapper.style.top = `${(root.clientTop || 0) - scrolledTo.top}px`;
  }
  Object.assign(body.style, {
    width: `calc(100vw - ${scrollbarWidth}px)`,
    // The body holds the dialogs, so it must be as high as the window, not as the page.
    height: '100%',
    overflow: 'hidden',
    position: 'fixed',
    transform: 'translateZ(0)',
  });
}

/** Releases the page and puts it back to where it was scrolled. */
export function unlockBodyScroll(): void {
  if (!scrolledTo) return;
  const wrapper = findHostElement('wrapper');
  wrapper?.style.removeProperty('position');
  wrapper?.style.removeProperty('top');
  for (const property of lockedBody) document.body.style.removeProperty(property);
  window.scrollTo({ ...scrolledTo, behavior: 'instant' });
  scrolledTo = undefined;
}
