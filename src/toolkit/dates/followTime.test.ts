import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useToday } from './followTime';

afterEach(() => vi.useRealTimers());

test('what is open overnight is drawn again when the day has changed, and only then', () => {
  vi.useFakeTimers({ now: new Date(2024, 5, 12, 23, 50) });
  const draw = vi.fn(useToday);
  const { result } = renderHook(draw);
  act(() => vi.advanceTimersByTime(5 * 60_000));
  expect(draw).toHaveBeenCalledTimes(1);
  act(() => vi.advanceTimersByTime(6 * 60_000));
  expect(result.current).toBe('Thu Jun 13 2024');
});
