/*
 * Runs the confirm button inside a whole post through a refused and then an accepted attempt. The
 * fake server first answers that nothing is acknowledged, which must bring a message and a usable
 * button, and then that it is, which must show the done state before the button goes.
 */
import { fireEvent, render, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { Post } from '../../core/records/post';
import { fakeServer } from '../../core/requests/fakeServer';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate } from '../../core/store/postSlice';
import { PostDetail } from './PostDetail';

const toast = vi.fn();
setGrowlAdapter({ show: toast });

const post: Post = {
  id: 'p1',
  acknowledgingAllowed: true,
  acknowledgingEnabled: true,
  acknowledgements: { total: 0, isAcknowledged: false },
  likingAllowed: true,
  likingEnabled: true,
  contents: { en_US: { title: 'New crossing' } },
};

test('what the server has not confirmed can be confirmed again; then the keyboard goes on below', async () => {
  let isAcknowledged = false;
  // The answer reads the variable when it is built, so changing it below changes the second reply.
  const server = fakeServer(() => ({ body: { total: 1, isAcknowledged } }));
  AppStore.dispatch(postUpdate(post));
  render(<PostDetail data={post} />);
  const button = document.querySelector('.action-acknowledge') as HTMLElement;
  button.focus();
  fireEvent.click(button);
  await waitFor(() => expect(toast).toHaveBeenCalledOnce());
  await waitFor(() => expect(button.getAttribute('aria-disabled')).toBe('false'));

  isAcknowledged = true;
  fireEvent.click(button);
  await waitFor(() => expect(button.classList).toContain('is-done'));
  // The focus stays during the done state because the button is only aria-disabled; it moves to
  // the footer when the button goes.
  expect(document.activeElement).toBe(button);
  await waitFor(() => expect(button.isConnected).toBe(false));
  expect(document.activeElement?.closest('footer')).not.toBeNull();
  expect(server.requests).toHaveLength(2);
});
