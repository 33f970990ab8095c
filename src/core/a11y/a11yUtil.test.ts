/*
 * Runs the accessibility helpers on a small page that is rebuilt before each test. The helpers
 * keep their mode and the selector to focus in one shared object, so the order of steps within a
 * test matters: each step relies on the state the previous one left.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { a11yUtil } from './a11yUtil';

beforeEach(() => {
  document.body.innerHTML =
    '<header></header><button id="a">A</button><div id="b"><i>x</i><button>B</button></div>';
});
afterEach(() => {
  a11yUtil.accessibilityModeEnabled = false;
  document.body.className = '';
});

test.each([
  [new MouseEvent('click'), true],
  [new KeyboardEvent('keydown', { key: 'Enter' }), true],
  [new KeyboardEvent('keyup', { key: ' ' }), true],
  [new KeyboardEvent('keydown', { key: 'a' }), false],
  [new MouseEvent('mousedown'), false],
])('tells what activates a control', (event, isTrigger) => {
  expect(a11yUtil.isTriggerEvent(event)).toBe(isTrigger);
});

test('notices who uses the keyboard, and moves the focus for them once a header says something', async () => {
  a11yUtil.setupGlobalListeners();
  const header = document.querySelector('header') as HTMLElement;
  document.body.dispatchEvent(new MouseEvent('pointerdown', { bubbles: true }));
  expect(document.body.className).toBe('using-mouse');
  // The pointer hasn't switched the accessibility mode on, so this call returns without watching
  // the header, and the title added next moves no focus.
  a11yUtil.focusHeader(header);
  header.innerHTML = '<h1>News</h1>';
  // Mutation observers report in a microtask, so one turn has to pass before the focus can be
  // judged.
  await Promise.resolve();
  expect(document.activeElement).toBe(document.body);

  document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }));
  expect(document.body.className).toBe('');
  // Emptied first, because a header that already has text would be focused at once and the
  // observer would go untested.
  header.replaceChildren();
  a11yUtil.focusHeader(header);
  header.innerHTML = '<h1>Chat</h1>';
  await Promise.resolve();
  expect(document.activeElement?.textContent).toBe('Chat');
});

test('focuses what a caller named before it rendered anew, once', () => {
  a11yUtil.focusElementSelector = '#a';
  // The selector "#a" matches nothing inside "b", so the call does nothing and keeps the selector
  // for the next one, which searches the whole document.
  a11yUtil.restoreFocusElement(document.getElementById('b') as HTMLElement);
  expect(document.activeElement).toBe(document.body);
  a11yUtil.restoreFocusElement();
  expect(document.activeElement?.id).toBe('a');
  a11yUtil.focusFirstDescendant(document.getElementById('b') as HTMLElement);
  // The selector was used up above and no trap has noted an earlier element, so the focus stays on
  // B.
  a11yUtil.restoreFocusElement();
  expect(document.activeElement?.textContent).toBe('B');
});
