/*
 * Checks how collections pick what a reader sees: the conditions on a post, the previews in a
 * collection's text, and the way from a post to its collection. The tests use the real post cache
 * and replace just the user and the tags of the session. Each test that depends on tags sets them
 * first through carry.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { cacheMgr } from '../../../core/cache/cacheMgr';
import type { Post } from '../../../core/records/post';
import { authMgr } from '../../../core/session/authMgr';
import { findCollection } from './collectionLink';
import { appliesToConditions } from './conditions';
import { getCollectionPosts } from './getCollectionPosts';

const getUser = vi.spyOn(authMgr, 'getUser').mockReturnValue({ id: 'me' } as never);
const carry = (...tags: string[]) =>
  vi.spyOn(authMgr, 'hasTag').mockImplementation((tag) => tags.includes(tag));
beforeEach(() => cacheMgr.cleanPosts());

test.each([
  [['a', 'b'], true],
  [['c'], true],
  [['a'], false],
  [[], false],
])('with the tags %o a post belongs to a collection for a and b, or for c: %s', (tags, applies) => {
  carry(...tags);
  const source = { collection: { conditions: ['user-tag:a,branch-tag:b', 'user-tag:c'] } };
  expect(appliesToConditions({ source })).toBe(applies);
  // Without a user, each of the two lists fails at its first condition, so getUser is asked
  // exactly twice and both prepared answers are used up.
  getUser.mockReturnValueOnce(undefined as never).mockReturnValueOnce(undefined as never);
  expect(appliesToConditions({ source })).toBe(false);
  expect(appliesToConditions({})).toBe(true);
});

test('a collection keeps its own text and shows its known posts once, in its order, as far as their conditions hold', () => {
  carry('a');
  const preview = (id: string) => `<div data-type="postPreview" data-post-id="${id}"></div>`;
  const only = (tag: string, ...parts: string[]) =>
    `<div data-type="condition" data-cond="user-tag:${tag}">${parts.join('')}</div>`;
  // These posts come with the collection and are saved to the cache on the way. The id gone isn't
  // among them, so its preview stays in the text.
  const data = ['1', '2', '3', '4', '5'].map((id): Post => ({ id }));
  const collection: Post = { id: 'all', source: { collection: { childrenIDs: [], children: { data } } } };
  const own = '<style>p { color: red }</style><iframe src="/player"></iframe>';
  // Post 2 comes first and keeps that place when it appears again under a. Posts 3 and 4 need b
  // and vanish with their blocks. The collection's own preview is skipped, which leaves 2, 1, 5.
  const markup = `${own}${preview('2')}${only('a', preview('1'), preview('2'), only('b', preview('3')))}${only('b', preview('4'))}${preview('all')}${preview('gone')}${preview('5')}`;
  const { posts, content } = getCollectionPosts(collection, markup);
  expect(posts.map(({ id }) => id)).toEqual(['2', '1', '5']);
  expect(content).toBe(`${own}${preview('all')}${preview('gone')}`);
});

test('a post finds its collection by an id with the ending of public posts', () => {
  cacheMgr.savePost({ id: 'all' });
  expect(findCollection({ id: '1', source: { collection: { parentID: 'all-PUBLIC' } } })?.id).toBe('all');
});
