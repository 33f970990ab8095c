/*
 * Checks how the switch settles between three sources of its state: clicks, the `status` prop and
 * the imperative handle.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { Toggle, type ToggleHandle } from './Toggle';

const isOn = () => screen.getByRole('switch', { name: 'Push' }).getAttribute('aria-checked') === 'true';

test('follows its user, its owner and the code that holds it', () => {
  const handle = createRef<ToggleHandle>();
  // Reads the handle inside the callback, before any redraw, so the new status must already be in
  // place.
  const onToggle = vi.fn((status) => expect(handle.current?.getStatus()).toBe(status));
  const props = { label: 'Push', onToggle, ref: handle };
  const { rerender } = render(<Toggle {...props} status />);
  fireEvent.click(screen.getByRole('switch'));
  expect(onToggle).toHaveBeenLastCalledWith(false);

  // An unchanged `status` doesn't trigger the effect, so the user's choice stands; only going to
  // false and back resets it.
  rerender(<Toggle {...props} status />);
  expect(isOn()).toBe(false);
  rerender(<Toggle {...props} status={false} />);
  rerender(<Toggle {...props} status />);
  expect(isOn()).toBe(true);

  act(() => handle.current?.toggle(false, true));
  expect(isOn()).toBe(false);
  expect(onToggle).toHaveBeenCalledTimes(1);
  // The switch's own state is still off here; with `updateViaProps` the prop alone counts.
  rerender(<Toggle {...props} status updateViaProps />);
  expect(isOn()).toBe(true);

  act(() => handle.current?.disable(true));
  fireEvent.click(screen.getByRole('switch'));
  expect(onToggle).toHaveBeenCalledTimes(1);
});
