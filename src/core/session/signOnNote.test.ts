/*
 * Checks with a fake clock that the sign-on note expires and can be taken once.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { noteSignOn, takeSignOnNote } from './signOnNote';

afterEach(() => void vi.useRealTimers());

test('a session in an address is that of a sign-on only once, and only soon after the window has left for it', () => {
  vi.useFakeTimers();
  // Without a note the time of leaving counts as 0, far more than ten minutes ago.
  expect(takeSignOnNote()).toBe(false);
  noteSignOn();
  vi.advanceTimersByTime(5 * 60_000);
  expect(takeSignOnNote()).toBe(true);
  expect(takeSignOnNote()).toBe(false);
  noteSignOn();
  vi.advanceTimersByTime(60 * 60_000);
  expect(takeSignOnNote()).toBe(false);
});
