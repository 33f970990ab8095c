import { findAgain } from '../../core/dom/findAgain';
import { findFocusable } from '../buttons/trapTabFocus';

/** Once a frame has lost the focus, it no longer knows which text in it was written in, and keys would do nothing. */
function focusTextIn(frame: HTMLIFrameElement): void {
  const caret = frame.contentDocument?.getSelection()?.anchorNode;
  const place = caret?.nodeType === Node.ELEMENT_NODE ? (caret as Element) : caret?.parentElement;
  place?.closest<HTMLElement>('[contenteditable="true"]')?.focus({ preventScroll: true });
}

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
      if (document.activeElement !== element) continue;
      if (element instanceof HTMLIFrameElement) focusTextIn(element);
      return;
    }
  }
}
