/*
 * Checks when people are asked before work is lost, by closing the window or by a restart, and
 * when a client counts as outdated. Each row of the table begins one kind of work and returns what
 * ends it. The test then expects a question on closing for every row, on a restart only where the
 * work isn't kept, and none after the end. The rows share the sets and the navigation manager, so
 * each has to undo its own change.
 */
import { expect, test, vi } from 'vitest';
import { zarn } from '../registry/zarn';
import { ApiClient } from '../requests/ApiClient';
import { fakeServer } from '../requests/fakeServer';
import type { OpenDialog } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { addDialog } from './layers';
import { navigationMgr } from './navigationMgr';
import { isOutdated, protectFiles, protectUnsent, restartWithCare } from './renewClient';

const texts = new Set<string>();
protectUnsent(texts);
const files = new Set<string>();
protectFiles(files);

/** Whether the browser asks its user before the window closes. */
const asksBeforeClosing = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

/** Whether the client asks its user before it starts again; the answer is to stay. */
async function asksBeforeRestart(): Promise<boolean> {
  class Dialog {
    constructor(_options: object, _onDiscard: () => void, onKeep: () => void) {
      // Answers while the dialog is being built, so no click is needed.
      onKeep();
    }
  }
  zarn.setModule('vel.ui.widget.Dialog', Dialog as never);
  const restart = vi.fn();
  const isAllowed = await restartWithCare(restart);
  // True stands for one call and false for none, so a refused restart must not have run.
  expect(restart).toHaveBeenCalledTimes(Number(isAllowed));
  return !isAllowed;
}

const open = (options: OpenDialog['options']) => addDialog({ options } as OpenDialog);
const hasChanged = () => true;

/** Each begins something and returns what ends it. */
const work: [what: string, isKept: boolean, begin: () => () => unknown][] = [
  ['a text', true, () => texts.add('Half a sen').clear.bind(texts)],
  ['a chosen file', false, () => files.add('photo.jpg').clear.bind(files)],
  [
    'a change on a page',
    true,
    () => {
      navigationMgr.history = [{ id: 'profile', show() {}, hasChanged }];
      return () => navigationMgr.history.pop();
    },
  ],
  ['a change in a dialog', false, () => open({ hasChanged })],
  ['an open article', true, () => open({ hasChanged, outlivesRestart: true })],
  [
    'a running upload',
    false,
    () => {
      let finish = () => {};
      fakeServer(() => new Promise((answer) => (finish = () => answer({}))));
      const upload = new ApiClient({ pathPrefix: '/upload' }).post({ body: new FormData() });
      // Returning the request lets the test wait for the upload to end before it checks that
      // nothing is asked any more.
      return () => {
        finish();
        return upload;
      };
    },
  ],
];

test.each(work)(
  '%s would be lost with the window, but may be kept over a restart',
  async (_, isKept, begin) => {
    // Without a user the window closes unasked, whatever is unsent.
    authMgr._applySessionInfo({ user: { id: 'ada' } as never });
    const end = begin();
    expect(asksBeforeClosing()).toBe(true);
    expect(await asksBeforeRestart()).toBe(!isKept);
    await end();
    expect(asksBeforeClosing()).toBe(false);
    expect(await asksBeforeRestart()).toBe(false);
  },
);

test('right after its start, only a client that a service worker has kept can be outdated', async () => {
  const clock = vi.spyOn(performance, 'now').mockReturnValue(500);
  vi.stubGlobal('fetch', async () => new Response("buildHash: 'newer'"));
  expect(await isOutdated()).toBe(false);
  // 500 ms is below the 10,000 that isNewest allows, so the call above needed no request. With a
  // controller, the hash is fetched and compared.
  vi.stubGlobal('navigator', { serviceWorker: { controller: {} } });
  expect(await isOutdated()).toBe(true);
  vi.unstubAllGlobals();
  clock.mockRestore();
});
