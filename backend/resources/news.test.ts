// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import type { Comment } from '../../src/core/records/comment';
import type { Installation } from '../../src/core/records/installation';
import type { MenuNode } from '../../src/core/records/menu';
import type { PagedList } from '../../src/core/records/paging';
import type { Likes, Post } from '../../src/core/records/post';
import { createTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof createTestServer>>;
let ask: ReturnType<typeof server.signIn>;
let post: string;
beforeEach(async () => {
  server = await createTestServer();
  ask = server.signIn('ada');
  // The tests work on whichever post the world holds first.
  post = [...server.world.posts.keys()][0] ?? '';
});

test('following the "next" links gives every post of the news once, newest first', async () => {
  const newsPage = server.world.newsPages[0]?.id;
  const seen: Post[] = [];
  // With 60 posts and 25 a page, the loop makes three requests, for 25, 25 and 10 posts, and ends
  // when no "next" link comes.
  let call = `GET /api/menu/${newsPage}/newsfeed?feedType=posts&limit=25`;
  while (call) {
    const { data, total, links } = (await ask<PagedList<Post>>(call)).body;
    expect(total).toBe(60);
    seen.push(...data);
    // Links are absolute, but the test client wants method and path, so scheme and host are cut
    // off.
    call = links?.next ? `GET ${links.next.href.replace(/^https?:\/\/[^/]+/, '')}` : '';
  }
  expect(new Set(seen.map(({ id }) => id)).size).toBe(60);
  const dates = seen.map(({ published }) => published);
  // The dates are compared as text, which gives the order in time as long as they share one ISO
  // format.
  expect(dates).toEqual(dates.toSorted().reverse());
});

test('a like counts once a reader, for posts and comments', async () => {
  const comment = [...server.world.comments.keys()][0];
  for (const path of [`/api/posts/${post}/likes`, `/api/comments/${comment}/likes`]) {
    const { total } = (await ask<PagedList<unknown>>(`GET ${path}`)).body;
    // The first like is sent and its answer ignored; the second must still count only one more
    // than before.
    await ask(`POST ${path}`);
    expect((await ask<Likes>(`POST ${path}`)).body).toEqual({ isLiked: true, total: total + 1 });
    expect((await ask<Likes>(`DELETE ${path}`)).body).toEqual({ isLiked: false, total });
  }
});

test('comments come newest first, count on their post, and belong to their author', async () => {
  // Taken before anything is written, so that the check further down does not depend on how many
  // comments the post starts with.
  const before = (await ask<Post>(`GET /api/posts/${post}`)).body.comments?.total ?? 0;
  const written = (await ask<Comment>(`POST /api/posts/${post}/comments`, { text: 'Well done!' })).body;
  const reply = (await ask<Comment>(`POST /api/comments/${written.id}/comments`, { text: 'Yes!' })).body;
  expect([reply.rootID, reply.parentID, reply.parentType]).toEqual([post, written.id, 'comment']);
  const { data, total } = (await ask<PagedList<Comment>>(`GET /api/posts/${post}/comments?limit=5`)).body;
  // The new comment leads the list and carries its reply inside it, rather than the reply having a
  // place of its own next to it. Five is the limit asked for, while the total goes beyond the
  // page.
  expect([data[0]?.id, data[0]?.comments?.data?.[0]?.id, data.length, total]).toEqual([
    written.id,
    reply.id,
    5,
    13,
  ]);
  // Unlike the list, the post's own number counts both the comment and the reply to it.
  expect((await ask<Post>(`GET /api/posts/${post}`)).body.comments?.total).toBe(before + 2);

  // The first entry is the one just written by the reader, so the second serves as somebody
  // else's.
  const [foreign] = data.slice(1);
  expect((await ask(`PUT /api/comments/${foreign?.id}`, { text: 'Changed' })).status).toBe(403);
  expect((await ask(`DELETE /api/comments/${foreign?.id}`)).status).toBe(403);
  // Text of nothing but spaces counts as missing.
  expect((await ask(`POST /api/posts/${post}/comments`, { text: '  ' })).body.type).toBe(
    'MissingParameterException',
  );

  // Editors hide a comment; readers no longer see it.
  await server.signIn('erik')(`DELETE /api/comments/${written.id}/publication`);
  // The reader who asks is the comment's author; hidden comments are gone for them too.
  expect((await ask(`GET /api/comments/${written.id}`)).status).toBe(404);
});

test.each(['page', 'channel'])(
  'one news page has something new until its %s is marked as read',
  async (read) => {
    // Gathers the unread markers of all news pages in the menu. Pages without one add nothing, so
    // an empty list means that everything is read.
    const markers = async () => {
      const menu = (await ask<MenuNode>('GET /api/menu')).body;
      const newsPages = menu.children?.data?.filter(
        ({ restrictedPluginID }) => restrictedPluginID === 'news',
      );
      return (newsPages ?? []).flatMap(({ unreadMarker }) => unreadMarker ?? []);
    };
    const [pageMarker, ...others] = await markers();
    // Exactly one page starts out with a marker, and it stands for one new thing.
    expect([pageMarker?.number, others]).toEqual([1, []]);
    // The channel of the first post has a marker of its own; clearing that one must clear the news
    // page's marker as well.
    const { channelID } = server.world.posts.get(post) ?? {};
    const { unreadMarker } = (await ask<Installation>(`GET /api/installations/${channelID}`)).body;
    const marker = read === 'page' ? pageMarker : unreadMarker;
    // The marker brings the address that removes it, and only its path is needed here.
    await ask(`DELETE ${new URL(marker?.links?.delete?.href ?? '').pathname}`);
    expect(await markers()).toEqual([]);
  },
);

test('the next page of comments follows the last one, though somebody has written and deleted meanwhile', async () => {
  // The order before any change, against which the second page is compared.
  const all = (await ask<PagedList<Comment>>(`GET /api/posts/${post}/comments?limit=100`)).body.data;
  const { data, links } = (await ask<PagedList<Comment>>(`GET /api/posts/${post}/comments?limit=5`)).body;
  await ask(`POST /api/posts/${post}/comments`, { text: 'One more' });
  // Removed directly from the world, without a request, because the comment may be someone else's,
  // which the reader could not delete.
  server.world.comments.delete(data[1].id);
  const next = links?.next?.href.replace(/^https?:\/\/[^/]+/, '');
  const page = (await ask<PagedList<Comment>>(`GET ${next}`)).body;
  // The new comment belongs on top and the deleted one was among the first five, so the second
  // page must still be entries 5 to 9 of the earlier list, with none repeated or skipped.
  expect(page.data.map(({ id }) => id)).toEqual(all.slice(5, 10).map(({ id }) => id));
});

test('a German comment can be read in English, and as it was written', async () => {
  const [german] = [...server.world.comments.values()].filter(({ text }) => text.startsWith('Gilt das'));
  // Follows a named link of a comment, as a client would, instead of building the address.
  const follow = async (name: string, { links }: Comment) =>
    (await ask<Comment>(`GET ${links?.[name]?.href}`)).body;
  const read = (await ask<Comment>(`GET /api/comments/${german.id}`)).body;
  const translated = await follow('translate', read);
  expect(translated.text).toBe('Does this also apply to cargo bikes?');
  // The whole comment must come back as it was first read, not just its text.
  expect(await follow('retranslate', translated)).toEqual(read);
});
