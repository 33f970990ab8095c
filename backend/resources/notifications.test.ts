// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import type { Comment } from '../../src/core/records/comment';
import type { NotificationPage } from '../../src/core/records/notification';
import { createTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof createTestServer>>;
let ada: ReturnType<typeof server.signIn>;
let erik: ReturnType<typeof server.signIn>;
beforeEach(async () => {
  server = await createTestServer();
  ada = server.signIn('ada');
  erik = server.signIn('erik');
});

/**
 * Always asks as Ada, whose inbox these tests look at.
 */
const inbox = async (query = '') => (await ada<NotificationPage>(`GET /api/notifications${query}`)).body;
const captions = ({ data }: NotificationPage) => data.map(({ content }) => content.caption?.plain);

test('what colleagues do with a comment reaches its author, is seen and read', async () => {
  // The inbox already holds entries, so the later number is checked against this one.
  const { unseen } = await inbox();
  const [post] = server.world.posts.keys();
  const { id } = (await ada<Comment>(`POST /api/posts/${post}/comments`, { text: 'Well done!' })).body;
  await erik(`POST /api/comments/${id}/comments`, { text: 'Thank you' });
  await erik(`POST /api/comments/${id}/likes`);

  const page = await inbox('?limit=2');
  // Sorted because the two events come so close together that their order is not what is tested.
  expect(captions(page).sort()).toEqual([
    'Erik Sandberg likes your comment',
    'Erik Sandberg replied to your comment',
  ]);
  // Two more, for Erik's reply and his like; Ada's own comment does not notify her.
  expect(page.unseen).toBe((unseen ?? 0) + 2);
  await ada(`PUT /api/notifications/${page.data[1]?.id}/read`);
  await ada('PUT /api/notifications/seen', { newestId: page.newestId });
  const later = await inbox('?orderBy=updated&limit=1');
  // Marking the second entry as read updated it, so it now comes first when ordered by update.
  // Seeing the newest entry covers the older ones too, hence zero unseen.
  expect([later.unseen, later.data[0]?.id]).toEqual([0, page.data[1]?.id]);
  expect(later.data[0]?.readAt).toBeTruthy();
});

test('following the cursor gives every notification once, newest first', async () => {
  const times: string[] = [];
  const ids = new Set<string>();
  let page = await inbox('?limit=7');
  while (page.data.length) {
    for (const { id, createdAt } of page.data) {
      ids.add(id);
      times.push(createdAt);
    }
    // The last page has no cursor. Without this the loop would have nothing to go on with.
    if (!page.cursor) break;
    // The cursor holds a time and an ID with a space between, so it has to be encoded.
    page = await inbox(`?limit=7&cursor=${encodeURIComponent(page.cursor)}`);
  }
  // The set drops duplicates and the list does not; equal sizes mean that no entry came twice.
  expect(ids.size).toBe(times.length);
  // More than 50 entries at 7 a page take at least 8 requests, so the cursor is really put to use.
  expect(times.length).toBeGreaterThan(50);
  expect(times).toEqual(times.toSorted().reverse());
});
