import { afterEach, expect, test, vi } from 'vitest';
import { importBundle } from './importBundle';

const address = 'https://kesmo.example/assets/post-1a2b.js';
const lost = new TypeError(`Failed to fetch dynamically imported module: ${address}`);

afterEach(() => vi.useRealTimers());

test('a script that arrives late is asked for past the caches', async () => {
  const load = vi.fn().mockRejectedValueOnce(lost).mockRejectedValueOnce(lost).mockResolvedValue('page');
  await expect(importBundle(address, load)).resolves.toBe('page');
  expect(load.mock.calls.flat()).toEqual([
    address,
    `${address}?cache-bust=true&retry-attempt=1`,
    `${address}?cache-bust=true&retry-attempt=2`,
  ]);
});

test('a script that never answers fails after three retries of two minutes each', async () => {
  vi.useFakeTimers();
  const result = importBundle(address, () => new Promise(() => {})).catch((error) => error);
  await vi.advanceTimersByTimeAsync(4 * 120_000);
  expect(await result).toMatchObject({
    name: 'ChunkLoadError',
    type: 'req-abort-bad-connection',
    message: `Loading chunk post-1a2b failed after 3 retries.\n(timeout: ${address}?cache-bust=true&retry-attempt=3)`,
  });
});

test('a module that fails by itself is not loaded again', async () => {
  const load = vi.fn().mockRejectedValue(new TypeError('x is not a function'));
  await expect(importBundle(address, load)).rejects.toThrow('x is not a function');
  expect(load).toHaveBeenCalledOnce();
});
