/*
 * Runs CommentPages against a small pretended server. Comments are plain numbers, a higher one
 * being newer, and answer() cuts a page out of them as the address of a link demands. The spy
 * serves the older pages and notes their limits, while first pages come through the function given
 * to the constructor. Before each test the first page, 30 to 26, is loaded.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { linkStore } from '../../../core/links/LinkStore';
import type { Comment } from '../../../core/records/comment';
import type { PagedList } from '../../../core/records/paging';
import { CommentPages } from './CommentPages';

/** What the server has, newest first. */
let written: number[];
/** How many older comments were asked for, each time. */
let limits: number[];
/**
 * A page begins below the number in "after", so 999 stands for the newest page.
 */
const addressOf = (after: number) => `https://a.example/comments?limit=5&after=${after}`;

function answer(href: string): PagedList<Comment> {
  const query = new URL(href).searchParams;
  const limit = Number(query.get('limit'));
  const rest = written.filter((number) => number < Number(query.get('after')));
  const data = rest.slice(0, limit).map((number) => ({ id: `${number}`, text: '', created: '' }));
  // With 30 comments and a limit of 5, the first page ends at 26 and links to "after=26", which
  // brings 25 to 21.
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
  pages = new CommentPages(async () => answer(addressOf(999)), 'post');
  await pages.reload();
});

test.each([
  ['reaches them', 2, [28], 11],
  ['follows them after many others', 6, [], 16],
  ['follows them after more than can come at once', 120, [], 5],
])('older comments stay if the new first page %s', async (_, added, deleted, count) => {
  // Now 30 to 21 are shown. With 2 added and 28 deleted, the new page is 32 31 30 29 27 and the
  // six below 27 stay: 11. With 6 added, 31 and 30 are fetched to close the gap: 16. With 120
  // added, even 100 more don't reach 30, so the list begins anew with 5.
  await pages.loadMore();
  const all = Array.from({ length: 30 + added }, (_, index) => 30 + added - index);
  written = all.filter((number) => !deleted.includes(number));
  await pages.reload();
  expect(shown()).toBe(written.slice(0, count).join(' '));
  // Reading on must continue right below the last comment shown, whether the old link was kept or
  // a new one taken.
  await pages.loadMore();
  expect(shown()).toBe(written.slice(0, count + 5).join(' '));
});

test('older comments come once, also if they are asked for twice and the list is renewed meanwhile', async () => {
  // The second call finds its link already followed and returns. The renewed first page overlaps
  // the list and keeps that link, so the older page is still taken in.
  const asked = [pages.loadMore(), pages.loadMore(), pages.reload()];
  await Promise.all(asked);
  expect(shown()).toBe('30 29 28 27 26 25 24 23 22 21');
  expect(limits).toEqual([5]);
});

test('a search takes large pages, and whoever reads on afterwards gets small ones', async () => {
  await pages.loadMore(20);
  await pages.loadMore();
  expect(pages.state.get().ids).toHaveLength(30);
  // The links of the server say 5; the 20 is written into the address for one request only.
  expect(limits).toEqual([20, 5]);
});

test('few answers come with their comment, and many are asked for, whenever there are new ones', async () => {
  const load = vi.fn(async () => answer(addressOf(999)));
  const answers = (total: number, ...ids: string[]) => ({
    total,
    data: ids.map((id) => ({ id, text: '', created: '' })),
  });
  pages = new CommentPages(load, 'comment', answers(1, '30'));
  for (const [comments, expected, requests] of [
    [answers(1, '30'), '30', 0],
    [answers(2, '30', '29'), '30 29', 0],
    [answers(30, '30', '29', '28'), '30 29 28 27 26', 1],
    [answers(30, '30', '29', '28'), '30 29 28 27 26', 1],
  ] as const) {
    // The first two lists are complete, as their total equals their length, and need no request.
    // In the third, 28 is unknown and the first page is loaded; in the fourth, all three are known
    // by then, so the count stays at 1.
    pages.open(comments);
    await vi.waitFor(() => expect(shown()).toBe(expected));
    expect(load).toHaveBeenCalledTimes(requests);
  }
});
