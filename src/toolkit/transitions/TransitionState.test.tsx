/*
 * Drives the component through changes of its item on a fake clock and reads item and phase from
 * the drawn text, so a fade-out needs no real waiting.
 */
import { act, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TransitionState } from './TransitionState';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms));

function show(animate: boolean | 'always') {
  const draw = (id: string | null) => (
    <TransitionState id={id} animate={animate}>
      {(shown, phase) => `${shown} ${phase}`}
    </TransitionState>
  );
  const view = render(draw('first'));
  return { set: (id: string | null) => view.rerender(draw(id)), text: () => view.container.textContent };
}

test('an item that is set again during its own fade-out comes back and stays', () => {
  const { set, text } = show(true);
  set(null);
  expect(text()).toBe('first exited');
  wait(300);
  // At 300 of 500 ms the effect's cleanup drops the pending timer; otherwise it would still swap
  // in the empty state.
  set('first');
  expect(text()).toBe('first entered');
  wait(1000);
  expect(text()).toBe('first entered');
});

test('with "always" one item leaves before the next enters', () => {
  const { set, text } = show('always');
  set('second');
  // No duration is given, so the default of 500 ms applies: 499 + 1.
  wait(499);
  expect(text()).toBe('first exited');
  wait(1);
  expect(text()).toBe('second entered');
});
