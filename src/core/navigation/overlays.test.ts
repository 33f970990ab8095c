/*
 * Drives a NavigationMgr through opening, stacking and closing overlays and checks its history,
 * the page's attributes and classes, focus and address. The movement code is loaded once, and each
 * test starts with a manager that already shows the page "feed". Time is in the tests' hands: an
 * overlay with a transition class stays in motion until endTransition is called, and settle then
 * lets the promises that wait for it run on. Overlays with no such class, or with skip-transition,
 * finish within the call itself, so their tests can look at the result at once.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { a11yUtil } from '../a11y/a11yUtil';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { NavigationMgr } from './navigationMgr';
import { loadMovements } from './overlays';
import { createTestPage, settle } from './testPages';

let nav: NavigationMgr;
/** Ends the transition that runs, as the browser does. */
let endTransition = () => {};

/**
 * Builds an overlay page for the manager that nav holds at this moment, so a test that makes its
 * own manager must do so before it calls this. The widget is created here already, because its
 * getAnimations has to be replaced before the overlay starts to move.
 */
const add = (id: string, classes: string, members = {}) => {
  const page = createTestPage(nav, id, { classes, isOverlay: true, ...members });
  const widget = page.getWidget?.() as HTMLElement;
  widget.getAnimations = () => [
    {
      finished: new Promise<void>((resolve) => {
        // Only the latest animation asked for can be ended; an earlier one loses its resolver
        // here. Before the first one, the call does nothing.
        endTransition = resolve;
      }),
    } as unknown as Animation,
  ];
  return page;
};

// Without this, the first overlay would wait for the import while it opens, and a closing overlay
// would skip its transition, since hideOverlay doesn't load the code itself.
beforeAll(loadMovements);
beforeEach(async () => {
  document.body.innerHTML = '<div id="wrapper"></div>';
  // vel is shared by all tests, so the values that they change are set again before each one.
  vel.mobile = true;
  vel._dialogs = {};
  nav = new NavigationMgr();
  await nav.showPage(createTestPage(nav, 'feed'));
});

test('an overlay without a transition opens and closes at once', async () => {
  const opened = vi.fn();
  const closed = vi.fn();
  nav.on('onOverlayOpened', opened);
  nav.on('onOverlayClosed', closed);
  const page = add('post', 'slide-right skip-transition', { headerTitle: 'A post' });
  nav.showOverlay(page);
  // The second call finds the page on the stack with its widget still in the document and does
  // nothing: the history keeps two entries and each listener is called once.
  nav.showOverlay(page);
  expect(nav.history.map(({ id }) => id)).toEqual(['feed', 'post']);
  expect(page.widget?.getAttribute('aria-label')).toBe('A post');
  expect(document.documentElement.dataset.currentPageType).toBe('post');
  nav.hideTopMostOverlay();
  // skip-transition wins over slide-right, so the page has gone through all its steps without any
  // waiting.
  expect(page.steps).toEqual(['afterShow', 'afterClose', 'dispose']);
  expect(document.documentElement.dataset.currentPageType).toBe('feed');
  await settle(0);
  expect([opened, closed].map((listener) => listener.mock.calls.length)).toEqual([1, 1]);
});

test('while an overlay moves, others neither open nor close; the end of its children’s transitions does not count', async () => {
  const first = add('first', 'slide-bottom');
  nav.showOverlay(first);
  first.widget
    ?.appendChild(document.createElement('p'))
    .dispatchEvent(new Event('transitionend', { bubbles: true }));
  // Both calls come while isTransitioning is set. They are dropped, not queued, so "second"
  // doesn't turn up later either.
  nav.showOverlay(add('second', 'slide-bottom'));
  nav.hideOverlay(first);
  await settle(0);
  expect(nav.isTransitioning).toEqual({ method: 'showOverlay', page: first });
  expect(nav.getAllOverlays()).toEqual([first]);
});

test.each(['slide-right', 'slide-bottom', 'scale'])(
  'the "%s" transition ends also when the browser never says so, and the overlay closes although its page fails',
  async (transition) => {
    // No test step calls endTransition here, so the animation's promise stays open and only the
    // passing of 1000 ms can end each movement.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const page = add('post', transition, {
      afterClose: () => {
        throw new Error('broken');
      },
    });
    nav.showOverlay(page);
    await vi.advanceTimersByTimeAsync(1000);
    expect(page.widget?.classList).toContain('after-show-overlay');
    nav.hideOverlay(page);
    expect(nav.isTransitioning?.method).toBe('hideOverlay');
    await vi.advanceTimersByTimeAsync(1000);
    // The last step is "dispose" although afterClose threw before it: a failing page neither keeps
    // its overlay on the stack nor leaves isTransitioning set.
    expect([nav.isTransitioning, nav.getAllOverlays(), page.steps.at(-1)]).toEqual([null, [], 'dispose']);
    vi.useRealTimers();
    vi.restoreAllMocks();
  },
);

test('a page that builds itself anew for something else opens again, also while it still moves', async () => {
  const page = add('likes', 'slide-bottom');
  nav.showOverlay(page);
  // The page gives up its element in the middle of the opening. The next showOverlay must take it
  // for a new opening, not for a repeated call.
  page.dispose?.();
  nav.showOverlay(page);
  expect(page.widget?.isConnected).toBe(true);
  endTransition();
  await settle(0);
  expect([nav.isTransitioning, nav.getAllOverlays()]).toEqual([null, [page]]);
  // There is one afterShow for two calls of showOverlay, because the opening that was given up
  // never reports its end.
  expect(page.steps).toEqual(['dispose', 'afterShow']);
});

test('a new page closes the overlays, only the topmost with its transition, and the dialogs', async () => {
  const cancel = vi.fn();
  // The stub holds just what this test needs of a dialog: a cancel that can be counted.
  vel._dialogs = { question: { cancel, options: {} } as never };
  const overlays = [
    add('one', 'slide-bottom'),
    add('fixed', '', { _onClose: undefined }),
    add('two', 'slide-bottom'),
  ];
  // Each overlay has to come to rest before the next is shown, otherwise showOverlay would ignore
  // the next one.
  for (const page of overlays) {
    nav.showOverlay(page);
    endTransition();
    await settle(0);
  }
  await nav.showPage(createTestPage(nav, 'profile'));
  expect(cancel).toHaveBeenCalledTimes(1);
  // "one" has closed at once, "two" is still moving out and so still on the stack, and "fixed"
  // stays because it has no _onClose. After endTransition only "two" drops out.
  expect(nav.history.map(({ id }) => id)).toEqual(['fixed', 'two', 'profile']);
  endTransition();
  await settle(0);
  expect(nav.history.map(({ id }) => id)).toEqual(['fixed', 'profile']);
});

test('a new page also closes an overlay that is still opening', async () => {
  const post = add('post', 'slide-bottom');
  nav.showOverlay(post);
  // The promise must not be awaited yet: showPage waits for the opening to end, which happens only
  // with the endTransition below. The second endTransition then ends the closing of the same
  // overlay.
  const shown = nav.showPage(createTestPage(nav, 'profile'));
  endTransition();
  await shown;
  endTransition();
  await settle(0);
  expect(nav.history.map(({ id }) => id)).toEqual(['profile']);
});

test('overlays that opened before the first page stay above it, in their order', async () => {
  nav = new NavigationMgr();
  nav.showOverlay(add('one', ''));
  nav.showOverlay(add('two', ''));
  await nav.showPage(createTestPage(nav, 'feed'));
  // The first page goes below the overlays that are there already, whereas a later page such as
  // "profile" above comes after those that remain.
  expect(nav.history.map(({ id }) => id)).toEqual(['feed', 'one', 'two']);
  expect(document.documentElement.dataset.currentPageType).toBe('two');
  // Both pages are on the stack; the answer is the one nearer to the top.
  expect(nav.isPageShown(['feed', 'one'])).toHaveProperty('id', 'one');
});

test('the current page shown again keeps its widget and its place', async () => {
  const { page } = nav;
  await nav.showPage(page);
  // Showing the page again must neither add a second entry nor take its widget away as that of a
  // page being left.
  expect(nav.history).toEqual([page]);
  expect(page?.widget?.parentElement?.id).toBe('wrapper');
});

test('the look of a page ends with it', async () => {
  nav.togglePageSpecificStates({ config: { wideMode: true, showPageBackground: false } });
  expect(document.documentElement.className).toContain('wide-mode without-page-background');
  await nav.showPage(createTestPage(nav, 'profile'));
  // The shorter text also matches "without-page-background", so no class with this ending may
  // remain.
  expect(document.documentElement.className).not.toContain('page-background');
  expect(document.documentElement.className).not.toContain('wide-mode');
});

test('an overlay over the bare sign-in page lends the phone’s status bar the branch’s style', async () => {
  const styles: string[] = [];
  const statusBar = {
    getBranchStatusBarStyle: () => 'light_content',
    setStatusBarStyle: (style: string) => styles.push(style),
    resetStatusBarStyle: () => styles.push('as before'),
  };
  // The stub writes every call into one list, which shows the order as well: one style set on
  // opening, one reset on closing.
  zarn.setModule('vel.util.ui', statusBar as never);
  vel.native = 'ios';
  await nav.showPage(createTestPage(nav, 'login'));
  nav.showOverlay(add('terms', ''));
  nav.hideTopMostOverlay();
  await settle(0);
  expect(styles).toEqual(['light_content', 'as before']);
  // Later tests share vel and would otherwise run as if inside the iOS client.
  vel.native = false;
});

test('keyboard and screen reader find the topmost overlay alone, and the opener when it has closed', () => {
  a11yUtil.accessibilityModeEnabled = true;
  const opener = document.createElement('button');
  nav.page?.widget?.append(opener);
  // The opener must have the focus before the first overlay opens, since that is the element to
  // which the focus has to return.
  opener.focus();
  const overlays = ['one', 'two', 'three'].map((id) => add(id, ''));
  for (const page of overlays) nav.showOverlay(page);
  const hidden = () => [nav.pageContainer, ...overlays.map(({ widget }) => widget)].map(isHidden).join(' ');
  expect(document.activeElement).toBe(overlays[2].widget);
  // In the order page container, one, two, three: the topmost is open to everybody, the one right
  // below it is hidden from screen readers only, and the one below that from everybody.
  expect(hidden()).toBe('aria aria,gone aria -');
  for (const _ of overlays) nav.hideTopMostOverlay();
  // Only the page container's state counts here; the closed overlays may be hidden in whatever
  // way.
  expect(hidden()).toMatch(/^- /);
  expect(document.activeElement).toBe(opener);
  a11yUtil.accessibilityModeEnabled = false;
});

/** Whether the element is hidden from screen readers, or from everybody. */
function isHidden(element?: HTMLElement | null): string {
  // A missing element gives "-", the same as a visible one. An element hidden in both ways gives
  // "aria,gone".
  const ways = [element?.getAttribute('aria-hidden') && 'aria', element?.hasAttribute('hidden') && 'gone'];
  return ways.filter(Boolean).join() || '-';
}

test('the current path is that of the page on top, also when another comes below it', async () => {
  // The address has to be set before init, which starts the navigation from it.
  window.history.replaceState(null, '', '/post');
  nav = new NavigationMgr();
  const pages = {
    post: add('post', 'slide-right skip-transition'),
    home: createTestPage(nav, 'home'),
  };
  // The routes get the path without its leading slash, hence the keys "post" and "home". The last
  // callback asks for the home page once the start is over, so that page arrives below an overlay
  // that is already open.
  await nav.init(
    null,
    (path, load) => load(pages[path as keyof typeof pages]),
    () => nav.goTo('/home'),
  );
  await settle();
  expect([nav.page?.id, nav.getCurrentURL()]).toEqual(['home', 'post']);
  nav.hideTopMostOverlay();
  expect(nav.getCurrentURL()).toBe('home');
});

test('an overlay that is asked for again opens above itself, but not just after it has come', async () => {
  window.history.replaceState(null, '', '/home');
  nav = new NavigationMgr();
  // Each visit to the post gets a page object of its own; one shared object would be ignored as
  // already on the stack.
  const open = (id: string) =>
    id === 'home' ? createTestPage(nav, id) : add(id, 'slide-right skip-transition');
  await nav.init(
    null,
    (path, load) => load(open(path)),
    () => {},
  );
  const now = vi.spyOn(performance, 'now').mockReturnValue(1000);
  // The second visit comes 500 ms after the same overlay, within the 1000 ms limit, and is
  // dropped. The third has another hash and opens at once. The fourth equals the third but comes
  // 1500 ms later, so it opens.
  const visits = [
    { time: 1000, path: '/post', depth: 2 },
    { time: 1500, path: '/post', depth: 2 },
    // A link on the page leads to another part of it.
    { time: 1500, path: '/post#soups', depth: 3 },
    { time: 3000, path: '/post#soups', depth: 4 },
  ];
  for (const { time, path, depth } of visits) {
    now.mockReturnValue(time);
    nav.goTo(path);
    await settle(0);
    expect(nav.history).toHaveLength(depth);
  }
  now.mockRestore();
});

test('a dropped query parameter stays away when an overlay above its page closes', async () => {
  window.history.replaceState(null, '', '/home');
  nav = new NavigationMgr();
  const post = add('post', 'slide-right skip-transition');
  const pages = { home: createTestPage(nav, 'home'), post };
  await nav.init(
    null,
    (path, load, data) => load(pages[path as keyof typeof pages], data),
    () => {},
  );
  nav.goTo('/home?search=x&page=2');
  await settle(0);
  // The parameter is dropped while the home page is on top. Closing the post later has to bring
  // back "?page=2", not the search with which the page was first opened.
  nav.removeURLParameter('search');
  nav.goTo('/post');
  await settle(0);
  nav.hideTopMostOverlay();
  expect([nav.getCurrentURL(), nav._currentData?.search]).toEqual(['home', '?page=2']);
});
