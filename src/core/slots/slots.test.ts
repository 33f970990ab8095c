/*
 * Loads the theme slot twice, as two bundles would, and checks that both copies meet in
 * `window.adapters`.
 */
import { expect, test, vi } from 'vitest';

test('bundles in one window share a slot, and each hears what another sets', async () => {
  const first = await import('./themeSlot');
  // Makes the next import evaluate the module again; otherwise both would be the same copy.
  vi.resetModules();
  const second = await import('./themeSlot');
  expect(second.defaultTheme).not.toBe(first.defaultTheme);

  const onChange = vi.fn();
  first.themeSlot.subscribe(onChange);
  second.setTheme({ ...second.getTheme(), bgColor: '#123456' });
  expect(first.getTheme().bgColor).toBe('#123456');
  expect(onChange).toHaveBeenCalledOnce();
});
