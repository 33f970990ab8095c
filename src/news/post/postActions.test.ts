/*
 * Runs the post actions against a fake server and checks what reaches the store, a rendered
 * classic feed and the listeners for changed posts. Both tests work on the shared store, so each
 * has a post id of its own.
 */
import { expect, test, vi } from 'vitest';
import { cacheMgr } from '../../core/cache/cacheMgr';
import type { Channel, Post } from '../../core/records/post';
import { fakeServer } from '../../core/requests/fakeServer';
import { AppStore } from '../../core/store/AppStore';
import { selectPost } from '../../core/store/postSlice';
import { FeedRenderer } from '../classic/FeedRenderer';
import { actOnPost } from '../classic/post/actOnPost';
import { PostModel } from './PostModel';
import { toggleBookmark, toggleLike } from './postActions';

const link = { href: 'https://kesmo.example/api/bookmarks/p1', method: 'DELETE' };
const kept: Post = { id: 'p1', links: { bookmark: link, delete_bookmark: link } };
/**
 * Builds a new model from the store each time, so the answer shows what the action stored and not
 * what the model passed to it holds.
 */
const isKept = () => new PostModel(selectPost(AppStore.getState(), 'p1') as Post).isBookmarked;

test('a post is kept and given up, also where the server offers no link for it or the post can’t be read again', async () => {
  // Only keeping and giving up succeed; any other request, such as reading the post again, fails
  // with 500.
  const server = fakeServer(({ method }) => {
    if (method === 'POST') return { body: { target: kept } };
    return { status: method === 'DELETE' ? 204 : 500 };
  });
  // With no links on the post, the request has to go to the general address and name its target in
  // the body.
  await toggleBookmark(new PostModel({ id: 'p1', links: {} }));
  expect(server.requests[0]).toMatchObject({
    path: '/api/bookmarks',
    body: { targetID: 'p1', targetType: 'post' },
  });
  expect(isKept()).toBe(true);
  await toggleBookmark(new PostModel(kept));
  expect(isKept()).toBe(false);
});

test('a classic feed shows a like that is given elsewhere, and hears of each change once', async () => {
  const channel = { id: 'c', contentType: 'articles' } as Channel;
  const post: Post = { id: 'p2', channel, likingAllowed: true, likingEnabled: true };
  // Addresses with "like" in them answer with the new total of 3; all others return the post
  // unchanged.
  fakeServer(({ url }) => ({ body: String(url).includes('like') ? { isLiked: true, total: 3 } : post }));
  const hear = vi.fn();
  cacheMgr.on('postsChanged', hear);
  const feed = new FeedRenderer({
    type: 'posts',
    useSynchronousRendering: true,
    listenForPostsChanges: true,
  });
  feed.render({ data: [post], total: 1 });
  await toggleLike(new PostModel(post));
  expect(feed.getWidget().querySelector('.likes')?.textContent).toContain('3');

  const button = document.createElement('button');
  button.className = 'action-bookmark';
  actOnPost(post, button);
  // A new button is enabled, so this waits for the action only because actOnPost disables the
  // button before it returns.
  await vi.waitFor(() => expect(button.disabled).toBe(false));
  // One call comes from the like and one from the bookmark; a change announced twice would add a
  // third.
  expect(hear.mock.calls).toEqual([['p2'], ['p2']]);
});
