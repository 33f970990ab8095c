/*
 * Runs `importBundle` and `bringFiles` against a stubbed `fetch` and a `load` function handed in
 * where the real `import()` would stand. `vel.browser` picks the path: with 'moz' the files come
 * through `fetch` before `load` is called, otherwise `load` is called at once and the needed files
 * become links in the document's head. The module remembers arrived files and imported bundles
 * across tests, so addresses must differ from test to test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { vel } from '../root/vel';
import { bringFiles, importBundle } from './importBundle';

const fetchFile = vi.fn<(address: string) => Promise<Response>>();
/** Each test has files of its own, for what has arrived once is never fetched again. */
let folder = 0;
let base = '';
const at = (file: string) => `${base}${file}`;
const getAsked = () => fetchFile.mock.calls.map(([address]) => address.slice(base.length));

beforeEach(() => {
  base = `https://kesmo.example/${folder++}/`;
  // `mockReset` also drops answers queued with `mockResolvedValueOnce`. Each call makes a new
  // `Response`, because a body can be read only once and every fetched file is read to its end.
  fetchFile.mockReset().mockImplementation(async () => new Response('code'));
  vi.stubGlobal('fetch', fetchFile);
  vel.browser = 'chrome';
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('a script that arrives late is asked for past the caches, and runs once', async () => {
  // The wording matters: a `TypeError` counts as a lost script only when its message speaks of an
  // imported or importing module.
  const lost = new TypeError(`Failed to fetch dynamically imported module: ${at('post.js')}`);
  const load = vi.fn().mockRejectedValueOnce(lost).mockRejectedValueOnce(lost).mockResolvedValue('page');
  await expect(importBundle(base, ['post.js'], load)).resolves.toBe('page');
  // The second call gets the promise kept under the first address, so `load` stays at three calls.
  await expect(importBundle(base, ['post.js'], load)).resolves.toBe('page');
  expect(load.mock.calls.flat()).toEqual([
    at('post.js'),
    at('post.js?cache-bust=true&retry-attempt=1'),
    at('post.js?cache-bust=true&retry-attempt=2'),
  ]);
});

test('Firefox imports nothing before it is there with all that it needs', async () => {
  vel.browser = 'moz';
  const load = vi.fn().mockResolvedValue('page');
  // The answers are used up in this order: `post.js` comes and `parts.js` fails; the second
  // `post.js` comes and `parts.js` gets a 404. The third attempt falls back to the default answer
  // for both.
  fetchFile
    .mockResolvedValueOnce(new Response('code'))
    .mockRejectedValueOnce(new TypeError('NetworkError when attempting to fetch resource.'))
    .mockResolvedValueOnce(new Response('code'))
    .mockResolvedValueOnce(new Response('nothing here', { status: 404 }));
  await expect(importBundle(base, ['post.js', 'parts.js'], load)).resolves.toBe('page');
  const [second, third] = [1, 2].map((attempt) => `post.js?cache-bust=true&retry-attempt=${attempt}`);
  expect(getAsked()).toEqual(['post.js', 'parts.js', second, 'parts.js', third, 'parts.js']);
  // A missing file rejects the attempt before `load` is reached, so only the third address is ever
  // imported.
  expect(load.mock.calls).toEqual([[at(third)]]);
  // What others need too has come by now.
  await importBundle(base, ['page.js', 'parts.js'], load);
  expect(getAsked().slice(6)).toEqual(['page.js']);
});

test.each([
  ['chrome', () => [...document.head.querySelectorAll('link')].map(({ href }) => href)],
  ['moz', () => getAsked().map(at)],
] as const)(
  'files that are brought ahead run once somebody imports them, in %s',
  async (browser, getBrought) => {
    vel.browser = browser;
    const load = vi.fn().mockResolvedValue('editor');
    // While `bringFiles` runs, `importBundle` returns a promise that never settles and stores no
    // bundle, which leaves the later import free to run the code.
    bringFiles(() => importBundle(base, ['editor.js', 'form.js'], load));
    expect(getBrought()).toEqual(expect.arrayContaining([at('editor.js'), at('form.js')]));
    expect(load).not.toHaveBeenCalled();
    await expect(importBundle(base, ['editor.js', 'form.js'], load)).resolves.toBe('editor');
  },
);

test('a file that got lost ahead comes beside the one that imports it after all', () => {
  const bringForm = () => bringFiles(() => importBundle(base, ['form.js']));
  const findLink = () => document.head.querySelector(`link[href="${at('form.js')}"]`);
  bringForm();
  // The failed link must go, for `preload` skips an address that already has one.
  findLink()?.dispatchEvent(new Event('error'));
  expect(findLink()).toBeNull();
  bringForm();
  expect(findLink()).not.toBeNull();
});

test.each(['chrome', 'moz'] as const)(
  'a script that never answers fails after three retries of two minutes each, in %s',
  async (browser) => {
    vel.browser = browser;
    vi.useFakeTimers();
    const silence = () => new Promise<never>(() => {});
    fetchFile.mockImplementation(silence);
    // The handler is attached before the clock moves, so the rejection is never unhandled and
    // `result` becomes the error itself.
    const result = importBundle(base, ['post-1a2b.js'], silence).catch((error) => error);
    // One first attempt and three retries make 4 × 120,000 ms. The async variant lets promises
    // settle between timers, which the next attempt needs to set its own.
    await vi.advanceTimersByTimeAsync(4 * 120_000);
    expect(await result).toMatchObject({
      name: 'ChunkLoadError',
      type: 'req-abort-bad-connection',
      message: `Loading chunk post-1a2b failed after 3 retries.\n(timeout: ${at('post-1a2b.js')}?cache-bust=true&retry-attempt=3)`,
    });
  },
);

test('a module that fails by itself is not loaded again', async () => {
  const load = vi.fn().mockRejectedValue(new TypeError('x is not a function'));
  await expect(importBundle(base, ['broken.js'], load)).rejects.toThrow('x is not a function');
  expect(load).toHaveBeenCalledOnce();
});
