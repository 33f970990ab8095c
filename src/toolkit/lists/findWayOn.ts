/**
 * Where the keyboard goes on once an entry of a list is gone: at the next one, else at the one before, else at the list
 * itself. To be asked while the entry is there; the answer moves the focus.
 */
export function findWayOn(
  entry: HTMLElement | null,
  entries: string,
  list: HTMLElement | null | undefined,
): () => void {
  const all = [...(list?.querySelectorAll<HTMLElement>(entries) ?? [])];
  const place = all.indexOf(entry as HTMLElement);
  const others = [...all.slice(place + 1), ...all.slice(0, Math.max(0, place)).reverse(), list];
  return () => {
    others.some((other) => {
      other?.focus();
      return other === document.activeElement;
    });
  };
}
