/*
 * Checks with a stubbed fetch that a rejected request is repeated and an answered one isn't,
 * whatever its status.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { fetchWithRetry } from './fetchWithRetry';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('tries three times while the network fails', async () => {
  vi.useFakeTimers();
  const request = vi.fn().mockRejectedValue(new TypeError('offline'));
  vi.stubGlobal('fetch', request);
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it comes.
  const failure = expect(fetchWithRetry('/texts.json')).rejects.toThrow('offline');
  // The waits are 100 and 200 milliseconds, so the third request goes out at 300.
  await vi.advanceTimersByTimeAsync(299);
  expect(request).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(1);
  await failure;
  expect(request).toHaveBeenCalledTimes(3);
});

test('takes an error status for an answer', async () => {
  const request = vi.fn().mockResolvedValue(new Response(null, { status: 404 }));
  vi.stubGlobal('fetch', request);
  expect((await fetchWithRetry('/texts.json')).status).toBe(404);
  expect(request).toHaveBeenCalledTimes(1);
});
