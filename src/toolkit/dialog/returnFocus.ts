import { findAgain } from '../../core/dom/findAgain';
import { findFocusable } from '../buttons/trapTabFocus';

/**
 * Gives the focus back to what had it before a dialog opened. What was saved there may have redrawn the page around it. An
 * entry of a menu that has closed leads to the menu's button, which stands before it.
 */
export function returnFocus(opener: HTMLElement): void {
  const target = findAgain(opener);
  const comesFirst = (other: HTMLElement) =>
    Boolean(target && other.compareDocumentPosition(target) & Node.DOCUMENT_POSITION_FOLLOWING);
  for (let place = target; place && place !== document.body; place = place.parentElement ?? undefined) {
    for (const element of [place, ...findFocusable(place).filter(comesFirst).reverse()]) {
      element.focus({ preventScroll: true });
      if (document.activeElement === element) return;
    }
  }
}
