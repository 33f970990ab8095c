import { expect, test, vi } from 'vitest';
import { PendingCall } from '../api/PendingCall';
import { HttpStatusError, RequestAbortedError, RequestError } from './errors';
import { isAnswerLost, waitForAnswer } from './lostAnswer';

const refusal = JSON.stringify({ type: 'AccessDeniedException' });

test.each([
  ['a broken connection', new RequestError('reset'), true],
  ['a gateway without its server', new HttpStatusError('POST', '/api/posts', 504), true],
  ['a named operation without an answer', { type: 'req-abort-server-down' }, true],
  ['the server’s refusal', new HttpStatusError('POST', '/api/posts', 403, refusal), false],
  ['a fault of the server', new HttpStatusError('POST', '/api/posts', 500), false],
  ['a call that was given up', new RequestAbortedError(), false],
  ['nothing', undefined, false],
])('after %s the answer may be lost: %#', (_, failure, isLost) => {
  expect(isAnswerLost(failure)).toBe(isLost);
});

test('an answer that never comes is lost after 20 seconds, and its call given up', async () => {
  vi.useFakeTimers();
  const cancel = vi.fn();
  const answer = waitForAnswer(new PendingCall(cancel)).catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(isAnswerLost(await answer)).toBe(true);
  expect(cancel).toHaveBeenCalled();
  vi.useRealTimers();
});

test('a call waits for people whom the server has asked something', async () => {
  vi.useFakeTimers();
  const call = new PendingCall<string>();
  const answer = waitForAnswer(call.map((text) => `${text}!`));
  call.setAnswered();
  await vi.advanceTimersByTimeAsync(60_000);
  call.resolve('Stored');
  expect(await answer).toBe('Stored!');
  vi.useRealTimers();
});
