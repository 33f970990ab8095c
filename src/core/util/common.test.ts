/*
 * Exercises the general helpers on the inputs where they could easily go wrong: records that
 * contain themselves, a target that is its own source, missing lists, broken escapes and malformed
 * base64.
 */
import { afterEach, expect, test, vi } from 'vitest';
import {
  copy,
  dataURItoBlob,
  debounce,
  diffArrays,
  escapeRegExp,
  parseURLParams,
  replaceObject,
} from './common';

afterEach(() => vi.useRealTimers());

test('copies deeply, without functions, whatever refers to itself', () => {
  const post = { id: '1', tags: ['a'], date: new Date(5), show: () => 1, self: {} as unknown };
  // The cycle ends only because a copy is registered before its members are copied.
  post.self = post;
  const copied = copy(post);
  copied.tags.push('b');
  expect(post.tags).toEqual(['a']);
  expect(copied.date).toEqual(new Date(5));
  expect(copied.self).toBe(copied);
  expect('show' in copied).toBe(false);
  expect(() => copy({ views: new WeakMap() })).toThrow();
});

test('replaces the content of a record that others hold, even by itself', () => {
  const held: Record<string, number> = { old: 1, both: 1 };
  replaceObject(held, { both: 2 });
  expect(held).toEqual({ both: 2 });
  // Clearing the target first would empty the source too, so the same object has to be returned
  // untouched.
  replaceObject(held, held);
  expect(held).toEqual({ both: 2 });
});

test('runs a debounced function once and reports each replaced call', () => {
  vi.useFakeTimers();
  const run = vi.fn();
  const onSkip = vi.fn();
  const save = debounce(run, 300, onSkip);
  save(1);
  vi.advanceTimersByTime(200);
  save(2);
  vi.advanceTimersByTime(299);
  expect(run).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  // The second call has already run at 500 ms, so this one replaces nothing and `onSkip` stays at
  // one.
  save(3);
  vi.advanceTimersByTime(300);
  expect(run.mock.calls).toEqual([[2], [3]]);
  expect(onSkip).toHaveBeenCalledTimes(1);
});

test('reads the parameters of any query text', () => {
  // The broken escape in `bad` must merely not throw; its value is left unchecked.
  expect(parseURLParams('a=b%20c&d&url=%2Fx%3Fy%3D1&bad=%E0%A4%A')).toMatchObject({
    a: 'b c',
    d: '',
    url: '/x?y=1',
  });
});

test('finds what differs between two lists', () => {
  expect(diffArrays(['a', 'b'], ['b', 'c'])).toEqual(['a', 'c']);
  expect(diffArrays(undefined, [])).toEqual([]);
});

test('makes any text match literally', () => {
  const text = 'a.b*(c)[d]{e}^$|\\/-+?';
  // The `u` flag rejects needless escapes such as `\-`, hence the hyphen's escape as `\x2d`.
  expect(new RegExp(`^${escapeRegExp(text)}$`, 'u').test(text)).toBe(true);
});

test('decodes a data address and refuses others', async () => {
  const blob = dataURItoBlob('data:image/png;base64,iVBO/w==');
  expect(blob?.type).toBe('image/png');
  // Eight base64 characters hold six bytes, less two for the padding.
  expect(blob?.size).toBe(4);
  expect(dataURItoBlob('data:image/png;base64,%%')).toBeUndefined();
  expect(dataURItoBlob('/img.png')).toBeUndefined();
});
