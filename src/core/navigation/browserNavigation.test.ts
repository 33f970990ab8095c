/*
 * Drives one NavigationMgr through the window's own history and checks address, current path and
 * page after links, steps back and forward, dialogs and menu changes. A small router stands
 * between them: it records what it was asked for and loads test pages by the first segment of the
 * path. The controller, the history and the dialog registry are shared by all tests, so beforeEach
 * opens /home again and empties the records. Navigation goes on in timers, which is why each
 * action is followed by settle before anything is checked.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { zarn } from '../registry/zarn';
import { menuApi } from '../requests/clients/MenuApi';
import { HttpStatusError } from '../requests/errors';
import { type OpenDialog, vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { restartClient } from '../session/keepOverRestart';
import { sessionEvents } from '../session/sessionEvents';
import { markAddress } from './browserHistory';
import { addDialog, addPanel } from './layers';
import { NavigationMgr } from './navigationMgr';
import type { NavigationData, PageObject, Router } from './PageObject';
import { createTestPage, settle } from './testPages';

/** Answers of the question for unsaved changes, as the last dialog took them. */
let answer: { discard: () => void; keep: () => void } | undefined;
/**
 * Pages by the first segment of their path. A test may put one here before it is opened, to give
 * it a failing or slow hook.
 */
let pages: Record<string, PageObject & { steps: string[] }> = {};
const routes: [string, NavigationData | null | undefined][] = [];
const started = vi.fn();
const queries: string[] = [];
const nav = new NavigationMgr();

const router: Router = (path, load, data) => {
  routes.push([path, data]);
  const id = path.split('/')[0];
  // Neither loads a page nor calls stayHere, as for a path that is shown as a dialog.
  if (id === 'settings') return;
  if (id === 'colleagues') return nav.stayHere();
  // An existing page is reused, so a step back to /a meets the same object with its list of steps
  // so far.
  pages[id] ??= createTestPage(nav, id, { title: id });
  void load(pages[id], data, `/${path}`);
};

/**
 * goTo returns before the page is there: followAddress alone waits 10 ms before it calls the
 * router.
 */
const open = async (url: string, data?: NavigationData) => {
  nav.goTo(url, data);
  await settle();
};
/** The address, the path that the controller calls the current one, and the page. */
const shown = () => [window.location.pathname, nav.getCurrentURL(), nav.page?.id];
const step = async (direction: 'back' | 'forward') => {
  window.history[direction]();
  await settle();
};

beforeAll(async () => {
  // Takes the place of the real dialog that confirmChangeDiscard loads, and keeps its two
  // callbacks so that a test can give the answer itself.
  class Dialog {
    constructor(_options: object, discard: () => void, keep: () => void) {
      answer = { discard, keep };
    }
  }
  zarn.setModule('vel.ui.widget.Dialog', Dialog as never);
  vel.getHomeLink = () => '/home';
  // Has to precede init, which starts from the address it finds: here a page with the image
  // viewer's marker and a query.
  window.history.replaceState(null, '', '/start/photo-view?x=1');
  nav.on('queryupdate', (query) => queries.push(query));
  await nav.init(null, router, started);
  await settle();
});

beforeEach(async () => {
  answer = undefined;
  vel._dialogs = {};
  await open('/home', { ignoreHasChanged: true });
  // Drops pages with altered hooks, such as a hasChanged that returns true. The records are
  // emptied after /home has opened, so routes[0] is the test's own first navigation.
  pages = { home: pages.home };
  routes.length = 0;
  queries.length = 0;
});

test('a deep address opens its page, without the marks of what lay over it', async () => {
  expect(pages.home.steps).toContain('show');
  expect(started).toHaveBeenCalledTimes(1);
  // Goes from the /home of beforeEach to the entry of the first address, which has lost its marker
  // but kept its query.
  await step('back');
  expect(window.location.href).toMatch(/\/start\?x=1$/);
});

test('back and forward show the pages with their data, callbacks only while they are new', async () => {
  const callback = () => {};
  await open('/a', { postID: '7', callback });
  expect(routes[0]).toEqual(['a', { postID: '7', callback }]);
  await open('/b#part');
  expect(routes[1]).toEqual(['b', { hash: '#part' }]);
  expect(nav.history).toEqual([pages.b]);
  expect(pages.a.steps).toContain('dispose');
  await step('back');
  // A function can't be cloned, so the entry was stored without it. At first the callback came
  // from the data kept in memory for the newest entry; after /b became the newest, only postID is
  // left to read.
  expect(routes[2]).toEqual(['a', { postID: '7' }]);
  await step('forward');
  expect(nav.page?.id).toBe('b');
  expect(document.title).toContain('b - ');
});

test('a link that is followed twice in a row needs one step back', async () => {
  // Not awaited, so the second call comes while the first navigation is still under way, and the
  // third once the page is shown.
  nav.goTo('/a?x=1');
  await open('/a?x=1');
  await open('/a?x=1');
  expect(pages.a.steps).toContain('show');
  await step('back');
  expect(shown()).toEqual(['/home', 'home', 'home']);
});

test('where something opens over the page, that one keeps its address, and a step back leaves it', async () => {
  await open('/a');
  // The second round shows that the same link works again after stayHere. The single step back
  // afterwards proves that neither round left an entry behind.
  for (let times = 0; times < 2; times++) {
    await open('/colleagues/7');
    expect(shown()).toEqual(['/a', 'a', 'a']);
  }
  await step('back');
  expect(shown()).toEqual(['/home', 'home', 'home']);
});

test('unsaved changes hold the page until the user gives them up', async () => {
  await open('/a');
  pages.a.hasChanged = () => true;
  const { length } = window.history;

  await open('/b');
  // The question appears 50 ms after it is asked for, and its answer takes effect 50 ms or more
  // after it is given, hence the longer waits around both.
  await settle(100);
  expect(nav.page?.id).toBe('a');
  answer?.keep();
  await settle(100);
  expect(shown()).toEqual(['/a', 'a', 'a']);

  // Here the browser has moved before anyone can be asked, so keeping the page must also bring its
  // address back, without lengthening the history.
  await step('back');
  await settle(100);
  answer?.keep();
  await settle(100);
  expect(shown()).toEqual(['/a', 'a', 'a']);
  expect(window.history.length).toBe(length);

  await open('/b');
  await settle(100);
  answer?.discard();
  await settle(100);
  expect([window.location.pathname, nav.page?.id]).toEqual(['/b', 'b']);
});

test('a page that failed to come can be asked for again', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  pages.a = createTestPage(nav, 'a');
  const showIt = pages.a.show;
  // Fails once and puts the real show back, so the second attempt succeeds.
  pages.a.show = () => {
    pages.a.show = showIt;
    throw new Error('offline');
  };
  await open('/a');
  expect(shown()).toEqual(['/a', 'home', 'home']);
  await open('/a');
  expect(shown()).toEqual(['/a', 'a', 'a']);
  await open('/a');
  // The second link was routed although the address was the same, because the failed attempt was
  // still pending. The third was not, as the page was shown by then.
  expect(routes).toHaveLength(2);
});

test('the page that was chosen last wins over a slow earlier one', async () => {
  let prepared = () => {};
  pages.slow = createTestPage(nav, 'slow', {
    beforeShow: () =>
      new Promise<void>((resolve) => {
        prepared = resolve;
      }),
  });
  await open('/slow');
  await open('/b');
  // Lets the superseded page go on only after /b is shown. Its one step is dispose, so it never
  // reached the screen.
  prepared();
  await settle();
  expect(pages.slow.steps).toEqual(['dispose']);
  expect([window.location.pathname, nav.page?.id]).toEqual(['/b', 'b']);
});

test('a step back that only leaves a dialog cancels it and loads nothing', async () => {
  const cancel = vi.fn(() => {
    vel._dialogs = {};
  });
  const dialog = { cancel, options: {} } as unknown as OpenDialog;
  vel._dialogs = { first: dialog };
  await open('/home/confirm-dialog');
  await step('back');
  expect(cancel).toHaveBeenCalledTimes(1);
  expect(routes).toEqual([]);

  // A dialog without an entry of its own stays while anchors in it are followed.
  vel._dialogs = { second: dialog };
  // The anchor's entry has no dialog marker in its path, so stepping back from it doesn't count as
  // leaving a dialog.
  window.location.hash = 'terms';
  await settle();
  await step('back');
  expect(cancel).toHaveBeenCalledTimes(1);

  vel._dialogs = {};
  await step('forward');
  expect(window.location.pathname).toBe('/home');
});

test('while the browser steps back from a closed dialog, others can close and open, and pages, too', async () => {
  const cancel = vi.fn();
  const openDialog = () => addDialog({ cancel, options: { type: 'confirm' } } as unknown as OpenDialog);
  /** Closes dialogs and returns when the browser has been sent back, but hasn't arrived. */
  const close = async (...dialogs: (() => void)[]) => {
    for (const end of dialogs) end();
    await new Promise((resolve) => setTimeout(resolve));
  };
  await open('/a');
  // The browser would take each step; this one takes the last alone.
  const steps = vi.spyOn(window.history, 'go');
  await close(openDialog(), openDialog());
  await settle();
  // Two dialogs that close together cause one step of one entry; a second step would leave /a.
  expect([...shown(), steps.mock.calls]).toEqual(['/a', 'a', 'a', [[-1]]]);

  await close(openDialog());
  // Opens while the address is still that of the closed dialog. A marker added at once would give
  // /a/confirm-dialog/confirm-dialog; whenArrived holds it back until the browser is on /a.
  const dialog = openDialog();
  await settle();
  expect([window.location.pathname, cancel.mock.calls]).toEqual(['/a/confirm-dialog', []]);

  await close(dialog);
  // The new page has to wait for the arrival as well. The step back from /b then leads straight to
  // /a, with no dialog entry between them.
  await open('/b');
  expect(shown()).toEqual(['/b', 'b', 'b']);
  await step('back');
  expect(shown()).toEqual(['/a', 'a', 'a']);
});

test('a dialog that closes below the image viewer leaves no entry behind once that has closed, too', async () => {
  await open('/a');
  const closeDialog = addDialog({ options: { type: 'confirm' } } as unknown as OpenDialog);
  zarn.setModule('activeGallery', {} as never);
  markAddress('photo-view');
  closeDialog();
  await settle();
  expect(window.location.pathname).toBe('/a/confirm-dialog/photo-view');
  Reflect.deleteProperty(window, 'activeGallery');
  // This step arrives at /a/confirm-dialog, whose dialog is already closed. The second settle
  // leaves time for the further step to /a.
  await step('back');
  await settle();
  expect(shown()).toEqual(['/a', 'a', 'a']);
});

test('a step back to another page closes what is open in the header, one that leaves a dialog doesn’t', async () => {
  const close = vi.fn();
  const removePanel = addPanel(close);
  await open('/a');
  const closeDialog = addDialog({ options: { type: 'confirm' } } as unknown as OpenDialog);
  closeDialog();
  await settle();
  // Leaving the dialog's entry stays on the same page, where followAddress returns before it
  // reaches closePanels.
  expect([...shown(), close.mock.calls]).toEqual(['/a', 'a', 'a', []]);
  await step('back');
  expect([shown()[0], close.mock.calls]).toEqual(['/home', [[]]]);
  removePanel();
});

test('a dialog page gets no entry in the history', async () => {
  const { length } = window.history;
  await open('/settings/groups');
  expect(routes[0][0]).toBe('settings/groups');
  expect(nav.getCurrentURL()).toBe('home');
  expect([window.history.length, window.location.pathname]).toEqual([length, '/home']);
});

test('a page at the top of the menu gives way to the home page once the menu holds it no more', async () => {
  vi.spyOn(authMgr, 'hasUser').mockReturnValue(true);
  vi.spyOn(authMgr, 'getBranch').mockReturnValue({ id: 'branch', slug: 'kesmo' });
  const getMenu = vi.spyOn(authMgr, 'getMenu').mockReturnValue([{ id: 'news' }]);
  await open('/a');
  Object.assign(pages.a, { menuItemID: 'news', menuItemData: { id: 'news', parentID: 'branch' } });
  // The event carries the same empty list both times, so the different outcomes come from what
  // getMenu returns. The parent is the branch itself, which makes this an entry at the top.
  sessionEvents.emit('menuChanged', []);
  await settle();
  expect(nav.page?.id).toBe('a');
  getMenu.mockReturnValue([]);
  sessionEvents.emit('menuChanged', []);
  await settle(80);
  expect(nav.page?.id).toBe('home');
  vi.restoreAllMocks();
});

// With 404 or 403 the server says that the entry is gone or closed to this user; 401 and 502 tell
// nothing about the entry, so the page stays. Its parent is a folder, not the branch, and the
// server is asked for it.
test.each([
  [404, 'home'],
  [403, 'home'],
  [401, 'a'],
  [502, 'a'],
])(
  'when the server answers %i for the page’s menu entry, people are then on "%s"',
  async (status, shownPage) => {
    vi.spyOn(authMgr, 'hasUser').mockReturnValue(true);
    vi.spyOn(menuApi, 'getMenuItem').mockRejectedValue(new HttpStatusError('GET', '/menu/deep', status));
    await open('/a');
    Object.assign(pages.a, { menuItemID: 'deep', menuItemData: { id: 'deep', parentID: 'folder' } });
    sessionEvents.emit('menuChanged', []);
    await settle(80);
    expect(nav.page?.id).toBe(shownPage);
    vi.restoreAllMocks();
  },
);

test('a dropped query parameter leaves the others and the page', async () => {
  await open('/a?search=x&page=2');
  // Returns early without an event, so queries holds just the opening and the one real removal.
  nav.removeURLParameter('missing');
  nav.removeURLParameter('search');
  await settle();
  expect(window.location.search).toBe('?page=2');
  expect(queries).toEqual(['?search=x&page=2', '?page=2']);
  expect(routes).toHaveLength(1);
});

// A URL parser takes two leading slashes, or a slash and a backslash, as the start of another
// host's name.
test.each(['//evil.example/a', '/\\evil.example/a', 'https://evil.example/a'])(
  'the link %s stays on this site',
  async (link) => {
    await open(link);
    expect(window.location.host).toBe('localhost:3000');
  },
);

/** Comes last, for the client doesn't go on after it. */
test('nothing steps back once the client is starting again, and what the browser drops begins anew', async () => {
  vel.reload = vi.fn();
  await open('/news');
  restartClient();
  // The step is dropped while the client restarts, so the one reload so far is that of
  // restartClient.
  nav.historyBack();
  await settle();
  expect(window.location.pathname).toBe('/news');
  expect(vel.reload).toHaveBeenCalledOnce();
  // Somebody presses the browser's own button.
  window.history.back();
  await settle();
  expect(vel.reload).toHaveBeenCalledTimes(2);
});
