/*
 * Draws the widget with and without its address and flag: the markup shows in each case, the
 * script only with both.
 */
import { expect, test, vi } from 'vitest';
import { featureFlags } from '../../../core/environment/featureFlags';
import { ExternalScript } from './ExternalScript';

test.each([
  ['/counter.js', true, /^\/counter\.js\?v=\d+$/],
  ['/counter.js?site=1', true, /^\/counter\.js\?site=1&v=\d+$/],
  ['/counter.js', false, undefined],
  ['', true, undefined],
])('"%s" with the branch’s flag %s', async (source, hasFlag, address) => {
  vi.spyOn(featureFlags, 'has').mockReturnValue(hasFlag);
  const widget = await new ExternalScript({ 'script-src': source, innerHTML: '<b>12</b>' }).getWidget();
  expect(widget.textContent).toBe('12');
  const script = widget.querySelector('script')?.getAttribute('src') ?? undefined;
  // The number is the current time, so a pattern stands for it; an address with a query continues
  // with `&`.
  if (address) expect(script).toMatch(address);
  else expect(script).toBeUndefined();
  vi.restoreAllMocks();
});
