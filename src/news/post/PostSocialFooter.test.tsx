/*
 * Checks the row of social buttons and counts below a post, from the click through the request to
 * the changed display. The Footer helper reads the post from the store, as the like tests need:
 * the reply changes the stored record, and the footer is drawn anew from it. Before each test the
 * store gets the same post back, and adapters stand in for toasts and translations. Requests are
 * answered by a fake server that also records them.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Post } from '../../core/records/post';
import { fakeServer } from '../../core/requests/fakeServer';
import { vel } from '../../core/root/vel';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { setI18nAdapter } from '../../core/slots/i18nSlot';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate, selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { PostModel } from './PostModel';
import { PostSocialFooter } from './PostSocialFooter';

/**
 * The same link also serves as create_bookmark, since no test here clicks that button.
 */
const like = { href: 'https://kesmo.example/api/posts/p1/likes', method: 'POST' };
const post: Post = {
  id: 'p1',
  published: '2026-05-04T08:00:00Z',
  likes: { total: 1, isLiked: false },
  comments: { total: 0, rights: ['CREATE'] },
  likingAllowed: true,
  likingEnabled: true,
  commentingAllowed: true,
  commentingEnabled: true,
  sharingAllowed: true,
  sharingEnabled: true,
  links: { like, create_bookmark: like },
};
const toast = vi.fn();

/**
 * A new PostModel is built on each render, so the buttons follow the stored record.
 */
function Footer({ isDetail }: { isDetail?: boolean }) {
  const record = useAppStore((state) => selectPost(state, 'p1')) ?? post;
  return <PostSocialFooter post={new PostModel(record)} isDetail={isDetail} />;
}

/**
 * Lists the action classes in document order, so the tests check the order of the buttons too.
 */
const buttons = () =>
  [...document.querySelectorAll('.social-button')].map(({ className }) => /action-\w+/.exec(className)?.[0]);

beforeEach(() => {
  setGrowlAdapter({ show: toast });
  // Every key yields the same words, which is why a number of comments also reads as likes below.
  setI18nAdapter({ useInformalTranslations: false, get: (_key, count) => `${count} likes` });
  AppStore.dispatch(postUpdate(post));
});
afterEach(() => {
  toast.mockClear();
  vel.isPublic = false;
});

test('a like is sent once and shows when the server has agreed', async () => {
  // Replaced once the request arrives, so the test must wait for that request before it calls
  // this.
  let agree = () => {};
  const server = fakeServer(
    () =>
      new Promise((resolve) => {
        agree = () => resolve({ body: { isLiked: true, total: 2 } });
      }),
  );
  render(<Footer />);
  const button = screen.getByRole('switch');
  fireEvent.click(button);
  // The second click falls into the running action and must not send another request.
  fireEvent.click(button);
  expect(button.getAttribute('aria-disabled')).toBe('true');
  // The switch stays off while the server hasn't answered.
  expect(button.getAttribute('aria-checked')).toBe('false');
  await waitFor(() => expect(server.requests).toHaveLength(1));
  agree();
  await waitFor(() => expect(button.getAttribute('aria-checked')).toBe('true'));
  // The 2 is the total from the server's reply, not a count raised in the browser.
  expect(document.querySelector('.likes')?.textContent).toMatch(/^2\u00a0/);
  await waitFor(() => expect(button.getAttribute('aria-disabled')).toBeNull());
});

test('a like that fails says so, changes nothing and can be repeated', async () => {
  const server = fakeServer(() => ({ status: 500, body: { type: 'Oops' } }));
  render(<Footer />);
  const button = screen.getByRole('switch');
  fireEvent.click(button);
  await waitFor(() => expect(toast).toHaveBeenCalledOnce());
  expect(document.querySelector('.likes')?.textContent).toMatch(/^1\u00a0/);
  // The button has to be free again first, because a click during a running action is dropped.
  await waitFor(() => expect(button.getAttribute('aria-disabled')).toBeNull());
  fireEvent.click(button);
  await waitFor(() => expect(server.requests).toHaveLength(2));
});

// A feed has the comment button before sharing, the post itself has it last and adds the bookmark.
// For visitors the counts disappear as well.
test('visitors can only share, and bookmarks belong to the post itself', () => {
  const { rerender } = render(<Footer />);
  expect(buttons()).toEqual(['action-like', 'action-comment', 'action-share']);
  rerender(<Footer isDetail />);
  expect(buttons()).toEqual(['action-like', 'action-bookmark', 'action-share', 'action-comment']);
  vel.isPublic = true;
  rerender(<Footer />);
  expect(buttons()).toEqual(['action-share']);
  expect(document.querySelector('.news-feed-post-social-counts')).toBeNull();
});

// The first two posts count as drafts and show no number of comments at all. The third has no
// CREATE right, so the button is missing but the 3 stays.
test.each<[string, Partial<Post>, count: string | undefined]>([
  ['a draft', { published: null }, undefined],
  ['a post that is still to appear', { published: '2999-05-04T08:00:00Z' }, undefined],
  ['a post that somebody else may comment', { comments: { total: 3, rights: [] } }, '3\u00a0likes'],
])('%s invites to no comment', (_, more, count) => {
  // Overwrites the record stored before the test, as the footer prefers the store.
  AppStore.dispatch(postUpdate({ ...post, ...more }));
  render(<Footer isDetail />);
  expect(buttons()).toEqual(['action-like', 'action-bookmark', 'action-share']);
  expect(document.querySelector('.comments')?.textContent).toBe(count);
});

test('the number of comments leads to them, unless something else has handled the click', () => {
  const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
  render(<Footer />);
  const count = document.querySelector('.comments') as HTMLElement;
  const prevent = (event: Event) => event.preventDefault();
  // Listening in the capture phase on the document runs before the count's own handler, which then
  // finds the click already prevented.
  document.addEventListener('click', prevent, true);
  fireEvent.click(count);
  document.removeEventListener('click', prevent, true);
  expect(goTo).not.toHaveBeenCalled();
  fireEvent.keyDown(count, { key: 'Enter' });
  // Exactly one call is expected, the one from the Enter key.
  expect(goTo.mock.calls).toEqual([['/content/news/article/p1/comments']]);
});
