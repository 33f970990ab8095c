/*
 * Checks that a drag begun by keyboard can be ended through `closeTopLayer`, and that its layer is
 * gone afterwards.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { closeTopLayer } from '../../core/navigation/layers';
import { SortableList } from './SortableList';

test('the way back ends a drag, also in the moment in which it begins', async () => {
  Element.prototype.scrollIntoView = () => {};
  const items = [{ id: 'a' }, { id: 'b' }];
  render(
    <SortableList items={items} maxHeight={400} onMove={() => {}}>
      {({ id }) => id}
    </SortableList>,
  );
  const findLifted = () => document.querySelector('[data-lifted="true"]');
  fireEvent.keyDown(screen.getAllByRole('button')[0], { code: 'Space' });
  expect(findLifted()).not.toBeNull();
  // Closes without waiting, while the sensor may not listen for Escape yet; `cancelDrag` must send
  // the key late enough.
  act(() => expect(closeTopLayer()).toBe(true));
  await waitFor(() => expect(findLifted()).toBeNull());
  await waitFor(() => expect(closeTopLayer()).toBe(false));
});
