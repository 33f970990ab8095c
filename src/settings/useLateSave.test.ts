/*
 * Drives LateSave without React, on a fake clock and with calls that the tests settle by hand.
 * Together the cases cover the pause, a choice that replaces another, failures and a missing
 * answer.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PendingCall } from '../core/api/PendingCall';
import { LateSave } from './useLateSave';

let calls: PendingCall<void>[];
/**
 * Each request leaves its own call in the list, so calls[0] is the first one sent and calls[1] the
 * one that replaced it.
 */
const send = vi.fn((_: string) => {
  calls.push(new PendingCall<void>());
  return calls[calls.length - 1];
});
const [onSaved, onFailed] = [vi.fn(), vi.fn()];
let save: LateSave<string>;
/**
 * Moves the clock by nothing, but lets the promise callbacks run that follow a resolved or
 * rejected call.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  calls = [];
  save = new LateSave({ pause: 500, send, onSaved, onFailed });
});

test('only the last of quick choices is sent', async () => {
  for (const choice of ['a', 'ab', 'abc']) save.choose(choice);
  vi.advanceTimersByTime(500);
  expect(send.mock.calls).toEqual([['abc']]);
  expect(save.isBusy).toBe(true);
  calls[0].resolve();
  await settle();
  expect([save.isBusy, onSaved.mock.calls.length]).toEqual([false, 1]);
});

test('a newer choice takes the place of one that is under way, without a word', async () => {
  save.choose('a');
  save.finish();
  save.choose('ab');
  save.finish();
  // The first call was aborted and so rejected, but by then the second had taken its place, which
  // is why onFailed stays silent.
  expect([calls[0].state(), onFailed.mock.calls.length]).toEqual(['rejected', 0]);
  calls[1].resolve();
  await settle();
  expect(onSaved).toHaveBeenCalledOnce();
});

test('a failure is told once nothing waits that may mend it', async () => {
  save.choose('a');
  save.finish();
  // Chosen but not sent yet: this waiting choice is what keeps the failure of the first call
  // quiet.
  save.choose('ab');
  calls[0].reject({ type: 'ServiceUnavailableException' });
  await settle();
  expect(onFailed).not.toHaveBeenCalled();
  save.finish();
  calls[1].reject({ type: 'ServiceUnavailableException' });
  await settle();
  expect(onFailed).toHaveBeenCalledOnce();
});

test('people hear of a choice that nobody answers, and can choose again', async () => {
  save.choose('a');
  save.finish();
  // No call is settled here, so the wait itself has to give up within this time for onFailed to
  // run and isBusy to end.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(onFailed).toHaveBeenCalledOnce();
  expect(save.isBusy).toBe(false);
});
