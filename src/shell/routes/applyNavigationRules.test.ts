/*
 * Checks which page, route data and address applyNavigationRules hands over for a path, or where
 * it redirects instead. The route helper puts the global managers into the wanted state, runs the
 * rules with a recording load function and condenses the outcome into one value. Page modules,
 * tracking and the discovery of micro frontends are replaced, whereas the rules themselves are the
 * real ones. The module under test remembers whether a navigation has already happened, and
 * nothing here resets that, so the order of the tests matters.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { discoverMicroFrontends } from '../../core/microFrontends/microFrontends';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import { getWantedAddress } from '../../core/navigation/wantedAddress';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { applyNavigationRules } from './applyNavigationRules';

// Any page id yields a class, so makePage takes its constructor branch and never looks for a free
// object in the history. The instance keeps its constructor arguments, which lets a test see what
// a rule's makeWith produced.
vi.mock('./loadPageModule', () => ({
  loadPageModule: async (id: string) =>
    class {
      readonly id = id;
      readonly options: unknown[];
      constructor(...options: unknown[]) {
        this.options = options;
      }
    },
}));
vi.mock('../../core/microFrontends/microFrontends');
vi.mock('../../core/tracking/ActivityTracker', () => ({ ActivityTracker: { trackPageView: () => {} } }));
vi.mock('../../core/session/menu', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  followSession: () => {},
}));

/**
 * Left empty, this describes the signed-in user "me" in a desktop browser, without flags, options,
 * stored values or plugins.
 */
type Circumstances = {
  signedOut?: boolean;
  isPublic?: boolean;
  mobile?: boolean;
  native?: 'ios';
  locked?: boolean;
  flags?: string[];
  options?: Record<string, unknown>;
  stored?: Record<string, unknown>;
  plugins?: { id: string; webcomponentPlugin?: boolean }[];
  chatOptOut?: boolean;
  chatFrontend?: boolean | 'unknown';
  search?: string;
  data?: NavigationData;
};

/**
 * Does nothing but record, so a redirect ends the test's navigation instead of starting another
 * one.
 */
const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
vi.spyOn(navigationMgr, 'getPage').mockReturnValue(null);

/** Where a path leads under these circumstances: page, route data and address, or the path gone to instead. */
async function route(path: string, given: Circumstances = {}) {
  const { signedOut, mobile = false, native = false, flags = [], options = {}, stored = {} } = given;
  // These objects are shared by all tests, so every call sets each value anew, including those
  // that were not given; otherwise a phone or a locked app would carry over into the next case.
  Object.assign(vel, { mobile, native, platform: native || 'web', isPublic: given.isPublic });
  vel._appLocked = given.locked;
  vel.getHomeLink = () => '/home';
  // Puts the query into the real location, apart from the path that is passed on. That is how
  // "?x=1" ends up in the deep link "events/12?x=1" of the calendar case.
  window.history.replaceState(null, '', `/${given.search ?? ''}`);
  authMgr._applySessionInfo(
    signedOut
      ? {}
      : {
          user: { id: 'me', config: { chatOptOut: given.chatOptOut } } as never,
          plugins: { data: given.plugins ?? [] },
        },
  );
  featureFlags.setDeployedFlags(flags);
  vi.spyOn(appEnvironment, 'getWhitelabelOption').mockImplementation((name) => options[name] as never);
  const chat = given.chatFrontend ? { frontend: '', backend: '' } : undefined;
  vi.mocked(discoverMicroFrontends).mockResolvedValue({ chat });
  // Has to follow the resolved value above, as the later setting wins: "unknown" stands for a
  // lookup that fails, not for one that finds no chat.
  if (given.chatFrontend === 'unknown') vi.mocked(discoverMicroFrontends).mockRejectedValue(new Error());
  // Only adds to the storage. What an earlier call in the same test left there remains, and the
  // tests with several navigations rely on it.
  for (const [key, value] of Object.entries(stored)) storageMgr.setItem(key, value);

  const load = vi.fn();
  await applyNavigationRules(path, load, given.data);
  // If load was never called, page is undefined and the target of the last redirect is returned
  // instead. A test therefore gets either an object or a plain address.
  const [page, data, address] = load.mock.calls[0] ?? [];
  return page
    ? { page: page.id, data: data ?? undefined, address, options: page.options }
    : goTo.mock.lastCall?.[0];
}

beforeEach(() => {
  storageMgr.clear();
  sessionStorage.clear();
  // Clears the recorded calls but keeps the replacement that does nothing. Without this, a
  // redirect from an earlier test could pass for the current one.
  goTo.mockClear();
});

// Stands first, for it needs the very first navigation.
test('a visitor of the public area comes back to the first page after signing in', async () => {
  // Nobody is signed in, the path lies under /content and no navigation has finished yet, so the
  // asked path is stored with a leading slash. Handing over the page ends that state for the rest
  // of the run.
  await route('content/menu/5', { signedOut: true, isPublic: true });
  expect(storageMgr.getItem('after-signin-url')).toBe('/content/menu/5');
});

/**
 * With this flag, articles, archives and feeds open a corvane.ui page, while the collection below
 * still opens vel.ui.post.
 */
const v2 = ['ostrelan_news_feed'];

// Each row holds path, circumstances, page and, if they matter, route data and address. On a
// phone, "content/news/post/42/overlay" loses its ending before the rules are searched:
// forceOverlay becomes true and the address is /content/news/post/42. An archive without type and
// offset gets null and the number 3, and its address is filled up to /posts/3, whereas an offset
// taken from the path stays the string "12".
test.each<[string, Circumstances, string, object?, string?]>([
  ['download/iOS', {}, 'corvane.ui.download', { platform: 'iOS' }, '/download/iOS'],
  ['install/windows', {}, 'corvane.ui.download', { platform: '' }, '/download'],
  ['get/ios', { mobile: true }, 'corvane.ui.download', { platform: '' }, '/download'],
  ['legal/privacy', { signedOut: true }, 'vel.ui.legal', { documentSlug: 'privacy' }, '/legal/privacy'],
  ['recommend', {}, 'vel.ui.recommend', undefined, '/about/recommend'],
  ['about/recommend', { options: { disableRecommend: true } }, 'SettingsPage', undefined, '/about'],
  ['about/feedback', { signedOut: true }, 'vel.ui.settings.feedback', undefined, '/about/feedback'],
  [
    'settings/feedback',
    { signedOut: true, isPublic: true },
    'vel.ui.settings.feedback',
    undefined,
    '/settings/feedback',
  ],
  ['about/app', { mobile: true }, 'RoutedPage', { url: '/about/app', forceOverlay: true }, '/about/app'],
  ['profile/7', { native: 'ios', locked: true }, 'corvane.ui.lock', undefined, '/lock'],
  ['login', { signedOut: true, isPublic: true, mobile: true }, 'vel.ui.login', undefined, '/'],
  ['search/tea', {}, 'SearchResultsPage', { searchString: 'tea' }, '/search/tea'],
  ['search', {}, 'SearchResultsPage', {}, '/search/'],
  ['search/overlay', {}, 'SearchResultsPage', { searchString: 'overlay' }, '/search/overlay'],
  ['search/a%2Fb', { mobile: true }, 'SearchResultsPage', { searchString: 'a%2Fb' }, '/search/a%2Fb'],
  ['content/menu/5', {}, 'vel.ui.menuPage', { menuItemID: '5' }, '/content/menu/5'],
  [
    'content/news/post/42/overlay',
    { mobile: true },
    'vel.ui.post',
    { postID: '42', postType: null, forceOverlay: true, scrollToComments: false, focusComments: false },
    '/content/news/post/42',
  ],
  [
    'content/news/article/9/comments/create',
    { flags: v2 },
    'corvane.ui.post',
    { postID: '9', postType: 'article', scrollToComments: true, focusComments: true },
    '/content/news/article/9',
  ],
  ['content/news/collection/9', { flags: v2 }, 'vel.ui.post', { postType: 'collection' }],
  [
    'content/news/post/42/likes',
    { mobile: true },
    'vel.ui.userList',
    { postID: '42', type: 'likes' },
    '/content/news/post/42/likes',
  ],
  [
    'content/news/post/42/comments/8/likes',
    { mobile: true },
    'vel.ui.userList',
    { postID: '8', type: 'commentLikes' },
    '/content/news/post/42/comments/8/likes',
  ],
  [
    'content/news/archive/7',
    { flags: v2 },
    'corvane.ui.archive',
    { installationID: '7', type: null, offset: 3, asPage: false },
    '/content/news/archive/7/posts/3',
  ],
  [
    'content/news/channel/7/updates/12/page',
    {},
    'vel.ui.archive',
    { installationID: '7', type: 'updates', offset: '12', asPage: true },
    '/content/news/channel/7/updates/12/page',
  ],
  ['content/news/5', { flags: v2 }, 'corvane.ui.feed', { menuItemID: '5' }, '/content/news/5'],
  ['content/page/5', { data: { id: '6', i: 'x' } }, 'vel.ui.staticPage', { id: '6' }, '/content/page/5'],
  [
    'content/journeys/posts/3/preview',
    {},
    'JourneyPostPage',
    { postID: '3', isPreview: true },
    '/content/journeys/posts/3/preview',
  ],
  [
    'content/page/3',
    { flags: ['ostrelan_client_pages_rework'] },
    'RoutedPage',
    { url: '/content/page/3', menuItemID: '3' },
    '/content/page/3',
  ],
  [
    'content/page/3/i',
    { signedOut: true, isPublic: true },
    'vel.ui.staticPage',
    { pageType: 'page', installationID: '3' },
    '/content/page/3/i',
  ],
  ['content/quiz/3', { plugins: [{ id: 'quiz', webcomponentPlugin: true }] }, 'RoutedPage'],
  [
    'content/calendar/5/i/events/12',
    { search: '?x=1' },
    'vel.ui.plugin',
    { pluginID: 'calendar', installationID: '5', deepLink: 'events/12?x=1' },
    '/content/calendar/5/i',
  ],
  ['content/network/5', {}, 'vel.ui.network', { menuItemID: '5' }, '/content/network/5'],
  ['content/network/5', { flags: ['new_employee_dir'] }, 'EmployeeDirectoryPage'],
  ['content/network/5', { signedOut: true, isPublic: true }, 'vel.ui.plugin', { pluginID: 'network' }],
  ['content/chat/5/c1', { chatOptOut: true }, 'ChatOptOutPage', undefined, '/content/chat/5/c1'],
  ['content/chat/5/c1', {}, 'vel.ui.chat', { menuItemID: '5', conversationID: 'c1' }, '/content/chat/5/c1'],
  ['content/chat/5', { chatFrontend: 'unknown' }, 'vel.ui.chat'],
  [
    'content/chat/conversation/c1',
    { mobile: true },
    'vel.ui.widget.chatcomponents.Conversation',
    { installationID: 'conversation', conversationID: 'c1' },
    '/content/chat/conversation/c1',
  ],
  ['profile', {}, 'ProfilePage', { userID: 'me', asPage: false }, '/profile/me'],
  ['launchpad/page', { flags: ['launchpad'] }, 'LaunchpadPage', { asPage: true }, '/launchpad/page'],
  ['bookmarks/page', {}, 'corvane.ui.bookmarks', { asPage: true }, '/bookmarks'],
  ['settings/language', {}, 'LanguageSettingsPage', undefined, '/settings/language'],
  ['settings/page', {}, 'SettingsPage', { asPage: true }, '/settings'],
])('%s with %o opens %s', async (path, given, page, data, address) => {
  const found = await route(path, given);
  // Compares only what the row names, so further route data goes unnoticed. A redirect fails here
  // too, because found is then a string.
  expect(found).toMatchObject({ page, ...(data && { data }), ...(address && { address }) });
});

// The last path opens a conversation on phones, as a row above shows; without mobile it has no
// page.
test.each<[string, Circumstances]>([
  ['', {}],
  ['content/news', {}],
  ['bookmarks', { flags: ['no_bookmarking'] }],
  ['profile/7', { options: { disableProfile: true } }],
  ['editor', {}],
  ['nobody/knows', {}],
  ['content/chat/conversation/c1', {}],
])('%s with %o leads home', async (path, given) => {
  // The address comes from the getHomeLink that route sets. As route prefers a loaded page, this
  // also shows that none was handed over.
  expect(await route(path, given)).toBe('/home');
});

// The base path ends after "abc"; the two segments behind it become kind and id of the
// conversation. They reach the page through its constructor, hence the look at options rather than
// data.
test('the chat of its own is told which conversation to open', async () => {
  const found = await route('content/chat/abc/group/c1', { chatFrontend: true });
  expect(found).toMatchObject({
    page: 'ChatMicroFrontendPage',
    options: [{ basePath: '/content/chat/abc', defaultConversation: { id: 'c1', kind: 'group' } }],
    address: '/content/chat/abc/group/c1',
  });
});

describe('the sign-in page', () => {
  // The address is "/" in all three cases, so the stored value is the only trace of what was asked
  // for. Null means that nothing was written, since the storage is emptied before each test.
  test.each([
    ['content/page/3', '/content/page/3'],
    ['', '/'],
    ['login', null],
  ])('opens for a visitor at "%s" and remembers %s', async (path, remembered) => {
    expect(await route(path, { signedOut: true })).toMatchObject({ page: 'vel.ui.login', address: '/' });
    expect(storageMgr.getItem('after-signin-url')).toBe(remembered);
  });

  test('remembers what was asked for when the client starts again there', async () => {
    await route('content/page/3', { signedOut: true });
    // An empty path must not replace the remembered one with "/", but the next real path must, as
    // the last two lines check.
    await route('', { signedOut: true });
    expect(getWantedAddress()).toBe('/content/page/3');
    await route('content/page/4', { signedOut: true });
    expect(getWantedAddress()).toBe('/content/page/4');
  });

  test('asks for the profile first when profile and password are due', async () => {
    // The user is signed in here, yet "profile" leads to the sign-in page instead of ProfilePage.
    // With both values set, login_view reveals which of the two steps comes first.
    const stored = { 'enforce-change-password': true, 'enforce-complete-profile': true };
    expect(await route('profile', { stored })).toMatchObject({ page: 'vel.ui.login' });
    expect(storageMgr.getItem('login_view')).toBe('complete_profile');
  });
});
