/*
 * Sends drafts to a fake server and checks two things: which requests went out, in which order,
 * and what is left in the draft afterwards. The id 'c' stands for a conversation that exists,
 * 'new-ada' for one that its first message begins. Failures come in two kinds: a refusal such as
 * 403 brings the message back for good, while a 502 or 500 leaves open whether it has arrived, so
 * it is looked for before it goes again. Drafts are shared by the whole module, so each test
 * starts by forgetting those of both ids.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { NativeFile } from '../../core/bridge/nativeBridge';
import type { Conversation } from '../../core/records/conversation';
import { fakeServer } from '../../core/requests/fakeServer';
import { isRuntimeFormData } from '../../core/runtime/RuntimeFormData';
import { authMgr } from '../../core/session/authMgr';
import { wait } from '../../core/util/common';
import { forgetDraft, getDraft, moveDraft } from './drafts';
import { outbox, sendDraft, settleDraft } from './sendDraft';

// Pauses end at once, so no test waits in real time. The rest of the module stays real, and as a
// mock, wait can be given another behaviour for a single call.
vi.mock(import('../../core/util/common'), async (load) => ({
  ...(await load()),
  wait: vi.fn(() => Promise.resolve()),
}));

/**
 * Each call makes a new object, yet getDraft finds the same draft for it, since it looks by
 * installationID and id.
 */
const direct = (id: string): Conversation => ({
  id,
  type: 'direct',
  installationID: 'chat',
  participantIDs: ['me', 'ada'],
  created: '',
});
const sent = { id: 'm1', created: '2027-01-01T08:00:00.000Z', parts: [] };
const photo = new File(['x'], 'hall.png', { type: 'image/png' });
/**
 * A plain object and no File, which is how the code tells a file of the phone from one of the
 * browser.
 */
const nativePhoto: NativeFile = { uri: 'file:///photo', type: 'image', name: 'attachment' };

// One test sets the clock ahead; this puts it back even if that test fails.
afterEach(() => void vi.useRealTimers());
beforeEach(() => {
  // The same id that direct lists as a participant and sentNow gives as the sender.
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('me');
  for (const id of ['c', 'new-ada']) forgetDraft(direct(id));
});

/** The fields of a form in their order, files by their names. */
function readForm(body: unknown): unknown[] {
  const fields: unknown[] = [];
  const isForm = body instanceof FormData || isRuntimeFormData(body);
  // A file has a name and is listed by it; a string has none, so it stands for itself.
  if (isForm)
    body.forEach((value: unknown, key: string) => void fields.push([key, (value as File).name ?? value]));
  return fields;
}

// The pairs are compared as a list, so the order of the fields counts. A browser's file goes as a
// 'message' before the text, the phone's as an 'attachment' after it, and blank text beside a file
// is still sent.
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
  // An existing conversation answers with the messages made, a new one with the conversation
  // itself.
  const server = fakeServer(() => ({ body: id === 'c' ? { data: [sent] } : direct('c2') }));
  getDraft(direct(id)).change({ text: written.text, files: written.file ? [written.file] : [] });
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

test('who goes on writing while a conversation begins sends the next message there, in its order', async () => {
  // This answer holds both a conversation and its messages, so it serves the first message as well
  // as the one that follows.
  const server = fakeServer(() => ({ body: { ...direct('c'), data: [sent] } }));
  const announced: string[] = [];
  const stop = outbox.on('sent', ({ id }) => announced.push(id));
  const draft = getDraft(direct('new-ada'));
  draft.change({ text: 'Hi', files: [photo] });
  // The second press finds the draft already emptied and adds nothing: three presses make two
  // requests.
  const sending = [sendDraft(direct('new-ada')), sendDraft(direct('new-ada'))];
  expect(draft).toMatchObject({ text: '', files: [], isSending: true });
  draft.change({ text: 'And more' });
  sending.push(sendDraft(direct('new-ada')));
  draft.change({ text: 'Half a', files: [nativePhoto] });
  // Moved while both messages are on their way. 'Half a' was never sent, so it has to turn up in
  // the draft of 'c' at the end.
  moveDraft(direct('new-ada'), direct('c'));
  await Promise.all(sending);
  stop();
  expect(server.requests.map(({ body }) => readForm(body)[0])).toEqual([
    ['message', 'hall.png'],
    ['message', 'And more'],
  ]);
  // The second message was pressed under 'new-ada', but by its turn the conversation has the id
  // 'c'.
  expect(server.requests[1].path).toContain('/c/');
  expect(announced).toEqual(['c', 'c']);
  expect(getDraft(direct('c'))).toMatchObject({ text: 'Half a', files: [nativePhoto], isSending: false });
});

test('what could not be sent comes back above what was written since, and goes by one press', async () => {
  fakeServer(() => ({ status: 403, body: { type: 'AccessDeniedException' } }));
  const draft = getDraft(direct('c'));
  const press = (text: string, files: File[]) => {
    draft.change({ text, files });
    return sendDraft(direct('c'));
  };
  const sending = press('Hi', [photo]);
  const second = new File(['x'], 'door.png', { type: 'image/png' });
  // This press is fulfilled although its message comes back too; the failure is reported through
  // the first one.
  await press('Look', [second]);
  draft.change({ text: 'Half a' });
  await expect(sending).rejects.toMatchObject({ type: 'AccessDeniedException' });
  expect(draft).toMatchObject({ text: 'Hi\nLook\nHalf a', files: [photo, second], isSending: false });

  const server = fakeServer(() => ({ body: { data: [sent] } }));
  await sendDraft(direct('c'));
  // The three texts have become one, but a message carries one file. So hall.png takes all the
  // words along and door.png follows alone.
  expect(server.requests.map(({ body }) => readForm(body))).toEqual([
    [
      ['message', 'hall.png'],
      ['message', 'Hi\nLook\nHalf a'],
    ],
    [['message', 'door.png']],
  ]);
});

test('what comes back finds the conversation that has taken the other one’s place, and what was begun there', async () => {
  fakeServer(() => ({ status: 403, body: { type: 'AccessDeniedException' } }));
  getDraft(direct('c')).change({ text: 'Begun earlier', files: [photo] });
  getDraft(direct('new-ada')).change({ text: 'Hi' });
  const sending = sendDraft(direct('new-ada'));
  getDraft(direct('new-ada')).change({ text: 'Half a' });
  // The draft of 'c' isn't sending, so the one from 'new-ada' is kept and takes over the earlier
  // text and photo. 'Hi' comes back later and goes on top of both.
  moveDraft(direct('new-ada'), direct('c'));
  await expect(sending).rejects.toMatchObject({ type: 'AccessDeniedException' });
  expect(getDraft(direct('c'))).toMatchObject({ text: 'Hi\nBegun earlier\nHalf a', files: [photo] });
});

test('a new conversation’s message comes back also while the earlier one is sending', async () => {
  // A promise that never settles keeps the photo on its way until it is given up.
  fakeServer(() => new Promise(() => {}));
  const draft = getDraft(direct('c'));
  draft.change({ files: [photo] });
  const earlier = sendDraft(direct('c'));
  fakeServer(() => ({ status: 403, body: { type: 'AccessDeniedException' } }));
  getDraft(direct('new-ada')).change({ text: 'Hi' });
  const sending = sendDraft(direct('new-ada'));
  // Here the draft of 'c' is sending, so it is the one that is kept. 'Hi' first returns to the
  // draft left behind, and moveDraft's 'changed' listener carries it over.
  moveDraft(direct('new-ada'), direct('c'));
  await expect(sending).rejects.toMatchObject({ type: 'AccessDeniedException' });
  expect(getDraft(direct('c'))).toMatchObject({ text: 'Hi', isSending: true });
  draft.giveUp(draft.outgoing[0]);
  await expect(earlier).rejects.toMatchObject({ type: 'req-abort-by-user' });
  expect(getDraft(direct('c'))).toMatchObject({ text: 'Hi', files: [photo], isSending: false });
});

test('who writes on when sending fails at once does so in a new line', async () => {
  fakeServer(() => ({ status: 403, body: { type: 'AccessDeniedException' } }));
  const draft = getDraft(direct('c'));
  draft.change({ text: 'Hi' });
  // The first pause during sending serves as the moment in which somebody types on; later pauses
  // end at once again.
  vi.mocked(wait).mockImplementationOnce(async () => draft.change({ text: 'An' }));
  await expect(sendDraft(direct('c'))).rejects.toMatchObject({ type: 'AccessDeniedException' });
  expect(draft.text).toBe('Hi\nAn');
});

/**
 * An own message made at the moment of the call. The time matters, since hasArrived accepts only
 * messages newer than the lost one's 'since'.
 */
const sentNow = (text: string) => ({
  id: text,
  senderID: 'me',
  created: new Date().toISOString(),
  parts: [{ mimeType: 'text/plain', body: text }],
});

test('a message without an answer stays written where the same words stand only in an earlier one', async () => {
  fakeServer(() => ({ status: 502 }));
  // This 'Ok' is known before the sending, so noteAttempt counts it among the earlier messages and
  // it can't pass for the lost one.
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
// The methods tell the story: a GET looks for the lost message, and a second POST means that one
// was sent again. An empty text on the server matches nothing, so the message goes once more;
// 'Bye' differs from what was lost, so nobody looks. Line ends don't matter, because hasArrived
// folds blanks on both sides.
test.each<[string, string, string, string, string]>([
  ['has arrived is not sent again', 'c', lines, linesThere, 'POST GET'],
  ['has begun a conversation is not sent again', 'new-ada', lines, linesThere, 'POST GET GET'],
  ['is missing goes once more', 'c', lines, '', 'POST GET POST'],
  ['was changed since is another one', 'c', 'Bye', linesThere, 'POST POST'],
])('a message without an answer that %s', async (_, id, next, there, methods) => {
  let isLost = true;
  // For 'new-ada' the search takes two GETs. The same body answers either, as it has both the link
  // to the conversation and the messages.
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
  // A minute passes for the code, which notes when a message was last sent. Only Date is faked, so
  // promises and real timers go on as usual.
  vi.useFakeTimers({ now: Date.now() + 60_000, toFake: ['Date'] });
  draft.change({ text: next });
  await sendDraft(direct(id));
  expect(server.requests.map(({ method }) => method).join(' ')).toBe(methods);
  expect(draft.text).toBe('');
});

// The field shows 'Hi\nAnd more' as one text, yet the two stay apart. If 'Hi' is found, only 'And
// more' goes; if not, both go, each in a request of its own.
test.each([
  ['has arrived', 'Hi', 'POST GET POST', ['And more']],
  ['is missing', '', 'POST GET POST POST', ['Hi', 'And more']],
])(
  'after an error of the server, a message that %s is looked for once, and what was written since follows',
  async (_, there, methods, arrived) => {
    let hasFailed = false;
    const server = fakeServer(({ method }) => {
      if (method === 'GET') return { body: { messages: { data: [sentNow(there)] } } };
      if (hasFailed) return { body: { data: [sent] } };
      hasFailed = true;
      return { status: 500, body: { type: 'InternalServerException' } };
    });
    const draft = getDraft(direct('c'));
    draft.change({ text: 'Hi' });
    const sending = sendDraft(direct('c'));
    draft.change({ text: 'And more' });
    await expect(sending).rejects.toMatchObject({ type: 'InternalServerException' });
    expect(draft.text).toBe('Hi\nAnd more');
    await sendDraft(direct('c'));
    expect(server.requests.map(({ method }) => method).join(' ')).toBe(methods);
    // The first POST is the one that failed, so it is left out.
    const later = server.requests.filter(({ method }) => method === 'POST').slice(1);
    expect(later.map(({ body }) => readForm(body)[0])).toEqual(arrived.map((text) => ['message', text]));
  },
);

test('words written below a message that has arrived after all stay', async () => {
  fakeServer(() => ({ status: 502 }));
  const draft = getDraft(direct('c'));
  draft.change({ text: 'Hi' });
  const sending = sendDraft(direct('c'));
  draft.change({ text: 'And mo' });
  await expect(sending).rejects.toMatchObject({ type: 'req-abort-server-down' });
  // The text is 'Hi\nAnd mo' by now; the line that has arrived goes and the rest stays.
  settleDraft({ ...direct('c'), messages: { data: [sentNow('Hi')] } });
  expect(draft.text).toBe('And mo');
});

test('a first message that has arrived after all leaves what was begun in the earlier conversation', async () => {
  fakeServer(() => ({ status: 502 }));
  getDraft(direct('c')).change({ text: 'Begun' });
  getDraft(direct('new-ada')).change({ text: 'Hi' });
  await expect(sendDraft(direct('new-ada'))).rejects.toMatchObject({ type: 'req-abort-server-down' });
  // Neither draft is sending any more, so the one with the lost 'Hi' is kept and takes over
  // 'Begun'. It must still know which words were lost, or settling couldn't take out 'Hi' alone.
  moveDraft(direct('new-ada'), direct('c'));
  settleDraft({ ...direct('c'), messages: { data: [sentNow('Hi')] } });
  expect(getDraft(direct('c')).text).toBe('Begun');
});

// The photo sent is hall.png with 1 byte. Name and size both have to fit: IMG_1.png fails by its
// name, and hall.png with 2 bytes by its size.
test.each([
  ['the same photo has arrived', 'hall.png', 1, true],
  ['another one comes from the phone', 'IMG_1.png', 1, false],
  ['another one of that name comes from the phone', 'hall.png', 2, false],
])('a photo without an answer: %s', async (_, name, bytes, isGone) => {
  fakeServer(() => ({ status: 502 }));
  const draft = getDraft(direct('c'));
  draft.change({ files: [photo] });
  await expect(sendDraft(direct('c'))).rejects.toMatchObject({ type: 'req-abort-server-down' });
  const attachment = { name, resourceInfo: { url: '/photo', bytes } };
  // The only part is the picture, so there are no words, just as the draft had none.
  const message = { ...sentNow(''), parts: [{ mimeType: 'image/png', attachment }] };
  settleDraft({ ...direct('c'), messages: { data: [message] } });
  expect(draft.isEmpty).toBe(isGone);
});

test('a file that hangs can be given up and stays with its words, which go alone once it is taken out', async () => {
  fakeServer(() => new Promise(() => {}));
  const draft = getDraft(direct('c'));
  draft.change({ text: 'Look', files: [photo] });
  const sending = sendDraft(direct('c'));
  // Giving up rejects the sending and puts text and photo back into the draft.
  draft.giveUp(draft.outgoing[0]);
  await expect(sending).rejects.toMatchObject({ type: 'req-abort-by-user' });
  expect(draft).toMatchObject({ text: 'Look', files: [photo], isSending: false });
  // Nobody looks for both first, which would take a minute.
  draft.remove(photo);
  const server = fakeServer(() => ({ body: { data: [sent] } }));
  await sendDraft(direct('c'));
  // One POST and no GET: without the photo, the message is no longer the one that was given up.
  expect(server.requests.map(({ method }) => method)).toEqual(['POST']);
});
