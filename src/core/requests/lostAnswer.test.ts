/*
 * Pins down when a failed call leaves open whether the server did its work, and what follows from
 * that. The tables feed single failures to `isAnswerLost` and `getLostTime`; the later tests run
 * `waitForAnswer` and `findLost` on a faked clock, so that a minute passes at once.
 */
import { expect, test, vi } from 'vitest';
import { PendingCall } from '../api/PendingCall';
import { HttpStatusError, RequestAbortedError, RequestError } from './errors';
import { findLost, getLostTime, isAnswerLost, waitForAnswer } from './lostAnswer';

const refusal = JSON.stringify({ type: 'AccessDeniedException' });
/**
 * A JSON body with a type does not prove that the server itself answered: a 502 with this one
 * still counts as lost.
 */
const gatewayRecord = JSON.stringify({ type: 'about:blank', title: 'Bad Gateway', status: 502 });

test.each([
  ['a broken connection', new RequestError('reset'), true],
  ['a gateway without its server', new HttpStatusError('POST', '/api/posts', 504), true],
  ['a gateway with a text of its own', new HttpStatusError('POST', '/', 502, '{"message":"Oops"}'), true],
  ['a gateway with a record of its own', new HttpStatusError('POST', '/', 502, gatewayRecord), true],
  ['a server that has too much to do', new HttpStatusError('POST', '/', 503, refusal), false],
  ['a request that never left the device', new RequestError('offline', true), false],
  ['a named operation without an answer', { type: 'req-abort-server-down' }, true],
  ['the server’s refusal', new HttpStatusError('POST', '/api/posts', 403, refusal), false],
  ['a fault of the server', new HttpStatusError('POST', '/api/posts', 500), false],
  ['a call that was given up', new RequestAbortedError(), false],
  ['nothing', undefined, false],
])('after %s the answer may be lost: %#', (_, failure, isLost) => {
  expect(isAnswerLost(failure)).toBe(isLost);
});

// The result is the start time for `findLost`: 5000 is the given time unchanged, 0 lies so far
// back that one look is enough, and undefined means that no look is needed.
test.each([
  ['a gateway without its server', new HttpStatusError('POST', '/', 502), 5000],
  ['a fault of the server', new HttpStatusError('POST', '/', 500, '{"type":"InternalServerException"}'), 0],
  ['a fault without a word', new HttpStatusError('POST', '/', 500), 0],
  ['the same fault in a named operation', new HttpStatusError('POST', '/', 503, refusal).toApiError(), 0],
  ['a refusal', new HttpStatusError('POST', '/', 403, refusal), undefined],
])('after %s, the next try looks for what was sent', (_, failure, time) => {
  expect(getLostTime(failure, 5000)).toBe(time);
});

test('an answer that never comes is lost after 20 seconds, and its call given up', async () => {
  vi.useFakeTimers();
  const cancel = vi.fn();
  // The handler is attached before the clock moves, so the rejection at 20 seconds is caught and
  // kept as a value.
  const answer = waitForAnswer(new PendingCall(cancel)).catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(isAnswerLost(await answer)).toBe(true);
  // Another type would tell people that they are offline.
  expect(await answer).toEqual({ type: 'req-abort-server-down' });
  expect(cancel).toHaveBeenCalled();
  vi.useRealTimers();
});

test('a call waits for people whom the server has asked something', async () => {
  vi.useFakeTimers();
  const call = new PendingCall<string>();
  const answer = waitForAnswer(call.map((text) => `${text}!`));
  // The mark is set on the original call while `waitForAnswer` holds the mapped one, so it has to
  // show through `map`. The timer then fires at 20 seconds without rejecting.
  call.setAnswered();
  await vi.advanceTimersByTimeAsync(60_000);
  call.resolve('Stored');
  expect(await answer).toBe('Stored!');
  vi.useRealTimers();
});

// Looks come every 3 seconds. Sent at 0, the search ends with a last look at 60,000; sent at
// -90,000, its end is -30,000, already past, so the first look is the last.
test.each([
  ['after half a minute', 0, 30_000, 'Stored', 30_000],
  ['never, and the server may be at work for a minute', 0, Number.POSITIVE_INFINITY, undefined, 60_000],
  ['never, and it was sent long ago', -90_000, Number.POSITIVE_INFINITY, undefined, 0],
])('what was sent without an answer is stored %s', async (_, sent, stored, found, end) => {
  vi.useFakeTimers({ now: 0 });
  const search = findLost(sent, async () => (Date.now() >= stored ? 'Stored' : undefined));
  // Notes the faked time at which the search ends; read after the clock has moved on, it would be
  // 90,000.
  const ended = search.then(() => Date.now());
  await vi.advanceTimersByTimeAsync(90_000);
  expect(await search).toBe(found);
  expect(await ended).toBe(end);
  vi.useRealTimers();
});
