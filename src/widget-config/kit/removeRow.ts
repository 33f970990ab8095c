import { flushSync } from 'react-dom';
import { guardNewScreen } from '../../core/dom/doubleClicks';

/**
 * Removes the row of a list whose last button was pressed. The button would take the focus of the keyboard along, so that
 * of the next row gets it, or, after the last one, the control beside the list.
 */
export function removeRow(button: HTMLElement, remove: () => void): void {
  const [list, row] = [button.closest('ul'), button.closest('li')];
  const index = [...(list?.children ?? [])].indexOf(row as HTMLElement);
  flushSync(remove);
  // The next row comes under the pointer.
  guardNewScreen();
  const next = list?.children[Math.min(index, list.children.length - 1)];
  const control =
    [...(next?.querySelectorAll('button') ?? [])].at(-1) ??
    list?.parentElement?.querySelector<HTMLElement>('input:not([type="file"]), button, [role="button"]');
  control?.focus();
}
