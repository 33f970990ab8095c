/*
 * Takes one search field through typing, debounced typing, clearing and unmounting, with mocks as
 * its callbacks. Timers are fake, so a delayed report comes only when the test runs them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SearchInput } from './SearchInput';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const type = (...texts: string[]) => {
  for (const value of texts) fireEvent.change(screen.getByRole('searchbox'), { target: { value } });
};

test('asks at once or when typing pauses, and not at all for a text that is gone', () => {
  const onQuery = vi.fn();
  const onClear = vi.fn();
  const props = { initialValue: 'pla', onQuery, onClear };
  const { rerender, unmount } = render(<SearchInput {...props} />);
  type('plan');
  expect(onQuery.mock.calls).toEqual([['plan']]);

  rerender(<SearchInput {...props} enableDebounce />);
  type('plane', 'planet');
  act(() => void vi.runAllTimers());
  // The first call is still "plan". "planet" cancelled the timer of "plane", so one more report
  // comes.
  expect(onQuery.mock.calls.slice(1)).toEqual([['planet']]);

  type('planets');
  fireEvent.click(screen.getByRole('button', { name: 'clear' }));
  expect(screen.getByRole<HTMLInputElement>('searchbox').value).toBe('');
  expect(onClear).toHaveBeenCalledOnce();
  type('p');
  unmount();
  // Unmounting clears the pending timer; otherwise "p" would be a third call.
  vi.runAllTimers();
  expect(onQuery).toHaveBeenCalledTimes(2);
});
