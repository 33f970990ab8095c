const focusable =
  ':is(a[href], button, input, select, textarea, iframe, video[controls], audio[controls], summary, [contenteditable], [tabindex]):not([tabindex="-1"], :disabled)';

/** What the Tab key reaches inside a container. */
export function findFocusable(container: HTMLElement): HTMLElement[] {
  const isVisible = (element: HTMLElement) => element.getClientRects().length > 0;
  return [...container.querySelectorAll<HTMLElement>(focusable)].filter(isVisible);
}

/** Keeps the Tab key inside a container: called with each key press, it leads from the last element to the first. */
export function trapTabFocus(
  container: HTMLElement,
  event: Pick<KeyboardEvent, 'key' | 'shiftKey' | 'preventDefault'>,
  find: (container: HTMLElement) => HTMLElement[] = findFocusable,
): void {
  if (event.key !== 'Tab') return;
  const elements = find(container);
  const [first, last] = [elements[0], elements.at(-1)];
  const [edge, target] = event.shiftKey ? [first, last] : [last, first];
  if (!edge || container.ownerDocument.activeElement !== edge) return;
  event.preventDefault();
  target?.focus();
}
