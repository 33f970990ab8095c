/*
 * Checks how a start recovers when the path in the address brings no page, and what the router
 * receives when navigation runs in memory. One table of failures serves two tests: in the first
 * only the home page loads, in the second nothing does. The controller is built anew before each
 * test, so its page stack begins empty, as the rescue requires.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { NavigationMgr } from './navigationMgr';
import type { LoadPage } from './PageObject';
import { StopNavigationError } from './PageObject';
import { createTestPage, settle } from './testPages';

const showError = vi.fn();
const started = vi.fn();
let nav: NavigationMgr;

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vel.mobile = true;
  vel.getHomeLink = () => '/home';
  zarn.setModule('ErrorPage', { id: 'error', show: showError } as never);
  window.history.replaceState(null, '', '/content/a?x=1#b');
  nav = new NavigationMgr();
});

/**
 * Rejects only when called; a promise rejected while the table is built would have no handler yet.
 */
const failing = (error: Error) => () => Promise.reject(error);

/** Ways in which a path brings no page. */
const failures: [string, (load: LoadPage) => unknown][] = [
  ['its code does not load', failing(new Error('offline'))],
  ['it opens only a dialog', () => {}],
  [
    'its page stops the navigation',
    (load) => load(createTestPage(nav, 'a', { beforeShow: failing(new StopNavigationError()) })),
  ],
  ['its page fails', (load) => load(createTestPage(nav, 'a', { show: failing(new Error('broken')) }))],
];

test.each(failures)('when %s, the start shows the home page', async (_name, fail) => {
  const home = createTestPage(nav, 'home');
  await nav
    .init(null, (path, load) => (path === 'home' ? void load(home) : fail(load)), started)
    .catch(() => {});
  await settle();
  expect(nav.page).toBe(home);
  expect(started).toHaveBeenCalledTimes(1);
  expect(showError).not.toHaveBeenCalled();
});

test.each(failures)(
  'when %s and it is the home page, the start shows the error page',
  async (_name, fail) => {
    // The router fails for home too: content/a fails, the rescue tries home, and that failure
    // leads to the error page.
    await nav.init(null, (_path, load) => fail(load), started).catch(() => {});
    await settle();
    expect(showError).toHaveBeenCalledTimes(1);
    // The callback is cleared before it runs, so a second failure can't repeat it.
    expect(started).toHaveBeenCalledTimes(1);
  },
);

test('in memory, the address shows only the root and pages get their query with the data', async () => {
  const load = vi.fn();
  await nav.init(null, (path, _load, data) => load(path, data), started).catch(() => {});
  expect(load).toHaveBeenNthCalledWith(1, 'content/a', { search: '?x=1', hash: '#b' });
  nav.goTo('/content/news/5/?filter=new#comments', { forceOverlay: true });
  // Here search comes without its question mark, unlike at the start, and the path loses its outer
  // slashes.
  expect(load).toHaveBeenLastCalledWith('content/news/5', {
    forceOverlay: true,
    search: 'filter=new',
    hash: '#comments',
  });
  expect(window.location.pathname + window.location.search).toBe('/');
});
