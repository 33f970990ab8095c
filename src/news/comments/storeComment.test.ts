/*
 * Runs `storeComment` against a fake server to see when a second try finds the comment already
 * stored and when it sends it again. The number of POST requests tells the two apart. Lost tries
 * are remembered by place in a map that outlives a single test, so each case needs a place of its
 * own.
 */
import { expect, test, vi } from 'vitest';
import type { Comment } from '../../core/records/comment';
import { fakeServer } from '../../core/requests/fakeServer';
import { authMgr } from '../../core/session/authMgr';
import { noteEmptied, storeComment } from './storeComment';

const MINUTE = 60_000;
const NOW = Date.parse('2026-03-05T12:00:00Z');

test('a comment without an answer is found among many that were written after it', async () => {
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('u1');
  const write = (id: string, seconds: number) =>
    ({
      id,
      text: id,
      author: { id: 'u1' },
      created: new Date(Date.now() + seconds * 1000).toISOString(),
    }) as Comment;
  // These are dated 60 down to 31 seconds ahead and "Thanks" only 1 second. With pages of 20,
  // "Thanks" is the eleventh entry of the second page, so the search has to go on to offset 20.
  const newest = Array.from({ length: 30 }, (_, index) => write(`${index}`, 60 - index));
  const server = fakeServer(({ method, url }) => {
    if (method !== 'GET') throw new TypeError('Failed to fetch');
    const query = new URL(url).searchParams;
    const offset = Number(query.get('offset'));
    return {
      body: { data: [...newest, write('Thanks', 1)].slice(offset, offset + Number(query.get('limit'))) },
    };
  });
  const send = () => storeComment('post', 'busy', { text: 'Thanks', image: null }, []);
  await expect(send()).rejects.toEqual({ type: 'maybe-stored' });
  expect((await send()).id).toBe('Thanks');
  expect(server.requests.filter(({ method }) => method === 'POST')).toHaveLength(1);
});

// `writtenAt` is in milliseconds from `NOW`. The first case has to wait until the comment appears,
// the second offers an equal one that is three hours old, and in the third the changed words make
// it another comment, which is sent without a search.
test.each<[string, writtenAt: number, secondText: string, sentTwice: boolean]>([
  ['that the server stores half a minute later is not sent again', 30_000, 'Thanks', false],
  ['is not taken for an equal one of this morning', -180 * MINUTE, 'Thanks', true],
  ['that has got another word since is another comment', 1000, 'Thanks, all', true],
])('a comment without an answer %s', async (_, writtenAt, secondText, sentTwice) => {
  vi.useFakeTimers({ now: NOW });
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('u1');
  const stored = { id: 'c1', text: 'Thanks', author: { id: 'u1' } } as Comment;
  stored.created = new Date(NOW + writtenAt).toISOString();
  let hasAnswer = false;
  const server = fakeServer(({ method }) => {
    // The comment shows up in the list only once the fake clock has reached its time.
    if (method === 'GET') return { body: { data: Date.now() >= NOW + writtenAt ? [stored] : [] } };
    if (!hasAnswer) throw new TypeError('Failed to fetch');
    return { body: { ...stored, id: 'c2' } };
  });
  const send = (text: string) => storeComment('post', `p${writtenAt}`, { text, image: null }, []);
  await expect(send('Thanks')).rejects.toEqual({ type: 'maybe-stored' });
  // From here on a POST succeeds and returns "c2", so that id can only come from a second sending.
  hasAnswer = true;
  const comment = send(secondText);
  // The promise is not awaited before this line: its timers run only while the fake clock is
  // moved, so awaiting it first could hang.
  await vi.advanceTimersByTimeAsync(MINUTE + 5000);
  expect((await comment).id).toBe(sentTwice ? 'c2' : 'c1');
  expect(server.requests.filter(({ method }) => method === 'POST')).toHaveLength(sentTwice ? 2 : 1);
  vi.useRealTimers();
});

test.each<
  [string, status: number, body: unknown, failure: object | undefined, isEmptied: boolean, sent: number]
>([
  ['after a fault of the server', 500, { type: 'Oops' }, { type: 'Oops' }, false, 1],
  ['without being given back', 200, '', undefined, false, 1],
  ['and written once more on purpose', 500, { type: 'Oops' }, { type: 'Oops' }, true, 2],
])('a comment that is stored %s', async (place, status, body, failure, isEmptied, sent) => {
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('u1');
  const stored: Comment[] = [];
  const server = fakeServer(({ method }) => {
    if (method === 'GET') return { body: { data: stored } };
    // Only comments created strictly later than `since` are accepted, so this one is dated a
    // millisecond ahead.
    const created = new Date(Date.now() + 1).toISOString();
    stored.push({ id: `c${stored.length}`, text: 'Thanks', author: { id: 'u1' }, created } as Comment);
    // The first POST stores the comment but answers with the status and body of the case; a second
    // one returns its own comment, "c1".
    return stored.length === 1 ? { status, body } : { body: stored[1] };
  });
  // The copy is what the writer can see at that moment. On the second try it contains "c0", which
  // alone doesn't make the text a new comment; the field must have been emptied as well.
  const send = () => storeComment('post', place, { text: 'Thanks', image: null }, [...stored]);
  if (failure) await expect(send()).rejects.toMatchObject(failure);
  if (isEmptied) noteEmptied(place);
  // One sending leaves "c0" as the result, two give "c1".
  expect((await send()).id).toBe(`c${sent - 1}`);
  expect(server.requests.filter(({ method }) => method === 'POST')).toHaveLength(sent);
});
