/*
 * Plays the hiding, discarding and restarting of a page with fake timers and made-up browser
 * events. startAgain registers the same key anew, which is enough for a restart because stored
 * text is found by key and user. Registered copies outlive their test, but the one from beforeEach
 * is updated after the older ones, so its text is what stays stored.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { authMgr } from './authMgr';
import { isClientLeft, keepOverRestart } from './keepOverRestart';

const signIn = (id: string) => authMgr._applySessionInfo({ user: { id } as never });
const setHidden = (isHidden: boolean) => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
  document.dispatchEvent(new Event('visibilitychange'));
};

let unsent: string[] = [];
/** What the next start of the client gives back. */
const startAgain = () => keepOverRestart('letters', () => [])();

beforeEach(() => {
  vi.useFakeTimers();
  signIn('ada');
  // Calling the returned function at once makes ada the writer; until then the copy stores
  // nothing.
  keepOverRestart('letters', () => unsent)();
});
afterEach(() => {
  unsent = [];
  // Clears the watch while the fake timers that made it are still in place, and removes what the
  // copies have stored.
  setHidden(false);
  vi.useRealTimers();
});

test('a page that the browser has discarded comes back with what was unsent at the end, once', () => {
  unsent = ['Dear Erik', 'Dear Maria'];
  setHidden(true);
  // The answer to one of them comes only now.
  unsent = ['Dear Maria'];
  // The watch looks every 5 seconds, so by now the shorter list has replaced the first.
  vi.advanceTimersByTime(10_000);
  expect(startAgain()).toEqual(['Dear Maria']);
  expect(startAgain()).toEqual([]);
});

test('nothing comes back that was sent after its writer had looked at another page', () => {
  unsent = ['Dear Erik'];
  setHidden(true);
  setHidden(false);
  unsent = [];
  expect(startAgain()).toEqual([]);
});

test('what one user has written is not shown to another, but waits for its writer', () => {
  unsent = ['Dear Erik'];
  setHidden(true);
  signIn('maria');
  expect(startAgain()).toEqual([]);
  signIn('ada');
  expect(startAgain()).toEqual(['Dear Erik']);
});

test('words come back to their writer also if somebody else has signed in before the client starts again', () => {
  unsent = ['Dear Erik'];
  signIn('maria');
  // The text is stored for ada, the writer since beforeEach, although maria is signed in.
  setHidden(true);
  expect(startAgain()).toEqual([]);
  signIn('ada');
  expect(startAgain()).toEqual(['Dear Erik']);
});

test('who closes the window gives up what only a restart keeps, until the browser shows the page again', () => {
  expect(isClientLeft()).toBe(false);
  window.dispatchEvent(new Event('pagehide'));
  expect(isClientLeft()).toBe(true);
  window.dispatchEvent(new Event('pageshow'));
  expect(isClientLeft()).toBe(false);
});
