/*
 * Checks how a routed page decides whether it is an overlay, refuses an address already on top,
 * and manages its CSS classes. The tests call beforeShow themselves, because that step loads the
 * menu entry and settles isOverlay before anything is rendered. Menu entries come from the shared
 * store, since the request for one is made to fail.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { type NavigationData, StopNavigationError } from '../../core/navigation/PageObject';
import type { MenuNode } from '../../core/records/menu';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { AppStore } from '../../core/store/AppStore';
import { cacheAll, flush } from '../../core/store/menuSlice';
import { RoutedPage } from './RoutedPage';

beforeEach(() => {
  vel.mobile = true;
  vi.spyOn(authMgr, 'getBranch').mockReturnValue({ id: 'branch', slug: 'kesmo' });
  vi.spyOn(menuApi, 'getMenuItem').mockRejectedValue(new Error('offline'));
});
// History and store outlive a test; a page or entry left there would change what the next one
// finds.
afterEach(() => {
  navigationMgr.history = [];
  AppStore.dispatch(flush());
  vi.restoreAllMocks();
});

async function isOverlay(data: NavigationData, node?: Partial<MenuNode>): Promise<boolean> {
  if (node) AppStore.dispatch(cacheAll([{ id: 'm', ...node }]));
  const page = new RoutedPage('/content/page/m', data);
  await page.beforeShow(data);
  return page.isOverlay;
}

// The columns are name, expected result, navigation data, menu entry and layout, which is mobile
// unless given. A parentID of 'branch' equals the mocked branch's id and means the top level;
// 'folder' does not.
test.each<[string, boolean, NavigationData, Partial<MenuNode>?, boolean?]>([
  ['an entry at the top of the menu', false, { menuItemID: 'm' }, { parentID: 'branch' }],
  ['an entry in a folder', true, { menuItemID: 'm' }, { parentID: 'folder' }],
  ['an entry in a folder, on desktop', false, { menuItemID: 'm' }, { parentID: 'folder' }, false],
  ['an entry that can’t be loaded', false, { menuItemID: 'm' }],
  ['what is to be an overlay', true, { forceOverlay: true }],
])('%s opens as an overlay: %s', async (_, expected, data, node, isMobile = true) => {
  vel.mobile = isMobile;
  expect(await isOverlay(data, node)).toBe(expected);
});

test('on phones, the address on top doesn’t open a second time', async () => {
  const data = { url: '/content/news/1' };
  const first = new RoutedPage(data.url, data);
  await first.beforeShow(data);
  navigationMgr.pushToHistory(first);
  await expect(new RoutedPage(data.url, data).beforeShow(data)).rejects.toThrow(StopNavigationError);
  // A different address must pass: a rejection here would fail the test.
  await new RoutedPage('/content/news/2', {}).beforeShow({ url: '/content/news/2' });
});

test('a view changes its own classes, not those of the navigation', async () => {
  const page = new RoutedPage('/somewhere', { forceOverlay: true });
  await page.beforeShow();
  const classes = () => page.getWidget()?.className;
  expect(classes()).toBe('page slide-bottom notFound');
  page.getWidget()?.classList.add('overlay', 'show-overlay', 'without-page-background');
  // The new list goes on top of the one with 'notFound', and only the top list shows. Giving it
  // back uncovers 'notFound' again, while the navigation's classes are read from the element and
  // kept.
  const giveBack = page.setClassName(['feed']);
  expect(classes()).toBe('page overlay show-overlay without-page-background slide-bottom feed');
  giveBack();
  expect(classes()).toMatch(/ notFound$/);
});
