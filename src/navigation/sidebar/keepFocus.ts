/** What stays the same of a link or button that is made anew. */
const identify = (element: HTMLElement) =>
  element.dataset.menuItemId ?? element.getAttribute('href') ?? element.textContent;

/** Lets a part of the sidebar be made anew without throwing out who is in it by keyboard. */
export function keepFocus(place: Element, fill: () => void): void {
  const focused = place.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;
  fill();
  if (!focused || focused.isConnected) return;
  const same = [...place.querySelectorAll<HTMLElement>('a, button')].find(
    (element) => identify(element) === identify(focused),
  );
  same?.focus({ preventScroll: true });
}
