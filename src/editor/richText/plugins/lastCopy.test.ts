/*
 * Checks that the remembered copy is recognised despite what clipboards wrap around it, and that
 * altered, extended or older texts are not.
 */
import { expect, test } from 'vitest';
import { isLastCopy, rememberCopy } from './lastCopy';

test('a text is the editor’s own in the form in which clipboards give it back, and no other one is', () => {
  const copied = '<!-- mark --><p>One</p>\n<p>Two</p>';
  const onWindows = `<html><body>\r\n<!--StartFragment-->${copied.replace('\n', '\r\n')}<!--EndFragment-->\r\n</body></html>`;
  // Has to come before the first rememberCopy, since what is remembered lasts from one call to the
  // next.
  expect(isLastCopy('')).toBe(false);
  rememberCopy(copied);
  for (const pasted of [copied, `<meta charset="utf-8">${copied}`, onWindows])
    expect(isLastCopy(pasted)).toBe(true);
  for (const pasted of [
    '',
    `${copied}<p>Three</p>`,
    copied.replace('One', 'Eno'),
    `<!--><p>Foreign</p>${copied}`,
  ])
    expect(isLastCopy(pasted)).toBe(false);
  rememberCopy('<p>Three</p>');
  expect(isLastCopy(copied)).toBe(false);
});
