import { findAgain } from '../../core/dom/findAgain';

/** Lets a part of the sidebar be made anew without throwing out who is in it by keyboard. */
export function keepFocus(place: Element, fill: () => void): void {
  const focused = place.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;
  fill();
  if (focused && !focused.isConnected) findAgain(focused, place)?.focus({ preventScroll: true });
}
