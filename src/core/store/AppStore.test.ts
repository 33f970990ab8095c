/*
 * Exercises the shared store through its public surface: tests dispatch actions, then read the
 * state back through selectors or directly. They all work on the one `AppStore`, so whatever the
 * setup doesn't clear carries over from test to test. Identity checks with `toBe` show which
 * records were replaced and which were left untouched. Times from `performance.now()` play the
 * part of the moment at which an answer was asked for, to settle whether it may overwrite what the
 * reader has done.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Comment } from '../records/comment';
import type { Installation } from '../records/installation';
import type { Post } from '../records/post';
import { fakeServer } from '../requests/fakeServer';
import { sessionEvents } from '../session/sessionEvents';
import { type AppAction, AppStore } from './AppStore';
import {
  CommentActionType,
  commentCache,
  commentCacheBulk,
  commentRemove,
  commentSetEditable,
  commentSetRepliable,
  isCommentInEdit,
  selectComment,
} from './commentSlice';
import { installationCache, selectInstallation } from './installationSlice';
import { cacheAll, cacheMenuItem, selectorMenuItem, setDropdownUnderlayVisibility } from './menuSlice';
import {
  postAddComment,
  postClearCache,
  postRemove,
  postRemoveComment,
  postResetTranslation,
  postUpdate,
  postUpdateAcknowledgement,
  postUpdateBulk,
  postUpdateLike,
  selectPost,
} from './postSlice';
import { SliceActionType } from './SliceActionType';
import { selectSearchQuery, setSearchQuery } from './searchQuerySlice';

const likes = { total: 1, isLiked: true };
const acknowledgements = { total: 1, isAcknowledged: true };
const comment = (id: string, text = '') => ({ id, text }) as Comment;
const state = () => AppStore.getState();
const dispatchAll = (actions: AppAction[]) => {
  // Each dispatch finishes before the next begins, so every action meets the state that the one
  // before it left. The order of the list matters.
  for (const action of actions) AppStore.dispatch(action);
};

// Clearing the posts also drops their change times. `FLUSH` empties only the comments' `items`:
// their change times and open form ids survive, as do installations, menu and search text. Comment
// tests therefore use ids of their own.
beforeEach(() => dispatchAll([postClearCache(), { type: CommentActionType.FLUSH }]));

// The last column spells out nested values in full, because counting a comment and ending a
// translation alter objects that `post` shares with its stored copy. In the removal row the total
// is Math.max(0, 0 - 1), so it stays 0.
test.each<[string, Post, AppAction, Partial<Post>]>([
  ['a like', { id: 'p', likes: { total: 0, isLiked: false } }, postUpdateLike('p', likes), { likes }],
  ['an acknowledgement', { id: 'p' }, postUpdateAcknowledgement('p', acknowledgements), { acknowledgements }],
  [
    'a new comment',
    { id: 'p', comments: { total: 4 } },
    postAddComment({ id: 'p' }),
    { comments: { total: 5 } },
  ],
  [
    'a comment gone',
    { id: 'p', comments: { total: 0 } },
    postRemoveComment({ id: 'p' }),
    { comments: { total: 0 } },
  ],
  [
    'a translation gone',
    {
      id: 'p',
      contents: { de_DE: { title: 'Hallo' }, en_US: { title: 'Hello', translated: true } },
      links: { original: { href: '/o' }, like: { href: '/l' } },
    },
    postResetTranslation('p'),
    { contents: { de_DE: { title: 'Hallo' } }, links: { like: { href: '/l' } } },
  ],
])('%s gives the post a new record and leaves the others alone', (_, post, action, changed) => {
  const other = { id: 'other' };
  dispatchAll([postUpdateBulk([post, other]), action]);
  expect(selectPost(state(), 'p')).toEqual({ ...post, ...changed });
  expect(selectPost(state(), 'p')).not.toBe(post);
  // `withRecords` copies the map but not the records, so an untouched post remains the same object
  // and a view that selects it needn't render again.
  expect(selectPost(state(), 'other')).toBe(other);
});

test.each<[string, AppAction]>([
  ['a post without an id', postUpdate({ externalID: 'e' } as Post)],
  ['a like of an unknown post', postUpdateLike('unknown', likes)],
  ['the removal of an unknown post', postRemove({ id: 'unknown' })],
  ['a comment on a post that counts none', postAddComment({ id: 'plain' })],
  ['a reset of a post that nobody translated', postResetTranslation('plain')],
  ['no installations', { type: SliceActionType.INSTALLATION_CACHE_BULK, items: [] }],
])('%s changes nothing', (_, action) => {
  // This post has neither `comments` nor translated contents, so the count and the reset find
  // nothing to change.
  AppStore.dispatch(postUpdate({ id: 'plain' }));
  const before = state();
  AppStore.dispatch(action);
  // `combineReducers` returns the previous state object only if every reducer returned its own
  // slice unchanged. One needless copy in any of them would fail here.
  expect(state()).toBe(before);
});

test.each([
  ['the same post', '1', false],
  ['a post that has changed since', '2', true],
])('an abridged record of %s leaves its text', (_, updated, short) => {
  // Within a locale only `content` is carried over from the known text; the rest comes from the
  // abridged record. So the title becomes "New" and `kicker` disappears. `short` turns false when
  // `updated` is "1" on both sides, and stays true for "2", as the full text is then still to be
  // loaded.
  const old = { title: 'Old', kicker: 'No longer there', content: 'Text' };
  const full = { id: 'p', updated: '1', contents: { en_US: old } };
  dispatchAll([
    postUpdate(full),
    postUpdateBulk([{ id: 'p', updated, short: true, likes, contents: { en_US: { title: 'New' } } }]),
  ]);
  const contents = { en_US: { title: 'New', content: 'Text' } };
  expect(selectPost(state(), 'p')).toEqual({ id: 'p', updated, short, likes, contents });
});

// The bookmark is noted for `links` at now - 1 and the like for `likes` at now or later. The bulk
// answer was asked for at now - 2, before both, so it brings its contents but neither of those
// fields. An answer with a time after both changes replaces the whole post, contents included.
test('what a reader has done outlives answers that were asked for before, and no others', () => {
  const old = { id: 'p', likes: { total: 0, isLiked: false }, links: { create_bookmark: { href: '/b' } } };
  const bookmarked = { ...old, links: { delete_bookmark: { href: '/b' } } };
  const now = performance.now();
  dispatchAll([
    postUpdate(old),
    postUpdate(bookmarked, now - 1),
    postUpdateLike('p', likes),
    postUpdateBulk([{ ...old, contents: { en_US: { title: 'New' } } }], now - 2),
  ]);
  expect(selectPost(state(), 'p')).toEqual({ ...bookmarked, likes, contents: { en_US: { title: 'New' } } });
  AppStore.dispatch(postUpdateBulk([old], performance.now() + 1));
  expect(selectPost(state(), 'p')).toEqual(old);
});

test.each([
  ['stays while its text is the same', '1', true],
  ['ends when the text has changed', '2', false],
])('a translation that is read %s', (_, updated, isKept) => {
  // The post and the installation share the id "p" without clashing, since each slice has its own
  // map.
  const written = { id: 'p', updated: '1', contents: { de_DE: { title: 'Hallo', content: 'Text' } } };
  const translation = { en_US: { title: 'Hello', translated: true } };
  const original = { href: '/o' };
  const shown = { contents: { ...written.contents, ...translation }, links: { original } };
  const short = { id: 'p', updated, short: true, contents: { de_DE: { title: 'Hallo' } } };
  const page = { ...written, updated, pluginID: 'page' } as Installation;
  dispatchAll([
    postUpdate({ ...written, ...shown }),
    installationCache({ ...page, updated: '1', ...shown }),
    postUpdateBulk([short]),
    installationCache(page),
  ]);
  // Both slices go through the same `keepTranslation`, but the abridged post first has its texts
  // completed from the originals alone, which leaves the translation to be added back afterwards.
  const records = [selectPost(state(), 'p'), selectInstallation(state(), 'p')];
  for (const record of records) {
    expect([record?.contents?.en_US?.title, record?.links?.original]).toEqual(
      isKept ? ['Hello', original] : [undefined, undefined],
    );
  }
});

test('the store keeps the records themselves, the newest of each id', () => {
  // Two equal but distinct objects, so that `toBe` can tell which of them is stored. Removal goes
  // by id, which is why passing `first` removes `second`.
  const [first, second] = [{ id: 'p' }, { id: 'p' }];
  dispatchAll([postUpdate(first), postUpdate(second)]);
  expect(selectPost(state(), 'p')).toBe(second);
  AppStore.dispatch(postRemove(first));
  expect(selectPost(state(), 'p')).toBeUndefined();

  const page = { id: 'i', pluginID: 'page' } as Installation;
  AppStore.dispatch(installationCache(page));
  expect(selectInstallation(state(), 'i')).toBe(page);

  dispatchAll([
    commentCacheBulk([comment('c', 'old'), comment('d'), comment('c', 'new')]),
    commentRemove('d'),
  ]);
  expect(selectComment(state(), 'c')?.text).toBe('new');
  expect(selectComment(state(), 'd')).toBeNull();
});

test('what readers have changed or removed outlives an answer that was asked for before', () => {
  // One millisecond back makes this time strictly earlier than the changes below; a change counts
  // as later only if its time is greater, not equal.
  const late = performance.now() - 1;
  const read = () => ['e', 'f', 'g'].map((id) => selectComment(state(), id)?.text);
  // Caching "f" in bulk notes no change time, but removing it does. That time outlasts the record
  // and keeps the late answer from bringing "f" back.
  dispatchAll([commentCache(comment('e', 'changed')), commentCacheBulk([comment('f')]), commentRemove('f')]);
  AppStore.dispatch(commentCacheBulk([comment('e', 'old'), comment('f', 'old'), comment('g', 'new')], late));
  expect(read()).toEqual(['changed', undefined, 'new']);
  const again = performance.now() + 1;
  AppStore.dispatch(commentCacheBulk([comment('e', 'newer'), comment('f', 'restored')], again));
  expect(read()).toEqual(['newer', 'restored', 'new']);
});

test('a comment that is read in translation stays so when its record is renewed, until the reader ends that', () => {
  const [translate, retranslate] = [{ href: '/translate' }, { href: '/retranslate' }];
  const original = { ...comment('h', 'Hallo'), links: { translate } };
  const read = () => selectComment(state(), 'h');
  AppStore.dispatch(commentCache({ ...comment('h', 'Hello'), links: { retranslate } }));
  // Neither copy has an `updated`, which counts as unchanged. The text and the `retranslate` link
  // therefore stay, while the likes come from the new record.
  AppStore.dispatch(commentCacheBulk([{ ...original, likes: { total: 1, isLiked: false } }]));
  expect(read()).toMatchObject({ text: 'Hello', links: { retranslate }, likes: { total: 1 } });
  // A different `updated` means that the translation no longer matches its text, so the new record
  // is stored as it came.
  AppStore.dispatch(commentCacheBulk([{ ...original, updated: 'today' }]));
  expect(read()).toMatchObject({ text: 'Hallo', links: { translate } });
});

test('an id that every object answers to is no post', () => {
  // A plain object inherits `constructor` from its prototype, so a bare lookup would find a
  // function. `stored` accepts own keys only.
  expect(selectPost(state(), 'constructor')).toBeUndefined();
});

test.each([
  { form: 'edit', set: commentSetEditable, open: () => state().comment.editCommentId },
  { form: 'reply', set: commentSetRepliable, open: () => state().comment.replyCommentId },
])('one $form form is open, and only its own comment closes it', ({ set, open }) => {
  // The open id goes from "a" to "b", and closing "a" leaves it at "b" because the ids differ.
  dispatchAll([set('a', true), set('b', true), set('a', false)]);
  expect(open()).toBe('b');
  AppStore.dispatch(set('b', false));
  expect(open()).toBe('');
  // With no form open the stored id is "", so an empty id must be ruled out before the comparison
  // or it would match.
  expect(isCommentInEdit(state(), '')).toBe(false);
});

test('a changed menu makes the store forget its nodes, and nothing else of the menu', () => {
  dispatchAll([setDropdownUnderlayVisibility(true), cacheAll([{ id: 'n' }])]);
  // `AppStore` itself listens for this event and dispatches the flush.
  sessionEvents.emit('menuChanged', []);
  expect(state().menu).toEqual({ dropdownUnderlayVisibility: true, items: {} });
});

test('a menu node is loaded, kept and handed back; a refused one is not kept', async () => {
  fakeServer(({ url }) => (String(url).endsWith('/n') ? { body: { id: 'n' } } : { status: 403 }));
  const node = await AppStore.dispatch(cacheMenuItem('n'));
  // The request fails before the deferred action dispatches anything, so the error reaches the
  // caller through the returned promise and no node is stored.
  await expect(AppStore.dispatch(cacheMenuItem('secret'))).rejects.toMatchObject({ status: 403 });
  expect(selectorMenuItem(state())).toEqual({ n: node });
});

test('the search text is replaced', () => {
  dispatchAll([setSearchQuery('canteen'), setSearchQuery('menu')]);
  expect(selectSearchQuery(state())).toBe('menu');
});
