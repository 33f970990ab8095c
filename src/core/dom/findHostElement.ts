/** An element of the host page itself. Stored content can hold elements with the same id, but never directly below the body. */
export function findHostElement(id: string): HTMLElement | null {
  return document.querySelector(`:is(head, body) > #${id}`);
}
