/*
 * Checks uploadInChunks against a stubbed fetch that answers 200 unless a test sets something
 * else. Fake timers let the pauses and the offline wait pass without real time, so tests that
 * retry must advance the clock themselves. The cases cover cutting, retrying, refusal, a lost
 * connection and an abort.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { uploadInChunks } from './uploadInChunks';

const MiB = 1024 * 1024;
const fetch = vi.fn<(url: string, request: RequestInit) => Promise<{ status: number }>>();
const file = (size: number) => new Blob([new Uint8Array(size)]);

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', fetch.mockReset().mockResolvedValue({ status: 200 }));
});
afterEach(() => vi.unstubAllGlobals());

it.each([
  [0, []],
  [2 * MiB, [2 * MiB]],
  [2 * MiB + 1, [2 * MiB, 1]],
])('cuts %s bytes into pieces', async (size, pieces) => {
  await uploadInChunks('https://video.example', file(size));
  expect(fetch.mock.calls.map(([, { body }]) => (body as Blob).size)).toEqual(pieces);
});

it.each([
  ['goes on after seven failures', 7, undefined],
  ['gives up after eight', 8, 'Upload failed'],
])('%s of the server', async (_, failures, message) => {
  // Queued answers are used up first; after seven of them the eighth attempt gets the default 200.
  for (let count = 0; count < failures; count += 1) fetch.mockResolvedValueOnce({ status: 503 });
  const outcome = uploadInChunks('https://video.example', file(1)).catch((error: Error) => error.message);
  // Seven pauses double from 100 ms: 100 + 200 + 400 + 800 + 1600 + 3200 + 6400 = 12,700.
  await vi.advanceTimersByTimeAsync(12_700);
  expect(await outcome).toBe(message);
});

it('does not repeat what the server refuses', async () => {
  fetch.mockResolvedValue({ status: 413 });
  await expect(uploadInChunks('https://video.example', file(1))).rejects.toThrow('status 413');
  expect(fetch).toHaveBeenCalledOnce();
});

it('waits for the connection to come back', async () => {
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  fetch.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const upload = uploadInChunks('https://video.example', file(1));
  // Half of the offline limit of 120,000 ms, so the upload is still waiting and hasn't sent again.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(fetch).toHaveBeenCalledOnce();
  window.dispatchEvent(new Event('online'));
  await upload;
  expect(fetch).toHaveBeenCalledTimes(2);
  onLine.mockRestore();
});

it('ends in silence when it is given up', async () => {
  fetch.mockRejectedValue(new DOMException('', 'AbortError'));
  const settled = vi.fn();
  uploadInChunks('https://video.example', file(1), AbortSignal.abort()).then(settled, settled);
  await vi.runAllTimersAsync();
  // The promise must neither resolve nor reject, and the single call shows that no retry followed.
  expect(settled).not.toHaveBeenCalled();
  expect(fetch).toHaveBeenCalledOnce();
});
