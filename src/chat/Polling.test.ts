/*
 * Checks on fake timers how the pause between questions grows and shrinks, and that a loader asks
 * again after a request without an answer.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PendingCall } from '../core/api/PendingCall';
import { Polling } from './Polling';
import { PollingLoader } from './PollingLoader';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('questions become rarer while nothing is new, and come soon after news', () => {
  const ask = vi.fn();
  const polling = new Polling(ask);
  /** Seconds until the next question. */
  const getPause = () => {
    polling.start();
    ask.mockClear();
    let seconds = 0;
    for (; !ask.mock.calls.length; seconds += 1) vi.advanceTimersByTime(1000);
    polling.noteAnswer(false);
    return seconds;
  };
  const pauses = Array.from({ length: 16 }, getPause);
  // After 10 empty answers the pause is 5 + 5 * (10 - 9) = 10; the last would be 35 but is capped
  // at 30.
  expect(pauses).toEqual([...Array(10).fill(5), 10, 15, 20, 25, 30, 30]);
  polling.start();
  // Replaces the running 30-second timer with one of 5 seconds, which the start() in getPause
  // leaves alone.
  polling.noteAnswer(true);
  expect(getPause()).toBe(5);
});

class Questions extends PollingLoader {
  asked = 0;
  protected readonly polls = true;

  poll(): void {
    void this.run(async () => {
      this.asked += 1;
      await this.request(new PendingCall<void>());
    }, true);
  }

  protected fail(): void {}
}

test('a question that is never answered makes way for the next one', async () => {
  const questions = new Questions();
  questions.poll();
  // The pause is still 5 here, so the first request has to fail within 20 seconds.
  await vi.advanceTimersByTimeAsync(25_000);
  questions.dispose();
  expect(questions.asked).toBe(2);
});
