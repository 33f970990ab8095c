const steps: Record<string, number | undefined> = { ArrowDown: 1, ArrowUp: -1 };

/** Lets the arrow keys lead through the entries of a menu; from its button the way up leads to the last one. */
export function followArrowKeys(
  event: Pick<KeyboardEvent, 'key' | 'preventDefault'>,
  menu: Element | null,
): void {
  const step = steps[event.key];
  const entries = [...(menu?.querySelectorAll<HTMLElement>('a') ?? [])];
  if (!step || !entries.length) return;
  event.preventDefault();
  const position = entries.indexOf(document.activeElement as HTMLElement);
  const next = position < 0 && step < 0 ? -1 : (position + step) % entries.length;
  entries.at(next)?.focus();
}
