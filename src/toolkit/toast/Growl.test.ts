/*
 * Drives toasts through their life on fake timers: showing, waiting, fading and removal. Toasts
 * register in a set that outlives each test, so the clean-up has to let them finish.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Growl } from './Growl';

beforeEach(() => {
  vi.useFakeTimers();
});
// Pending timers run before real time returns, or toasts would stay in the document for the next
// test.
afterEach(() => {
  vi.runAllTimers();
  vi.useRealTimers();
});

const toasts = () => [...document.querySelectorAll<HTMLElement>('.growl')];

// The longer of the requested time (5000 by default) and the reading time wins: 120 characters
// pass the limit of 110 and get 7500, 160 pass 150 and get 10000, 200 pass 175 and get 12500.
test.each([
  ['a short text', 'Saved', undefined, 5000],
  ['120 characters', 'x'.repeat(120), undefined, 7500],
  ['160 characters in markup', `<b>${'x'.repeat(160)}</b>`, undefined, 10000],
  ['200 characters with a shorter time', 'x'.repeat(200), 10000, 12500],
  ['200 characters with a longer time', 'x'.repeat(200), 20000, 20000],
])('%s stays long enough to be read', (_, message, duration, milliseconds) => {
  const toast = new Growl(message, { duration });
  vi.advanceTimersByTime(milliseconds - 1);
  expect(toast.element?.style.opacity).toBe('1');
  vi.advanceTimersByTime(1);
  expect(toast.element?.style.opacity).toBe('');
  // Clearing the opacity only starts the fade; the element goes 300 ms later.
  vi.advanceTimersByTime(300);
  expect(toasts()).toEqual([]);
});

test('a newer toast takes the place of the older ones, whose callbacks run once', () => {
  const callback = vi.fn();
  // Sticky means no timer, and clicks are off too, so only a newer toast can end this one. The
  // second leaves it standing, the third hides both.
  new Growl('Saving …', { sticky: true, hideOnClick: false, callback });
  new Growl('Saved', { hideExisting: false });
  new Growl('Published');
  vi.advanceTimersByTime(300);
  expect(toasts().map((toast) => toast.textContent)).toEqual(['Published']);
  vi.runAllTimers();
  expect(callback).toHaveBeenCalledOnce();
});

// Losing `show-overlay` or leaving the document counts as closing. An added class also wakes the
// observer, but the page still has `show-overlay`, so the toast stays inside.
test.each([
  ['closes', (page: HTMLElement) => page.classList.remove('show-overlay'), true],
  ['makes way for another', (page: HTMLElement) => page.remove(), true],
  ['has come to rest', (page: HTMLElement) => page.classList.add('after-show-overlay'), false],
])('on phones, a toast stays to its end when its page %s', async (_, change, leaves) => {
  const page = document.createElement('div');
  page.className = 'page overlay show-overlay';
  document.body.append(page);
  vel.mobile = true;
  vi.spyOn(navigationMgr, 'getPage').mockReturnValue({ widget: page } as unknown as PageObject);
  const { element } = new Growl('Saved');
  expect(element?.parentElement).toBe(page);
  change(page);
  // Mutation observers report in a microtask, which fake timers don't run; awaiting a promise lets
  // it happen.
  await Promise.resolve();
  expect(element?.parentElement).toBe(leaves ? document.body : page);
  // 5000 ms of showing and 300 ms of fading: the move to the body doesn't restart the timer.
  vi.advanceTimersByTime(5300);
  expect(toasts()).toEqual([]);
  vi.restoreAllMocks();
  vel.mobile = false;
  page.remove();
});

test('a click hides a toast, but not on its links', () => {
  const toast = new Growl('<a href="#x">Terms</a> changed');
  toast.element?.querySelector('a')?.click();
  expect(toast.element?.style.opacity).toBe('1');
  toast.element?.click();
  expect(toast.element?.style.opacity).toBe('');
});

test('errors speak through their texts; without a message there is no toast', () => {
  i18n.set('error.unknown-error', 'Something went wrong.');
  i18n.set('error.req-abort-bad-connection.resume', 'Welcome back. You are offline.');
  expect(new Growl({}).element?.textContent).toBe('Something went wrong.');
  // `afterAppResume` outranks the type in the options, hence `warning` below.
  const resumed = new Growl({ type: 'req-abort-bad-connection', afterAppResume: true }, { type: 'error' });
  expect(resumed.element?.textContent).toBe('Welcome back. You are offline.');
  expect(resumed.element?.className).toBe('growl warning clickable');
  expect(new Growl('').element).toBeUndefined();
  expect(new Growl().element).toBeUndefined();
});
