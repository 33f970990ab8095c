/** Where a link or an entry of the menu leads. */
const getTarget = (element: HTMLElement) => element.dataset.menuItemId ?? element.getAttribute('href');

/**
 * The link or button itself while it is on the page, else the one in the place that was made anew for it. A link is known
 * by where it leads, for its text may have changed, as counts do; a button by its text, if no other has the same.
 */
export function findAgain(element: HTMLElement, place: ParentNode = document): HTMLElement | undefined {
  if (element.isConnected) return element;
  const target = getTarget(element);
  const others = [...place.querySelectorAll<HTMLElement>('a, button')].filter(
    (other) => getTarget(other) === target,
  );
  const [same, another] = others.filter(({ textContent }) => textContent === element.textContent);
  if (target) return same ?? others[0];
  return another ? undefined : same;
}
