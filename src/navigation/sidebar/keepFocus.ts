/** Lets a list of menu entries be filled anew without throwing out who is in it by keyboard. */
export function keepFocus(list: Element, fill: () => void): void {
  const focused = list.contains(document.activeElement) ? (document.activeElement as HTMLElement) : null;
  fill();
  const { menuItemId } = focused?.dataset ?? {};
  if (!menuItemId) return;
  const entries = [...list.querySelectorAll<HTMLElement>('a.item')];
  entries.find(({ dataset }) => dataset.menuItemId === menuItemId)?.focus({ preventScroll: true });
}
