/*
 * Checks the steps and limits of `useZoom` without an element to scroll.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useZoom } from './useZoom';

test('five steps lead exactly to the double size, four to a fifth, and no further', () => {
  const { result } = renderHook(() => useZoom({ current: null }));
  const press = (button: 'zoomIn' | 'zoomOut', times: number) => {
    // Each press gets its own `act`, so the next one reads the result of a new render.
    for (let time = 0; time < times; time += 1) act(() => result.current[button]());
  };
  press('zoomIn', 5);
  expect(result.current).toMatchObject({ scale: 2, canZoomIn: false, canZoomOut: true });
  press('zoomIn', 1);
  expect(result.current.scale).toBe(2);
  // Nine presses lead from 10 steps to 1, and 1 / 5 is 0.2.
  press('zoomOut', 9);
  expect(result.current).toMatchObject({ scale: 0.2, canZoomIn: true, canZoomOut: false });
});
