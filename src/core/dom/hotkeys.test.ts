/*
 * Presses keys in a textarea and lets them bubble to the form, where two shortcuts listen side by
 * side. The call counts show which presses matched.
 */
import { expect, test, vi } from 'vitest';
import { hotkeys } from './hotkeys';

test('runs a shortcut for exactly its keys, from inside text fields, until it is removed', () => {
  document.body.innerHTML = '<form><textarea></textarea></form>';
  const form = document.querySelector('form') as HTMLElement;
  const press = (key: string, modifiers: KeyboardEventInit = {}) =>
    form
      .querySelector('textarea')
      ?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, ...modifiers }));
  const send = vi.fn();
  const close = vi.fn();
  const binding = hotkeys.add('ctrl+enter', send, { element: form });
  hotkeys.add('esc', close, { element: form });
  // Neither this press, which lacks Ctrl, nor the next, made during composition, may send.
  press('Enter');
  press('Enter', { ctrlKey: true, isComposing: true });
  press('Enter', { ctrlKey: true });
  // The browser's name for the key is "Escape"; the shortcut's "esc" is translated to it, and case
  // is ignored.
  press('Escape');
  expect(send).toHaveBeenCalledTimes(1);
  expect(close).toHaveBeenCalledTimes(1);
  hotkeys.remove(binding);
  press('Enter', { ctrlKey: true });
  expect(send).toHaveBeenCalledTimes(1);
});
