/*
 * Runs page views, single events and time measurements through the real trackers and looks at what
 * would leave the client. Usage events end at a spy on `api.trackEvent`, measurements at a stubbed
 * `fetch`. Fake timers drive the pause before a page view, the delay of `finishPaint` and the
 * clock that durations are read from. The last test switches the feature flag on midway, so its
 * steps depend on their order.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../api/api';
import { PendingCall } from '../api/PendingCall';
import { appEnvironment } from '../environment/appEnvironment';
import { featureFlags } from '../environment/featureFlags';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { ActivityTracker } from './ActivityTracker';
import { PerformanceMark, PerformanceTracker } from './PerformanceTracker';

/**
 * Ids must be 24 hex digits to count, which is why these repeat the letters a and b.
 */
const menuItem = 'a'.repeat(24);
const channel = 'b'.repeat(24);
const trackEvent = vi.spyOn(api, 'trackEvent').mockReturnValue(undefined as never);
const visit = (path: string) => ActivityTracker.trackPageView(path.split('/'), 'feed');

beforeEach(() => {
  vi.useFakeTimers();
  // On mobile `nameBrowser` resolves at once, without loading the browser detection.
  vel.mobile = true;
  trackEvent.mockClear();
  // `menuItem` stands second, so its visits carry index 1; `channel` is missing from the menu, so
  // its index is undefined.
  authMgr.overwriteMenu({ id: 'root', children: { data: [{ id: 'first' }, { id: menuItem }], total: 2 } });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each([
  [`content/news/${menuItem}`, `menu/${menuItem}`, 'news', 1],
  [`content/chat/${channel}/new-1`, `menu/${channel}`, 'chat', undefined],
  [`content/news/archive/${channel}/articles/3`, `installation/${channel}`, 'news', undefined],
])('a visit of %s counts for %s', async (path, page, type, index) => {
  visit(path);
  // The event goes out in a promise callback after the timer, so the timers must be run
  // asynchronously.
  await vi.runAllTimersAsync();
  const data = { index, type, source: 'feed' };
  expect(trackEvent.mock.calls).toEqual([['Page View', data, `api/tracking/view/${page}`]]);
});

test.each([
  ...['post', 'article', 'update', 'picture', 'collection'].map((kind) => `content/news/${kind}/${channel}`),
  `content/journeys/posts/${channel}`,
  `content/chat/conversation/${channel}`,
  'content/news/archive',
  'content/news/archive/recovery-code',
  `profile/${channel}/comments/${channel}`,
  `login/session/${channel}`,
])('a visit of %s is no page view', async (path) => {
  visit(path);
  await vi.runAllTimersAsync();
  expect(trackEvent).not.toHaveBeenCalled();
});

test('of several visits within a second the last one counts', async () => {
  visit(`content/news/${channel}`);
  vi.advanceTimersByTime(900);
  visit(`content/news/${menuItem}`);
  // The second visit, at 900 ms, cancels the first timer and starts a new second; without that the
  // first would fire at 1000 ms.
  await vi.advanceTimersByTimeAsync(1000);
  expect(trackEvent.mock.calls.map(([, , url]) => url)).toEqual([`api/tracking/view/menu/${menuItem}`]);
});

test('only known events are sent, and nothing goes wrong when they don’t arrive', async () => {
  trackEvent.mockReturnValueOnce(new PendingCall<void>().reject({}));
  // Events are checked by their values: 'OPEN_APP' is only a key, while 'open app' passes.
  expect(() => ActivityTracker.trackActivity('OPEN_APP' as never)).toThrow('Invalid event name');
  ActivityTracker.trackActivity('open app', { type: 'initial' });
  await vi.runAllTimersAsync();
  expect(trackEvent).toHaveBeenCalledOnce();
});

test('steps are measured for branches that want it, the start for all of them until that is known', async () => {
  const send = vi.fn(async (_address: string, _request: RequestInit) => new Response());
  vi.stubGlobal('fetch', send);
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({
    ...appEnvironment.system,
    webURLs: { vantro: 'https://tracking.example' },
  });
  // With the flag still off, `start` stores a beginning for this early mark but not for
  // 'render_post'.
  const appStart = PerformanceTracker.start(PerformanceMark.APP_INIT);
  const unwanted = PerformanceTracker.start('render_post');
  expect(unwanted).toMatch(/^render_post#\w{10}$/);
  PerformanceTracker.finish(unwanted);

  featureFlags.setDeployedFlags(['ostrelan_client_performance_tracking']);
  vi.advanceTimersByTime(250);
  // The flag is on now, yet this mark has no stored beginning, so it still sends nothing.
  PerformanceTracker.finish(unwanted);
  PerformanceTracker.finish(appStart);
  PerformanceTracker.finishPaint(PerformanceTracker.start('render_post'), { withImage: true });
  // Advancing by 0 ms is enough to run the timeout that `finishPaint` sets.
  vi.advanceTimersByTime(0);

  const events = send.mock.calls.map(([address, { body }]) => ({ address, ...JSON.parse(String(body)) }));
  expect(events).toMatchObject([
    { address: 'https://tracking.example/event', type: 'app_init', duration: 250, context: {} },
    { type: 'render_post', context: { withImage: true } },
  ]);
  expect(events[0].uuid).toMatch(/^\w{42}$/);
  expect(events[1].uuid).toBe(events[0].uuid);
});
