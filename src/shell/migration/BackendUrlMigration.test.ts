/*
 * Checks the start of a client whose backend address may have changed. Each test lays out
 * localStorage as an earlier run would have left it, runs migrateBackendUrl against a mocked
 * api.migrateSession, and reads back the storage, the session in authMgr or whether next was
 * called. Storage and authMgr outlive a single test, so both are emptied before each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { migrateBackendUrl } from './BackendUrlMigration';

const now = 'https://now.example';
const former = ['https://first.example', 'https://second.example'];
const key = 'kesmo__backendURL';
const user = { id: 'ada' };
const next = vi.fn();

const stored = (name: string) => JSON.parse(localStorage.getItem(name) ?? 'null');
const store = (name: string, value: unknown) => localStorage.setItem(name, JSON.stringify(value));

/** Lets the former backend answer. */
function answers(error?: ApiError) {
  return vi.spyOn(api, 'migrateSession').mockImplementation(() => {
    const call = new PendingCall<void>();
    return error ? call.reject(error) : call.resolve();
  });
}

beforeEach(() => {
  localStorage.clear();
  next.mockClear();
  vi.spyOn(appEnvironment, 'branchSlug', 'get').mockReturnValue('kesmo');
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({
    baseURL: now,
    formerBaseURLs: former,
    webURLs: {},
    type: 'test',
    region: '',
    systemSlug: '',
  });
  authMgr._applySessionInfo({});
});
afterEach(() => vi.restoreAllMocks());

test('a fresh installation notes the address and goes on', async () => {
  const migrate = answers();
  await migrateBackendUrl(next);
  expect(stored(key)).toBe(now);
  expect(next).toHaveBeenCalledOnce();
  expect(migrate).not.toHaveBeenCalled();
});

test('the session and the values of the latest former backend move along', async () => {
  // Both former addresses hold values; findLast takes the later one in the list, so "newer" is
  // carried over.
  store(`${former[0]}|draft`, 'older');
  store(`${former[1]}|draft`, 'newer');
  store(`${former[1]}|sessionInfo`, { sessionID: 's1', user });
  const sessions: unknown[] = [];
  // Notes the session ID at the moment of the call, because the former backend has to be asked
  // with the old session already applied.
  answers().mockImplementation((address) => {
    sessions.push([address, authMgr.getSessionID()]);
    return new PendingCall<void>().resolve();
  });
  await migrateBackendUrl(next);
  expect(sessions).toEqual([[former[1], 's1']]);
  expect(stored(`${now}|draft`)).toBe('newer');
  expect(authMgr.getUserId()).toBe('ada');
  expect(stored(key)).toBe(now);
  expect(next).toHaveBeenCalledOnce();
});

test.each([
  ['is gone', 'req-abort-server-down', 'ada'],
  ['refuses', 'NotLoggedInException', undefined],
])('when the former backend %s, the start goes on with what there is', async (_, type, userAfter) => {
  // With an address noted, the list of former ones isn't searched.
  store(key, former[0]);
  store(`${former[0]}|draft`, 'text');
  store(`${former[0]}|sessionInfo`, { sessionID: 's1', user });
  answers({ type });
  await migrateBackendUrl(next);
  expect(stored(`${now}|draft`)).toBe('text');
  // Only the refusal ends the session. A backend that is gone counts as moved, so ada stays signed
  // in with s1; the draft is kept either way.
  expect(authMgr.getUserId()).toBe(userAfter);
  expect(authMgr.getSessionID()).toBe(userAfter && 's1');
  expect(next).toHaveBeenCalledOnce();
});

test('without a connection the client stops, and the next start tries again', async () => {
  store(key, former[0]);
  store(`${former[0]}|sessionInfo`, { sessionID: 's1', user });
  const show = vi.fn();
  vi.spyOn(zarn, 'load').mockResolvedValue({ id: 'error', show } satisfies PageObject as never);
  answers({ type: 'req-abort-bad-connection' });
  await migrateBackendUrl(next);
  // moveSession gives the page this fixed type, although the call failed with
  // req-abort-bad-connection.
  expect(show).toHaveBeenCalledExactlyOnceWith({ type: 'req-abort-server-down' });
  expect(next).not.toHaveBeenCalled();

  // The key still holds the first address after the stop, so the second run makes the same
  // attempt.
  answers();
  await migrateBackendUrl(next);
  expect(authMgr.getUserId()).toBe('ada');
  expect(next).toHaveBeenCalledOnce();
});
