/*
 * Follows a call from the request to its settled result, with a fake server below it and a fake
 * error manager above it. The tests cover how failures become error records, how the error manager
 * can replace a failure with a result, how early answers are used up, and how giving up a call
 * silences everything that comes later. Counts of requests and of handled errors show which path
 * was taken.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Deferred } from '../deferred/Deferred';
import type { ApiError } from '../errors/ApiError';
import { zarn } from '../registry/zarn';
import { fakeServer } from '../requests/fakeServer';
import { type CallContext, call } from './call';
import { askEarly, dropEarlyAnswer } from './earlyAnswer';
import { abortCall } from './PendingCall';

/**
 * Passes the error on unchanged by default, so tests see the very record that `call` made; a
 * single test can override this for one failure.
 */
const handleError = vi.fn((error: ApiError, _context: CallContext) =>
  new Deferred<unknown, ApiError>().reject(error),
);
zarn.setModule('corvane.errorMgr', { handleError });
afterEach(() => {
  vi.restoreAllMocks();
  // The mock is shared by the whole file, so its recorded calls are cleared for the counts to
  // start at zero.
  handleError.mockClear();
});

/**
 * Fails the way fetch does when no connection comes about, with a TypeError.
 */
const lostConnection = () => {
  throw new TypeError('Failed to fetch');
};

it.each([
  ['the device is offline', false, lostConnection, { type: 'req-abort-bad-connection', isUnsent: true }],
  ['the server is away', true, lostConnection, { type: 'req-abort-server-down' }],
  [
    'a gateway finds no server',
    true,
    () => ({ status: 502, body: '<html>' }),
    { type: 'req-abort-server-down' },
  ],
  ['the server refuses', true, () => ({ status: 400, body: { identifier: 4003 } }), { identifier: 4003 }],
  ['the server breaks', true, () => ({ status: 500, body: 'Oops' }), { isServerFault: true }],
])('fails with an error record when %s', async (_, isOnline, answer, error) => {
  // The online state decides between the two connection errors, so it has to be set before the
  // call fails.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  fakeServer(answer);
  await expect(call('posts')).rejects.toEqual(error);
});

it('lets the error manager turn a failure into a result, and tells it how to call again', async () => {
  const server = fakeServer(() => ({ status: 403, body: { identifier: 40325 } }));
  handleError.mockReturnValueOnce(new Deferred<unknown, ApiError>().resolve('answered later'));
  const params = { text: 'Hello' };
  await expect(call('posts', params, { type: 'post' })).resolves.toBe('answered later');
  const context = handleError.mock.calls[0][1] as CallContext;
  expect(context.callParams).toMatchObject({ type: 'POST', apiPath: 'api/', apiMethodName: 'posts' });

  // Issues the call from nothing but the context. The error manager rejects this time, which is
  // swallowed because only the two requests are compared.
  await call(context.callParams.apiMethodName, context.callOpts, context.callParams).catch(() => {});
  expect(server.requests).toHaveLength(2);
  expect(server.requests[1]).toEqual(server.requests[0]);
});

it('takes the answer to what was asked early, once, and asks again when that has failed', async () => {
  let status = 200;
  const server = fakeServer(() => ({ status, body: { id: '7' } }));
  askEarly('posts/7');
  await expect(call('posts/7')).resolves.toEqual({ id: '7' });
  expect(server.requests).toHaveLength(1);
  await call('posts/7');
  expect(server.requests).toHaveLength(2);

  // The early request fails with 401, so `call` asks again and fails again: two more requests make
  // four. Only the second failure reaches the error manager.
  status = 401;
  askEarly('posts/7');
  await expect(call('posts/7')).rejects.toEqual({ id: '7' });
  expect(server.requests).toHaveLength(4);
  expect(handleError).toHaveBeenCalledOnce();

  status = 200;
  askEarly('posts/7');
  // The early request was sent all the same, as the fifth; with its answer dropped, the call has
  // to send a sixth.
  dropEarlyAnswer();
  await call('posts/7');
  expect(server.requests).toHaveLength(6);
});

it('gives a call up at once, without troubling the error manager', async () => {
  let signal: AbortSignal | null | undefined;
  // This answer stays open until the signal fires, so the call can't settle by itself before it is
  // given up.
  fakeServer((request) => {
    signal = request.signal;
    return new Promise((_, reject) => signal?.addEventListener('abort', reject));
  });
  // Giving up the mapped call has to reach the request through the call it came from, which the
  // aborted signal confirms.
  const pending = call('posts').map((answer) => answer);
  expect(abortCall(pending)).toBeFalsy();
  await expect(pending).rejects.toEqual({ type: 'req-abort-by-user' });
  expect(signal?.aborted).toBe(true);
  // Lets the rejection of the aborted request arrive, so a late report to the error manager would
  // be noticed.
  await new Promise((resolve) => setTimeout(resolve));
  expect(handleError).not.toHaveBeenCalled();
});

it('troubles nobody with a failed call that is given up while the error manager is loaded', async () => {
  fakeServer(() => ({ status: 403, body: { identifier: 40325 } }));
  // Looked up before `load` is replaced, so the held-back promise can later deliver the registered
  // fake.
  const errorMgr = zarn.find('corvane.errorMgr');
  let arrive = () => {};
  const load = vi.spyOn(zarn, 'load').mockReturnValue(
    new Promise((resolve) => {
      arrive = () => resolve(errorMgr as NonNullable<typeof errorMgr>);
    }),
  );
  const pending = call('posts');
  // Once `load` has been called, the failure is past the first check for a given-up call, so the
  // abort below tests the second one, after the error manager has arrived.
  await vi.waitFor(() => expect(load).toHaveBeenCalled());
  pending.abort();
  arrive();
  await expect(pending).rejects.toEqual({ type: 'req-abort-by-user' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(handleError).not.toHaveBeenCalled();
});
