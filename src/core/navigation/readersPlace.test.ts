/*
 * Checks that following a page notes its scroll position at once: with scrollY at 700 and no
 * scroll event, the place read back counts as one to return to.
 */
import { expect, test, vi } from 'vitest';
import { NavigationMgr } from './navigationMgr';
import { followReader, isReturning } from './readersPlace';
import { createTestPage } from './testPages';

test('people come back to their place also when they had scrolled before this code came', () => {
  const nav = new NavigationMgr();
  const widget = document.body.appendChild(document.createElement('main'));
  nav.page = Object.assign(createTestPage(nav, 'post'), { widget });
  vi.stubGlobal('scrollY', 700);
  followReader(nav, nav.page);
  expect(isReturning()).toBe(true);
});
