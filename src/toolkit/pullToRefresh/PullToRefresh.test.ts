/*
 * Feeds made-up touch events to a detached element and checks when `PullToRefresh` calls its
 * callback and how long its sign stays visible.
 */
import { expect, test, vi } from 'vitest';
import { vel } from '../../core/root/vel';
import { PullToRefresh } from './PullToRefresh';

function pull(content: HTMLElement, distance: number): void {
  const touch = (type: string, screenY: number) =>
    content.dispatchEvent(Object.assign(new Event(type), { touches: [{ screenY }] }));
  touch('touchstart', 100);
  touch('touchmove', 100 + distance);
  touch('touchend', 0);
}

// The threshold is 80 pixels on iOS and 90 elsewhere, so a pull of 85 loads on the first alone. A
// pull of 300 is capped at the threshold and still counts, but not from 40 pixels down, where the
// touch never starts a pull.
test.each([
  ['ios', 85, 0, 1],
  ['android', 85, 0, 0],
  ['android', 300, 0, 1],
  ['ios', 300, 40, 0],
])('on %s a pull of %i pixels from %i below the top loads %i times', (os, distance, scrollTop, times) => {
  vel.os = os;
  const content = document.createElement('div');
  content.scrollTop = scrollTop;
  const callback = vi.fn();
  new PullToRefresh(content, { callback });
  pull(content, distance);
  expect(callback.mock.calls).toEqual(times ? [[true]] : []);
});

test('the sign shows until the content has loaded, also when that fails', async () => {
  const callback = vi.fn().mockRejectedValueOnce('offline').mockReturnValue(undefined);
  const control = new PullToRefresh(document.createElement('div'), { callback });
  control.load();
  // Ignored, as the first loading hasn't ended; hence the single call below.
  control.load();
  expect([control.el.hidden, callback.mock.calls.length]).toEqual([false, 1]);
  await vi.waitFor(() => expect(control.el.hidden).toBe(true));
  // This time the callback returns no promise, so the sign stays until `afterLoad` is called.
  control.load();
  await Promise.resolve();
  expect(control.el.hidden).toBe(false);
  control.afterLoad();
  expect(control.el.hidden).toBe(true);
});
