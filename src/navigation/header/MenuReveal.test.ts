/*
 * Tests `MenuReveal` on real DOM elements: where the arrow keys lead from the button of an open
 * menu, and that closing the top layer closes the menu.
 */
import { expect, test } from 'vitest';
import { closeTopLayer } from '../../core/navigation/layers';
import { MenuReveal } from './MenuReveal';

test.each([
  ['ArrowDown', 'First'],
  ['ArrowUp', 'Last'],
])('%s leads from the button of an open menu to its entry "%s"', (key, entry) => {
  document.body.innerHTML =
    '<button></button><menu><a href="/1">First</a><a href="/2">Second</a><a href="/3">Last</a></menu>';
  const button = document.querySelector('button');
  new MenuReveal(document.querySelector('menu') as HTMLElement, button).open();
  // With the focus on the button, no entry is the current one, so down must give the first and up
  // the last.
  button?.focus();
  button?.dispatchEvent(new KeyboardEvent('keydown', { key }));
  expect(document.activeElement?.textContent).toBe(entry);
});

test('the way back closes an open menu', () => {
  const menu = document.createElement('menu');
  new MenuReveal(menu).open();
  expect(closeTopLayer()).toBe(true);
  // The class goes at once; only the `display` style waits for the closing time, so the test needs
  // no timers.
  expect(menu.classList.contains('open')).toBe(false);
});
