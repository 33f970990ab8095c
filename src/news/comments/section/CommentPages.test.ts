import { beforeEach, expect, test, vi } from 'vitest';
import { linkStore } from '../../../core/links/LinkStore';
import type { Comment } from '../../../core/records/comment';
import type { PagedList } from '../../../core/records/paging';
import { AppStore } from '../../../core/store/AppStore';
import { commentCache } from '../../../core/store/commentSlice';
import { CommentPages } from './CommentPages';

/** What the server has, newest first. */
let written: number[];
/** How many older comments were asked for, each time. */
let limits: number[];
const addressOf = (after: number) => `https://a.example/comments?limit=5&after=${after}`;

function answer(href: string): PagedList<Comment> {
  const query = new URL(href).searchParams;
  const limit = Number(query.get('limit'));
  const rest = written.filter((number) => number < Number(query.get('after')));
  const data = rest.slice(0, limit).map((number) => ({ id: `${number}`, text: '', created: '' }));
  const next = rest.length > limit ? { href: addressOf(rest[limit - 1]) } : undefined;
  return { data, total: written.length, limit, links: { next } };
}

let pages: CommentPages;
const shown = () => pages.state.get().ids.join(' ');
beforeEach(async () => {
  written = Array.from({ length: 30 }, (_, index) => 30 - index);
  limits = [];
  vi.spyOn(linkStore, 'performActionPromise').mockImplementation(async (entity) => {
    const page = answer(entity?.links?.next?.href ?? '');
    limits.push(page.limit ?? 0);
    return page as never;
  });
  pages = new CommentPages(async () => answer(addressOf(99)), 'post', 'p');
  await pages.reload();
});

test.each([
  ['reaches them', [31, 32], [28], '32 31 30 29 27 26 25 24 23 22 21'],
  ['doesn’t, since others have written much', [31, 32, 33, 34, 35, 36], [], '36 35 34 33 32'],
])('older comments stay if the new first page %s', async (_, added, deleted, expected) => {
  await pages.loadMore();
  written = [...added.reverse(), ...written].filter((number) => !deleted.includes(number));
  await pages.reload();
  expect(shown()).toBe(expected);
  await pages.loadMore();
  expect(shown().split(' ')).toHaveLength(expected.split(' ').length + 5);
});

test('older comments come once, also if they are asked for twice and the list is renewed meanwhile', async () => {
  const asked = [pages.loadMore(), pages.loadMore(), pages.reload()];
  await Promise.all(asked);
  expect(shown()).toBe('30 29 28 27 26 25 24 23 22 21');
  expect(limits).toEqual([5]);
});

test('a search takes large pages, and whoever reads on afterwards gets small ones', async () => {
  await pages.loadMore(20);
  await pages.loadMore();
  expect(pages.state.get().ids).toHaveLength(30);
  expect(limits).toEqual([20, 5]);
});

test.each([
  ['all answers came with their comment', 1, 0],
  ['there are more', 2, 1],
])('where %s (%i), so many requests follow: %i', (_, total, requests) => {
  const reply = { id: 'reply', text: '', created: '' };
  AppStore.dispatch(commentCache({ ...reply, id: 'c', comments: { total, data: [reply] } }));
  const load = vi.fn(async () => answer(addressOf(99)));
  new CommentPages(load, 'comment', 'c').open();
  expect(load).toHaveBeenCalledTimes(requests);
});
