/*
 * Sends requests through `ApiClient` to a fake server and watches the growl adapter, which a spy
 * replaces. Every failure reaches the caller; the spy shows which ones the user is told of as
 * well.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { setGrowlAdapter } from '../slots/growlSlot';
import { ApiClient } from './ApiClient';
import { fakeServer } from './fakeServer';

const client = new ApiClient({ pathPrefix: '/api/installations' });
const show = vi.fn();
setGrowlAdapter({ show });
// Clears the calls only; the adapter stays set for the whole file.
afterEach(() => show.mockClear());

const lostConnection = () => {
  throw new TypeError('Failed to fetch');
};

it('tells the user of a lost connection, unless the caller does', async () => {
  fakeServer(lostConnection);
  const failure = { name: 'RequestError', type: 'req-abort-bad-connection', message: 'Failed to fetch' };
  await expect(client.get({ disableDefaultErrorHandling: true })).rejects.toMatchObject(failure);
  expect(show).not.toHaveBeenCalled();
  // Without the flag the same error is shown and still thrown, so callers must handle it either
  // way.
  await expect(client.get()).rejects.toMatchObject(failure);
  expect(show).toHaveBeenCalledExactlyOnceWith({ type: 'req-abort-bad-connection' });
});

it('hands the error record of the server to the caller', async () => {
  fakeServer(() => ({ status: 404, body: { type: 'NotFoundException', identifier: 40401 } }));
  await expect(client.get({ endpoint: '/7' })).rejects.toMatchObject({
    name: 'HttpStatusError',
    message: expect.stringMatching(/^Request 'GET .*\/api\/installations\/7' failed with status 404$/),
    status: 404,
    body: '{"type":"NotFoundException","identifier":40401}',
    type: 'NotFoundException',
    identifier: 40401,
  });
  // The server did answer, so this is no `RequestError` and telling the user is left to the
  // caller.
  expect(show).not.toHaveBeenCalled();
});

it('says nothing of a request that the caller gave up', async () => {
  fakeServer(lostConnection);
  // The signal is aborted before the request starts. The server fails as in the first test, so the
  // signal alone makes the difference in type.
  const signal = AbortSignal.abort();
  await expect(client.get({ signal })).rejects.toMatchObject({ type: 'req-abort-by-user' });
  expect(show).not.toHaveBeenCalled();
});
