// @vitest-environment node
import { createCanvas } from '@napi-rs/canvas';
import { beforeEach, expect, test } from 'vitest';
import type { Conversation, MessagePage, Participant } from '../../src/core/records/conversation';
import type { LinkRecord } from '../../src/core/records/link';
import type { PagedList } from '../../src/core/records/paging';
import { letWrite } from '../data/chats/conversations';
import { createTestServer } from '../testServer';

type Inbox = PagedList<Conversation> & { etag: string };
/**
 * The type is derived from the test server's signIn, so it follows any change there.
 */
type Ask = ReturnType<Awaited<ReturnType<typeof createTestServer>>['signIn']>;

let server: Awaited<ReturnType<typeof createTestServer>>;
let ada: Ask;
let erik: Ask;
let chat: string;
// A new server and new sessions for each test keep messages and groups written by one test out of
// the next.
beforeEach(async () => {
  server = await createTestServer();
  [ada, erik] = [server.signIn('ada'), server.signIn('erik')];
  chat = [...server.world.pages.values()].find(({ pluginID }) => pluginID === 'chat')?.id ?? '';
});

/**
 * An unknown login gives an empty ID instead of an error, so a misspelt name shows up later as a
 * refused request.
 */
const personID = (login: string) =>
  [...server.world.people.values()].find((person) => person.login === login)?.id ?? '';
/**
 * Calls a link exactly as the server gave it, with its own method. The origin is cut off because
 * the test server is asked by path. A missing link becomes a request for "undefined undefined", so
 * the test fails at its expectation.
 */
const follow = <Answer>(ask: Ask, link?: LinkRecord) =>
  ask<Answer>(`${link?.method} ${link?.href.replace(/^https?:\/\/[^/]+/, '')}`);
/**
 * The high limit keeps the wanted conversation from falling onto a later page.
 */
const readInbox = async (ask: Ask) =>
  (await ask<Inbox>(`GET /api/installations/${chat}/inbox?limit=100`)).body;
/**
 * The cast hides that nothing may be found; a wrong title then fails where the result is used.
 */
const find = async (ask: Ask, title: string) =>
  (await readInbox(ask)).data.find(({ meta }) => meta?.title === title) as Conversation;

/** Sends a form as browsers do. */
async function sendForm<Answer>(ask: Ask, path: string, ...fields: [string, string | File][]) {
  const form = new FormData();
  for (const [name, value] of fields) form.append(name, value);
  // Response encodes the form as multipart and picks the boundary between its parts. That boundary
  // stands in the content type, so header and bytes must come from the same object.
  const request = new Response(form);
  const type = request.headers.get('content-type') ?? '';
  return ask<Answer>(`POST ${path}`, Buffer.from(await request.arrayBuffer()), { 'content-type': type });
}

test('following the "prev" links gives every message of a long conversation once, in order', async () => {
  // This conversation is expected to hold 200 messages, more than one page, so the loop has to
  // follow links.
  const { id } = await find(ada, 'Handover line 3');
  const seen: string[] = [];
  let page = (await ada<Conversation>(`GET /api/conversations/${id}`)).body.messages;
  while (page) {
    // Each page is older than the one before it, so it goes in front, while the order within the
    // page is kept.
    seen.unshift(...page.data.map(({ created }) => created));
    // Without a "prev" link, page becomes undefined and the loop ends.
    page = page.links?.prev && (await follow<MessagePage>(ada, page.links.prev)).body;
  }
  expect(new Set(seen).size).toBe(200);
  expect(seen).toEqual(seen.toSorted());
});

test('two people have one conversation, which is new to its reader until they have read it', async () => {
  const begin = (ask: Ask, partner: string, text: string) =>
    sendForm<Conversation>(
      ask,
      `/api/installations/${chat}/conversations`,
      ['message', text],
      ['participantIDs', personID(partner)],
      ['type', 'direct'],
    );
  const before = (await readInbox(erik)).etag;
  const { id } = (await begin(erik, 'vogt', 'Good morning')).body;
  // The second message has to land in the conversation that the first one began, hence the same
  // ID.
  expect((await begin(erik, 'vogt', 'Are you there?')).body.id).toBe(id);
  expect((await readInbox(erik)).etag).not.toBe(before);
  // Ada takes no part in it, and the answer is the same as for a conversation that doesn't exist.
  expect((await ada(`GET /api/conversations/${id}`)).status).toBe(404);
  expect((await begin(erik, 'maas', 'Are you there?')).status).toBe(403);

  // Vogt is not signed in here, so the answer is written straight into the server's world.
  letWrite(server.world, { from: 'vogt', to: 'erik', text: 'Now I am' });
  const news = await find(erik, 'Henrike Vogt');
  expect([news.unreadMessagesCount, news.lastMessage?.isRead]).toEqual([1, false]);
  await follow(erik, news.unreadMarker?.links?.delete);
  const read = await readInbox(erik);
  expect(read.data[0]?.unreadMarker).toBeUndefined();
  // Merely reading the inbox must not change its tag; otherwise a client comparing tags would see
  // news each time.
  expect((await readInbox(erik)).etag).toBe(read.etag);
});

test('a message holds its picture before its words, whatever the phone app calls the file', async () => {
  const { id } = await find(ada, 'Erik Sandberg');
  // A real PNG is drawn so that the size of 30 by 20 expected below can be read from the file
  // itself.
  const picture = new File([new Uint8Array(createCanvas(30, 20).toBuffer('image/png'))], 'desk.png', {
    type: 'image/png',
  });
  // The file is sent once under the same field name as the text and once under its own, and both
  // must give the same message.
  for (const name of ['message', 'attachment']) {
    const sent = await sendForm<MessagePage>(
      ada,
      `/api/conversations/${id}/messages`,
      ['message', 'My desk'],
      [name, picture],
    );
    const [{ parts } = { parts: [] }] = sent.body.data;
    expect(parts.map(({ mimeType }) => mimeType)).toEqual(['image/png', 'text/plain']);
    expect(parts[0]?.attachment).toMatchObject({ name: 'desk.png', resourceInfo: { width: 30, height: 20 } });
  }
  // Spaces alone leave no parts, which the route refuses.
  expect((await sendForm(ada, `/api/conversations/${id}/messages`, ['message', '  '])).status).toBe(400);
});

test('only administrators change a group, and the last one stays', async () => {
  const group = { participantIDs: [personID('erik'), personID('seidel')], type: 'group' };
  // Whoever creates a group is its first and, for now, sole administrator, which the refusals
  // below depend on.
  const created = (await ada<Conversation>(`POST /api/installations/${chat}/conversations`, group)).body;
  const path = `/api/conversations/${created.id}`;
  const title = { title: 'R&D' };
  expect((await erik(`PUT ${path}/settings`, title)).status).toBe(403);
  expect((await ada(`PUT ${path}/settings`, title)).status).toBe(204);
  // Ada is the last administrator and Erik and Seidel are still in the group, so she can't leave
  // yet.
  expect((await follow(ada, created.links?.leave)).status).toBe(403);

  const member = created.participants?.data?.find(({ id }) => id === personID('erik'));
  const promoted = (await follow<Participant>(ada, member?.links?.promote)).body;
  // The links have changed with the role: what was offered as promote is now demote.
  expect(Object.keys(promoted.links ?? {})).toEqual(['admin', 'demote']);
  expect((await follow(ada, created.links?.leave)).status).toBe(204);
  expect((await ada(`GET ${path}`)).status).toBe(404);
  // Ada's departure leaves the group to Erik, whose own view now offers the link for changing its
  // settings.
  expect(await find(erik, 'R&D')).toMatchObject({ settings: { links: { update: { method: 'PUT' } } } });
});
