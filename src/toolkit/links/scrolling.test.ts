/*
 * Steps through the timer-driven glide of `scrollTo` with fake timers.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { scrollTo } from './scrolling';

afterEach(() => vi.useRealTimers());

test('scrolling starts gently, gains speed and lands on the target; a later call takes over', () => {
  vi.useFakeTimers();
  const area = document.createElement('div');
  const offsets: number[] = [];
  scrollTo(area, 600);
  for (let step = 0; step < 2; step++) {
    offsets.push(area.scrollTop);
    vi.advanceTimersByTime(10);
  }
  // The first step is the minimum of 15; the second is 585 left × 1 / 15 = 39, which makes 54.
  expect(offsets).toEqual([15, 54]);
  vi.runAllTimers();
  expect(area.scrollTop).toBe(600);

  scrollTo(area, 0);
  scrollTo(area, 3000);
  vi.runAllTimers();
  expect(area.scrollTop).toBe(3000);
});
