import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { NativeFile } from '../../core/bridge/nativeBridge';
import type { Conversation } from '../../core/records/conversation';
import { fakeServer } from '../../core/requests/fakeServer';
import { isRuntimeFormData } from '../../core/runtime/RuntimeFormData';
import { authMgr } from '../../core/session/authMgr';
import { forgetDraft, getDraft, moveDraft } from './drafts';
import { outbox, sendDraft, settleDraft } from './sendDraft';

const direct = (id: string): Conversation => ({
  id,
  type: 'direct',
  installationID: 'chat',
  participantIDs: ['me', 'ada'],
  created: '',
});
const sent = { id: 'm1', created: '2027-01-01T08:00:00.000Z', parts: [] };
const photo = new File(['x'], 'hall.png', { type: 'image/png' });
const nativePhoto: NativeFile = { uri: 'file:///photo', type: 'image', name: 'attachment' };

afterEach(() => void vi.useRealTimers());
beforeEach(() => {
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('me');
  for (const id of ['c', 'new-ada']) forgetDraft(direct(id));
});

/** The fields of a form in their order, files by their names. */
function readForm(body: unknown): unknown[] {
  const fields: unknown[] = [];
  const isForm = body instanceof FormData || isRuntimeFormData(body);
  if (isForm)
    body.forEach((value: unknown, key: string) => void fields.push([key, (value as File).name ?? value]));
  return fields;
}

test.each<[string, string, { text: string; file?: File | NativeFile }, unknown[]]>([
  ['a text as it was typed', 'c', { text: ' Hello\n' }, [['message', ' Hello\n']]],
  [
    'a file before the text',
    'c',
    { text: ' ', file: photo },
    [
      ['message', 'hall.png'],
      ['message', ' '],
    ],
  ],
  [
    'a first message with its reader',
    'new-ada',
    { text: 'Hi' },
    [
      ['message', 'Hi'],
      ['participantIDs', 'ada'],
      ['type', 'direct'],
    ],
  ],
  [
    'a file of the phone beside the text',
    'c',
    { text: 'Look', file: nativePhoto },
    [
      ['message', 'Look'],
      ['attachment', expect.anything()],
    ],
  ],
])('the server gets %s', async (_, id, written, fields) => {
  const server = fakeServer(() => ({ body: id === 'c' ? { data: [sent] } : direct('c2') }));
  getDraft(direct(id)).change(written);
  await sendDraft(direct(id));
  expect(readForm(server.requests[0].body)).toEqual(fields);
  expect(getDraft(direct(id)).isEmpty).toBe(true);
});

test('a message has arrived also where its answer does not repeat it', async () => {
  fakeServer(() => ({ body: {} }));
  getDraft(direct('c')).change({ text: 'Hi' });
  await sendDraft(direct('c'));
  expect(getDraft(direct('c')).isEmpty).toBe(true);
});

test('a message on its way is sent once, and what comes meanwhile waits in the conversation that has begun', async () => {
  const server = fakeServer(() => ({ body: direct('c') }));
  const announced = vi.fn();
  const stop = outbox.on('sent', announced);
  const draft = getDraft(direct('new-ada'));
  draft.change({ text: 'Hi', file: photo });
  const sending = [sendDraft(direct('new-ada')), sendDraft(direct('new-ada'))];
  draft.change({ file: nativePhoto });
  moveDraft(direct('new-ada'), direct('c'));
  await Promise.all(sending);
  stop();
  expect([server.requests.length, announced.mock.calls.length]).toEqual([1, 1]);
  expect(getDraft(direct('c'))).toMatchObject({ text: '', file: nativePhoto, isSending: false });
});

test('what could not be sent stays written', async () => {
  fakeServer(() => ({ status: 403, body: { type: 'AccessDeniedException' } }));
  const draft = getDraft(direct('c'));
  draft.change({ text: 'Hi', file: photo });
  await expect(sendDraft(direct('c'))).rejects.toMatchObject({ type: 'AccessDeniedException' });
  expect(draft).toMatchObject({ text: 'Hi', file: photo, isSending: false });
});

const sentNow = (text: string) => ({
  id: text,
  senderID: 'me',
  created: new Date().toISOString(),
  parts: [{ mimeType: 'text/plain', body: text }],
});

test('a message without an answer stays written where the same words stand only in an earlier one', async () => {
  fakeServer(() => ({ status: 502 }));
  const listed = { ...direct('c'), lastMessage: sentNow('Ok') };
  const draft = getDraft(listed);
  draft.change({ text: 'Ok' });
  await expect(sendDraft(listed)).rejects.toMatchObject({ type: 'req-abort-server-down' });
  settleDraft({ ...listed, messages: { data: [listed.lastMessage] } });
  expect(draft.text).toBe('Ok');
});

const lines = 'Hi,\nAda';
/** As a form brings it to the server. */
const linesThere = 'Hi,\r\nAda';
test.each<[string, string, string, string, string]>([
  ['has arrived is not sent again', 'c', lines, linesThere, 'POST GET'],
  ['has begun a conversation is not sent again', 'new-ada', lines, linesThere, 'POST GET GET'],
  ['is missing goes once more', 'c', lines, '', 'POST GET POST'],
  ['was changed since is another one', 'c', 'Bye', linesThere, 'POST POST'],
])('a message without an answer that %s', async (_, id, next, there, methods) => {
  let isLost = true;
  const links = { conversation: { href: '/content/chat/5/c' } };
  const server = fakeServer(({ method }) => {
    if (isLost) return { status: 502 };
    return { body: method === 'GET' ? { links, messages: { data: [sentNow(there)] } } : { data: [sent] } };
  });
  const draft = getDraft(direct(id));
  draft.change({ text: lines });
  await expect(sendDraft(direct(id))).rejects.toMatchObject({ type: 'req-abort-server-down' });
  expect(draft.text).toBe(lines);
  isLost = false;
  vi.useFakeTimers({ now: Date.now() + 60_000, toFake: ['Date'] });
  draft.change({ text: next });
  await sendDraft(direct(id));
  expect(server.requests.map(({ method }) => method).join(' ')).toBe(methods);
  expect(draft.text).toBe('');
});

test.each([
  ['the same photo has arrived', 'hall.png', 1, true],
  ['another one comes from the phone', 'IMG_1.png', 1, false],
  ['another one of that name comes from the phone', 'hall.png', 2, false],
])('a photo without an answer: %s', async (_, name, bytes, isGone) => {
  fakeServer(() => ({ status: 502 }));
  const draft = getDraft(direct('c'));
  draft.change({ file: photo });
  await expect(sendDraft(direct('c'))).rejects.toMatchObject({ type: 'req-abort-server-down' });
  const attachment = { name, resourceInfo: { url: '/photo', bytes } };
  const message = { ...sentNow(''), parts: [{ mimeType: 'image/png', attachment }] };
  settleDraft({ ...direct('c'), messages: { data: [message] } });
  expect(draft.isEmpty).toBe(isGone);
});

test('a file that hangs on its way can be given up, and stays with its words', async () => {
  fakeServer(() => new Promise(() => {}));
  const draft = getDraft(direct('c'));
  draft.change({ text: 'Look', file: photo });
  const sending = sendDraft(direct('c'));
  draft.sending?.abort();
  await expect(sending).rejects.toMatchObject({ type: 'req-abort-by-user' });
  expect(draft).toMatchObject({ text: 'Look', file: photo, isSending: false });
});
