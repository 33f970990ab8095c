/*
 * Exercises `storageMgr` and `PrefixedStorage` on top of the real `localStorage`, with the backend
 * switched by mocking `appEnvironment.system`. Full keys are built from the backend's address at
 * each call, so a switch takes effect at once. Each test starts with an empty store and the first
 * backend.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../environment/appEnvironment';
import { PrefixedStorage } from './PrefixedStorage';
import { storageMgr } from './storageMgr';

const useBackend = (baseURL: string) =>
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({
    baseURL,
    webURLs: {},
    type: 'test',
    region: 'de',
    systemSlug: 'test',
  });

beforeEach(() => {
  localStorage.clear();
  useBackend('https://a.example');
});
afterEach(() => vi.restoreAllMocks());

test('keeps the values of each backend apart until they are handed over', () => {
  storageMgr.setItem('signin_credentials', { userName: 'ada' });
  PrefixedStorage.setItem('kesmo__backendURL', 'https://a.example', true);
  // A different port is enough to make another backend, since the whole address is the prefix.
  useBackend('https://a.example:81');
  expect(storageMgr.getItem('signin_credentials')).toBeNull();
  expect(storageMgr.getItem('kesmo__backendURL')).toBeNull();
  expect(PrefixedStorage.getItem('kesmo__backendURL', '', true)).toBe('https://a.example');

  expect(PrefixedStorage.getKeys('https://a.example')).toEqual(['signin_credentials']);
  PrefixedStorage.changePrefix('https://a.example');
  expect(storageMgr.getItem('signin_credentials')).toEqual({ userName: 'ada' });
  // The moved key also begins with the former address, followed by ":81"; only the separator at
  // the end of the searched prefix keeps it out of this list.
  expect(PrefixedStorage.getKeys('https://a.example')).toEqual([]);
});

test('gives the default for what is absent, cleared or unreadable', () => {
  expect(storageMgr.getItem('time_of_last_reload', 0)).toBe(0);
  storageMgr.setItem('after-signin-url', '/news');
  storageMgr.setItem('after-signin-url', null);
  expect(storageMgr.getItem('after-signin-url')).toBeNull();
  // The text breaks off early, so `JSON.parse` throws and the default comes back.
  localStorage.setItem('https://a.example|sessionInfo', '{"user":');
  expect(storageMgr.getItem('sessionInfo')).toBeNull();
});

test('clears only the current backend', () => {
  storageMgr.setItem('a', 1);
  useBackend('https://b.example');
  storageMgr.setItem('a', 2);
  storageMgr.clear();
  expect(storageMgr.getItem('a')).toBeNull();
  useBackend('https://a.example');
  expect(storageMgr.getItem('a')).toBe(1);
});

test('remembers for this run what the browser refuses to store', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const refuse = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  storageMgr.setItem('sessionInfo', { sessionID: '1' });
  expect(storageMgr.getItem('sessionInfo')).toEqual({ sessionID: '1' });
  refuse.mockRestore();
  // Until here the session is held only in the `unwritten` map, which reads consult before the
  // browser's store. A write that succeeds must drop the held entry, or the old session would
  // still be returned.
  storageMgr.setItem('sessionInfo', null);
  expect(storageMgr.getItem('sessionInfo')).toBeNull();
});
