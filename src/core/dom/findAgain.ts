/** What stays the same of a link or button that is made anew. */
const identify = (element: HTMLElement) =>
  element.dataset.menuItemId ?? `${element.getAttribute('href')} ${element.textContent}`;

/** The link or button itself while it is on the page, else the only one in the place that looks like it. */
export function findAgain(element: HTMLElement, place: ParentNode = document): HTMLElement | undefined {
  if (element.isConnected) return element;
  const [same, another] = [...place.querySelectorAll<HTMLElement>('a, button')].filter(
    (other) => identify(other) === identify(element),
  );
  return another ? undefined : same;
}
