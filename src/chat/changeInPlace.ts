/** Makes these the children of an element. Those that are in their place are not touched and keep focus and scrolling. */
export function arrangeChildren(parent: Element, children: Element[]): void {
  const wanted = new Set(children);
  for (const child of [...parent.children]) if (!wanted.has(child)) child.remove();
  let next = parent.firstElementChild;
  for (const child of children) {
    if (child === next) next = next.nextElementSibling;
    else parent.insertBefore(child, next);
  }
}

/** Changes a scrolling list and leaves what the reader sees of it where it is. */
export function keepPlace(scroller: HTMLElement, list: HTMLElement, change: () => void): void {
  const { top, bottom } = scroller.getBoundingClientRect();
  const seen = [...list.children]
    .map((element) => ({ element, place: element.getBoundingClientRect() }))
    .filter(({ place }) => place.bottom > top && place.top < bottom);
  change();
  const moves = seen
    .filter(({ element }) => element.isConnected)
    .map(({ element, place }) => element.getBoundingClientRect().top - place.top)
    .sort((first, second) => first - second);
  // One of them may have got another place in the list; the others tell how far the list has moved.
  scroller.scrollTop += moves[Math.floor(moves.length / 2)] ?? 0;
}

const looks = new WeakMap<Element, string>();

/** The element that is shown, if the new one would look the same: it has its focus and has loaded its picture. */
export function reuse(shown: HTMLElement | undefined, fresh: HTMLElement): HTMLElement {
  const look = fresh.outerHTML;
  if (shown && looks.get(shown) === look) return shown;
  looks.set(fresh, look);
  return fresh;
}
