/*
 * Sends picked files through NativeBridgeRuntime.fetch while a mock stands in for the phone's
 * network layer, and checks both what reaches the phone and what comes back. Bodies come from form
 * and pictureAs, and where the phone is to answer, phoneAnswers sets its reply before the request.
 * The bridge sits on window, so it is taken away after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { NativeBridge, NativeRequest } from '../bridge/nativeBridge';
import { UploadBodyKind } from './fileHandle';
import { NativeBridgeRuntime } from './NativeBridgeRuntime';
import { NativeFileHandle } from './NativeFileHandle';
import { RuntimeFormData, type RuntimeFormValue } from './RuntimeFormData';

const record = { uri: 'file:1', type: 'image' };
const url = 'https://backend.example/api/media;velsessid=secret';

/** The phone's network layer, which answers like this. */
function phoneAnswers(answer: (request: NativeRequest) => void) {
  const ajax = vi.fn(answer);
  window.nativeBridge = { request: { ajax } } as unknown as NativeBridge;
  return ajax;
}
afterEach(() => {
  window.nativeBridge = undefined;
  vi.unstubAllGlobals();
});

function form(...entries: [string, RuntimeFormValue][]): RuntimeFormData {
  const data = new RuntimeFormData();
  for (const entry of entries) data.append(...entry);
  return data;
}

/**
 * Without a field name the handle keeps the upload method it was made with, which the first case
 * below expects to be raw.
 */
function pictureAs(field?: string): NativeFileHandle {
  const file = new NativeFileHandle(record);
  if (field) file.setUploadMethod(UploadBodyKind.multiPart(field));
  return file;
}

test.each([
  ['as the whole body', pictureAs(), { files: [record], data: {}, fileUploadMethod: 'raw' }],
  ['as a field', pictureAs('image'), { files: [{ ...record, name: 'image' }], data: {} }],
  [
    'with other fields',
    form(['image', pictureAs()], ['type', 'avatar']),
    { files: [{ ...record, name: 'image' }], data: { type: 'avatar' } },
  ],
])('the phone sends a picked file %s', async (_, body, expected) => {
  const ajax = phoneAnswers(({ success }) => success('{}', { Etag: '1' }));
  const response = await NativeBridgeRuntime.fetch({ method: 'POST', url, body, headers: { 'X-A': 'b' } });
  // The two callbacks are made anew for each request, so they are taken out before the rest is
  // compared as a whole.
  const { success, error, ...sent } = ajax.mock.calls[0][0];
  // Header names arrive in lower case because they pass through Headers: X-A becomes x-a.
  expect(sent).toEqual({ type: 'POST', url, headers: { 'x-a': 'b' }, timeout: 3_600_000, ...expected });
  expect([response.status, response.headers.get('etag'), await response.text()]).toEqual([200, '1', '{}']);
});

test('a form without picked files is the browser’s business', async () => {
  const fetch = vi.fn(async () => new Response());
  vi.stubGlobal('fetch', fetch);
  await NativeBridgeRuntime.fetch({ method: 'POST', url, body: form(['a', '1'], ['a', '2']) });
  const [, { body }] = fetch.mock.calls[0] as unknown as [string, { body: FormData }];
  // Both texts under one key survive here, which the phone's record of one text per key could not
  // hold.
  expect([...body]).toEqual([
    ['a', '1'],
    ['a', '2'],
  ]);
});

test('refuses several texts under one key before anything is sent', () => {
  const body = form(['file', pictureAs()], ['a', '1'], ['a', '2']);
  // The body is split before a promise exists, so the error comes from the call itself and not as
  // a rejection.
  expect(() => NativeBridgeRuntime.fetch({ method: 'POST', url, body })).toThrow('several form-data values');
});

test('a refusal of the server is an answer, a missing answer is a failure', async () => {
  phoneAnswers(({ error }) => error({ statusCode: '413', content: 'too big' }));
  const response = await NativeBridgeRuntime.fetch({ method: 'POST', url, body: pictureAs() });
  expect([response.status, await response.text()]).toEqual([413, 'too big']);

  // Without a status code the parsed number is NaN, which counts as no answer.
  phoneAnswers(({ error }) => error({ content: 'timeout' } as never));
  await expect(NativeBridgeRuntime.fetch({ method: 'POST', url, body: pictureAs() })).rejects.toThrow(
    TypeError,
  );
});

test('an aborted request fails without naming the session', async () => {
  // The phone reports success, and still the aborted signal decides the outcome.
  phoneAnswers(({ success }) => success('{}', {}));
  const request = { method: 'POST', url, body: pictureAs(), signal: AbortSignal.abort() };
  await expect(NativeBridgeRuntime.fetch(request)).rejects.toMatchObject({
    name: 'AbortError',
    message: 'request to https://backend.example/api/media was aborted',
  });
});
