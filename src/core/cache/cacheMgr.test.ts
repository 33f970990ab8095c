/*
 * Runs the cache together with the real shared store, since a post lives in both and either may
 * change first. Posts take up most of the tests: one object per post, two ids for it, and removal
 * under every key. The rest covers users, channels, conversations, pictures and the delayed change
 * event.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../environment/appEnvironment';
import type { Conversation } from '../records/conversation';
import type { Channel, Post } from '../records/post';
import { AppStore } from '../store/AppStore';
import { postUpdate, postUpdateLike, selectPost } from '../store/postSlice';
import { cacheMgr } from './cacheMgr';

const post = (fields: Partial<Post>) => fields as Post;
const storedPost = (id: string) => selectPost(AppStore.getState(), id);

// Empties posts in the cache and the store. Users, channels and conversations stay from test to
// test, so new tests need ids of their own for them.
beforeEach(() => cacheMgr.cleanPosts());

test('a saved user takes over the new content, so all who hold it see it', () => {
  const user = cacheMgr.saveUser({ id: 'u', firstName: 'Ada', position: 'Engineer' });
  expect(cacheMgr.saveUser({ id: 'u', firstName: 'Grace' })).toBe(user);
  expect(cacheMgr.getUser('u')).toBe(user);
  // The position is gone: new content replaces the old and is not merged into it.
  expect(user).toEqual({ id: 'u', firstName: 'Grace' });
});

test.each([
  { known: 'first seen here', begin: () => {} },
  { known: 'known from a feed', begin: () => AppStore.dispatch(postUpdate({ id: 'p' })) },
])('a post $known and liked after its first save stays one object that is up to date', ({ begin }) => {
  // In the second case only the store knows "p"; savePost finds it there and goes on with that
  // object.
  begin();
  const held = cacheMgr.savePost({ id: 'p', externalID: 'e', likes: { total: 0, isLiked: false } });
  // The like reaches the store alone. getPost sees it under "e" too, because the cached post's id
  // leads back to the store.
  AppStore.dispatch(postUpdateLike('p', { total: 1, isLiked: true }));
  for (const key of ['p', 'e']) expect(cacheMgr.getPost(key)?.likes?.total).toBe(1);
  for (const total of [1, 2]) {
    const saved = { id: 'p', likes: { total, isLiked: true } };
    expect(cacheMgr.savePost(saved)).toBe(held);
    for (const seen of [held, cacheMgr.getPost('p'), storedPost('p')]) expect(seen).toEqual(saved);
  }
});

test('a post is found by either id and forgotten under both', () => {
  // Without an id the post stands under "e" only; the next save, with both ids, adds "p".
  const saved = cacheMgr.savePost(post({ externalID: 'e' }));
  expect([cacheMgr.getPost('e'), cacheMgr.getPost('p')]).toEqual([saved, null]);
  cacheMgr.savePost({ id: 'p', externalID: 'e' });
  expect(cacheMgr.removePost({ id: 'p' })).toBe(true);
  // Removal by id alone also clears "e", as removePost goes through all keys of the post.
  expect([cacheMgr.getPost('e'), cacheMgr.getPost('p'), storedPost('p')]).toEqual([null, null, undefined]);
  expect(cacheMgr.removePost({ id: 'p' })).toBeNull();
  expect(cacheMgr.savePost(post({}))).toBeNull();
});

test.each([
  { option: true, found: ['article', 'article-Public'] },
  { option: false, found: ['article-Public'] },
])('the public ending of an external id can be left out: $option', ({ option, found }) => {
  const options = vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue(option);
  const saved = { id: 'p', externalID: 'article-Public' };
  cacheMgr.savePost(saved);
  // The alias is settled while saving, so the lookups below work without the option.
  options.mockRestore();
  const names = ['article', 'article-Public'];
  expect(names.filter((name) => cacheMgr.getPost(name) === saved)).toEqual(found);
  cacheMgr.removePost(saved);
  expect(names.filter((name) => cacheMgr.getPost(name))).toEqual([]);
});

test('views hear of a changed post after the current work', async () => {
  const changed = vi.fn();
  cacheMgr.on('postsChanged', changed);
  cacheMgr.dispatchPostsChanged('p');
  expect(changed).not.toHaveBeenCalled();
  await Promise.resolve();
  expect(changed).toHaveBeenCalledWith('p');
});

test('a channel is kept without its posts', () => {
  const channel = { id: 'c', pluginID: 'news', articles: { data: [], total: 0 } } as Channel;
  expect(cacheMgr.saveChannel('c', channel)).toEqual({ id: 'c', pluginID: 'news' });
  // The caller's channel keeps its posts; only the cached copy lacks them.
  expect(channel.articles).toBeDefined();
});

test('conversations are kept by chat, those without a message apart', () => {
  const [stored, begun] = ['c', 'new-1'].map((id) => ({ id }) as Conversation);
  cacheMgr.saveConversation(stored, 'chat');
  cacheMgr.saveConversation(begun, 'chat');
  expect(cacheMgr.getConversations('chat')).toEqual([stored, begun]);
  // An id containing "new-" is what sets "new-1" apart from "c".
  expect(cacheMgr.getTemporaryConversations('chat')).toEqual([begun]);
  cacheMgr.removeConversation('c', 'chat');
  expect(cacheMgr.getConversation('c', 'chat')).toBeNull();
  // An unknown or absent owner gives an empty list, not null.
  expect([cacheMgr.getConversations('other'), cacheMgr.getConversations()]).toEqual([[], []]);
});

test('a picture counts as asked for once', () => {
  // The entries run in order: the first call stores the address, the second finds it.
  expect([cacheMgr.cacheImage('/a.png'), cacheMgr.cacheImage('/a.png')]).toEqual(['/a.png', null]);
  cacheMgr.cleanCache('images');
  expect(cacheMgr.imageCached('/a.png')).toBe(false);
});
