/*
 * Checks with fake timers that `searchFn` is called once typing has paused for 200 ms, and not at
 * all after the field was cleared or disposed of. The field is built anew before each test and is
 * active from the start, without which `search` would set no timer.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Search } from './Search';

const searchFn = vi.fn();
const clearFn = vi.fn();
let search: Search;

beforeEach(() => {
  vi.useFakeTimers();
  search = new Search({ searchFn, clearFn, activeByDefault: true, skipFocus: true });
});
afterEach(() => {
  vi.useRealTimers();
  vi.clearAllMocks();
});

function type(text: string): void {
  search.getInput().value = text;
  search.getInput().dispatchEvent(new Event('input'));
}

test('a search begins when typing pauses, with all that was typed', () => {
  type('a');
  vi.advanceTimersByTime(199);
  type('ad');
  vi.advanceTimersByTime(199);
  expect(searchFn).not.toHaveBeenCalled();
  // Completes 200 ms after "ad"; the timer of "a" was stopped 1 ms before its end.
  vi.advanceTimersByTime(1);
  expect(searchFn.mock.calls).toEqual([['ad']]);
});

test.each<[string, () => void]>([
  ['was cleared', () => search.clear()],
  ['has gone', () => search.dispose()],
])('nothing is searched once the field %s', (_, end) => {
  type('ada');
  end();
  vi.runAllTimers();
  expect(searchFn).not.toHaveBeenCalled();
});
