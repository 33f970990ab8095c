import { expect, test } from 'vitest';
import type { Post } from '../../core/records/post';
import { fakeServer } from '../../core/requests/fakeServer';
import { AppStore } from '../../core/store/AppStore';
import { selectPost } from '../../core/store/postSlice';
import { PostModel } from './PostModel';
import { toggleBookmark } from './postActions';

const link = { href: 'https://kesmo.example/api/bookmarks/p1', method: 'DELETE' };
const kept: Post = { id: 'p1', links: { bookmark: link, delete_bookmark: link } };
const isKept = () => new PostModel(selectPost(AppStore.getState(), 'p1') as Post).isBookmarked;

test('a post is kept and given up, also where the server offers no link for it or the post can’t be read again', async () => {
  const server = fakeServer(({ method }) => {
    if (method === 'POST') return { body: { target: kept } };
    return { status: method === 'DELETE' ? 204 : 500 };
  });
  await toggleBookmark(new PostModel({ id: 'p1', links: {} }));
  expect(server.requests[0]).toMatchObject({
    path: '/api/bookmarks',
    body: { targetID: 'p1', targetType: 'post' },
  });
  expect(isKept()).toBe(true);
  await toggleBookmark(new PostModel(kept));
  expect(isKept()).toBe(false);
});
