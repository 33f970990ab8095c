/*
 * Drives the hook through a bare button with real DOM events and fake time. The handlers write
 * into one shared list, which each step empties, so an expectation sees just its own step.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useHoverIntent } from './useHoverIntent';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const heard: string[] = [];

function Entry() {
  const [, setElement] = useHoverIntent<HTMLButtonElement>({
    mouseenter: () => heard.push('in'),
    mouseleave: () => heard.push('out'),
  });
  return <button type="button" ref={setElement} />;
}

test('people point at what they move to and rest on, not at what appears below a resting pointer', () => {
  render(<Entry />);
  const entry = screen.getByRole('button');
  const after = (ms: number, ...events: string[]) => {
    for (const type of events) fireEvent(entry, new MouseEvent(type));
    vi.advanceTimersByTime(ms);
    return heard.splice(0);
  };

  expect(after(1000, 'mouseenter')).toEqual([]);
  // The second movement starts no timer of its own, because the listener for movements is gone
  // after the first.
  expect(after(200, 'mousemove', 'mousemove')).toEqual(['in']);
  expect(after(1000, 'mouseleave')).toEqual(['out']);
  expect(after(1000, 'mouseenter', 'mousemove', 'click', 'mousemove')).toEqual([]);
  // Only 100 of the 200 ms pass here, so the next leave still cancels the entry.
  expect(after(100, 'mouseleave', 'mouseenter', 'mousemove')).toEqual(['out']);
  expect(after(1000, 'mouseleave')).toEqual(['out']);
});
