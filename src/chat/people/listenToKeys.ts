/*
 * One capturing keydown listener on the picker asks `answer` whether a key was used, and stops the
 * event just in that case.
 */
import { vel } from '../../core/root/vel';

/** Lets arrows lead from a picker's field through its list and back. Escape first clears the field, then closes the picker. */
export function listenToKeys(
  picker: HTMLElement,
  field: HTMLInputElement,
  close: (event: Event) => void,
): void {
  const moveFocus = (from: EventTarget | null, steps: number) => {
    const stops = [field, ...picker.querySelectorAll<HTMLElement>('.contact')];
    const place = stops.indexOf(from as HTMLElement);
    // With two contacts, down from stop 2 looks for stop 3 and finds none, so the key passes on.
    // Without the check, an element outside the stops would give -1 + 1 = 0 and land in the field.
    const next = place < 0 ? undefined : stops[place + steps];
    next?.focus();
    return Boolean(next);
  };
  const answer = (event: KeyboardEvent): boolean => {
    const { key, target } = event;
    if (key === 'ArrowDown') return moveFocus(target, 1);
    if (key === 'ArrowUp') return moveFocus(target, -1);
    const isWritten = target === field && field.value;
    if (key !== 'Escape' || isWritten || vel.mobile) return false;
    close(event);
    return true;
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.isComposing || !answer(event)) return;
    event.preventDefault();
    event.stopPropagation();
  };
  picker.addEventListener('keydown', onKeyDown, true);
}
