/*
 * Tests the content list through the real document: each test starts a list in the body, feeds it
 * pages and reads back the rows. The helpers build minimal records and query the document afresh
 * on each call, so they see the state after the latest page. The list is shared through one
 * variable, which the cleanup disposes of after each test.
 */
import { afterEach, expect, test } from 'vitest';
import type { Post } from '../../core/records/post';
import type { Bookmark } from '../../core/records/reaction';
import { vel } from '../../core/root/vel';
import { type ContentListOptions, ContentListRenderer } from './ContentListRenderer';

/**
 * The extra fields are spread last and so replace the default title when they bring contents of
 * their own.
 */
const post = (id: string, more: Partial<Post> = {}): Post => ({
  id,
  contents: { en_US: { title: `Post ${id}` } },
  ...more,
});
/**
 * Without a target it stands for a bookmark whose post is deleted. The targetID is the same for
 * all, so rows must take their ids from the target.
 */
const bookmark = (target?: Post) => ({ targetID: 'x', targetType: 'post', target }) as Bookmark;

let list: ContentListRenderer;
function start(options: Partial<ContentListOptions> = {}): HTMLElement {
  list = new ContentListRenderer({
    type: 'posts',
    parent: document.body,
    useSynchronousRendering: true,
    blankslate: 'Nothing',
    ...options,
  });
  return list.getWidget();
}
const rows = () => [...document.querySelectorAll<HTMLElement>('.item')];
const ids = () => rows().map(({ dataset }) => dataset.postId);
const note = () => document.querySelector('.blank-slate')?.textContent;

// Disposing removes the list from the body, or its rows would turn up in the next test's queries.
afterEach(() => {
  list.dispose();
  vel.touch = false;
});

test('entries come once, deleted ones not at all, and an empty page ends the list whatever its total', () => {
  start();
  list.render({ data: [bookmark()], total: 5 });
  expect([ids(), note()]).toEqual([[], 'Nothing']);
  list.render({ data: [bookmark(post('a')), bookmark(post('b'))], total: 5 });
  list.render({ data: [bookmark(post('b')), bookmark(post('c'))], total: 9 });
  // The offset counts received entries, not rows: 1 deleted, 2 new and 2 with a repeated b make 5,
  // though only three rows exist. As 9 is more than 5, there is more.
  expect([ids(), note(), list.getOffset(), list.hasMore()]).toEqual([['a', 'b', 'c'], undefined, 5, true]);
  // The mark for the last row has to move from b to c when the second page arrives.
  expect(rows().map(({ classList }) => [classList.contains('first'), classList.contains('last')])).toEqual([
    [true, false],
    [false, false],
    [false, true],
  ]);
  // The empty page resets the total, so 9 no longer promises more, and rows already there keep the
  // blank slate away.
  list.render({ data: [], total: 9 });
  expect([list.hasMore(), note()]).toEqual([false, undefined]);
});

test('a list that begins anew while it draws shows nothing of what was before', async () => {
  start({ useSynchronousRendering: false });
  list.render({ data: [post('a'), post('b')], total: 2 });
  list.empty();
  list.render({ data: [post('c')], total: 1 });
  // Leaves time for several frames, in which rows of the dropped page would show up if their
  // drawing went on.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(ids()).toEqual(['c']);
});

test.each<[string, Partial<Post>, string]>([
  ['a channel that says nothing', {}, '/content/news/post/p'],
  [
    'pictures',
    { channel: { id: 'c', contentType: 'pictures' } as Post['channel'] },
    '/content/news/picture/p',
  ],
  ['a collection', { source: { collection: { childrenIDs: ['q'] } } }, '/content/news/collection/p'],
])('a post of %s leads to its page, by its title or, under a finger, by its row', (_, more, path) => {
  const widget = start();
  list.render({ data: [post('p', more)], total: 1 });
  expect([rows()[0].tagName, widget.querySelector('a')?.getAttribute('href')]).toEqual(['DIV', path]);
  // Also forgets the ids; otherwise the same post would be skipped as a repetition below.
  list.empty();
  vel.touch = true;
  list.render({ data: [post('p', more)], total: 1 });
  // The row itself is now the link, and the count of 1 proves that the title holds no second one
  // inside it.
  expect([rows()[0].getAttribute('href'), widget.querySelectorAll('a')]).toEqual([
    path,
    expect.objectContaining({ length: 1 }),
  ]);
});

test('stored texts are shown as they read, and nothing in them runs', () => {
  const widget = start();
  // The title is plain text and must appear literally, tag included, whereas the content is markup
  // whose encoded tag must come out as text.
  const title = 'R&D <img src=x onerror=alert(1)>';
  const content = '<p>One &lt;img src=x onerror=alert(1)&gt;</p><p>two</p>';
  list.render({ data: [post('p', { contents: { en_US: { title, content } } })], total: 1 });
  expect(widget.querySelector('img')).toBeNull();
  expect(widget.querySelector('.post-title')?.textContent).toBe(title);
  expect(widget.querySelector('.post-content-preview')?.textContent).toBe(
    'One <img src=x onerror=alert(1)> two',
  );
});
