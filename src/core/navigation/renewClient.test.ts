import { afterEach, expect, test } from 'vitest';
import { ApiClient } from '../requests/ApiClient';
import { fakeServer } from '../requests/fakeServer';
import { authMgr } from '../session/authMgr';
import { navigationMgr } from './navigationMgr';
import { protectUnsent } from './renewClient';

const texts = new Set<string>();
protectUnsent(texts);
afterEach(() => {
  texts.clear();
  navigationMgr.history = [];
});

/** Whether the browser asks its user before the window closes. */
const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

test('closing the window takes a question while a text, a change or a file would be lost', async () => {
  authMgr._applySessionInfo({ user: { id: 'ada' } as never });
  expect(asks()).toBe(false);
  texts.add('Half a sen');
  expect(asks()).toBe(true);
  texts.clear();
  navigationMgr.history = [{ id: 'profile', show() {}, hasChanged: () => true }];
  expect(asks()).toBe(true);
  navigationMgr.history = [];

  let finish = () => {};
  fakeServer(() => new Promise((answer) => (finish = () => answer({}))));
  const upload = new ApiClient({ pathPrefix: '/upload' }).post({ body: new FormData() });
  expect(asks()).toBe(true);
  finish();
  await upload;
  expect(asks()).toBe(false);
});
