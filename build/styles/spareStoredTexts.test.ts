/*
 * Runs selectors through spareStored and compares the result with the added condition shortened to
 * one sign; null marks a selector that must come back unchanged.
 */
import { expect, test } from 'vitest';
import { spareStored } from './spareStoredTexts';

/** Each "°" stands for what is added. */
test.each([
  ['.page', '.page°'],
  ['.page.overlay, .card > p.title', '.page.overlay°, .card° > p.title°'],
  ['.tooltip:hover::before', '.tooltip°:hover::before'],
  ['&.open .list-item_2', '&.open° .list-item_2°'],
  ['.card:has(> .image):not(.wide, [hidden])', '.card°:has(> .image°):not(.wide°, [hidden])'],
  ['h2, #menu[href$=".pdf"], [title=\'a "b.c"\'] *', null],
  ['12.5%', null],
  [String.raw`#a\.b .w-1\/2 .\31 0.größe`, String.raw`#a\.b .w-1\/2° .\31 0.größe°`],
])('%s', (selector, changed) => {
  // The attribute is written out, so another value of storedMark fails the rows that expect an
  // addition.
  expect(spareStored(selector).replaceAll(':where(:not([data-stored]))', '°')).toBe(changed ?? selector);
});
