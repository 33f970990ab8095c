/*
 * Loads a second, separately built bundle into the running client and checks that both use the
 * same slots and modules. It then shows a component from that bundle and expects its colour to
 * change with the client's.
 */
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import type * as Guest from './guest/guest';
import { bundleScript } from './harness/bundleScript';
import { type App, startApp } from './harness/startApp';

declare global {
  interface Window {
    guest: typeof Guest;
  }
}

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

test('a separately built bundle shares every slot and the modules, and its components follow the client', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForFunction(() => window.NavigationMgr?.page?.widget?.isConnected);
  // Taken before the bundle is loaded, and with a copy of the adapters, so that anything the
  // bundle replaced would show in the comparison.
  const client = await page.evaluateHandle(() => ({ zarn: window.zarn, adapters: { ...window.adapters } }));
  await page.addScriptTag({ content: await bundleScript('tests/guest/guest.tsx', 'guest') });
  const shared = await client.evaluate(({ zarn, adapters }) => {
    const setters = Object.entries(window.guest.setters);
    const isShared = ([name, set]: [string, unknown]) => (adapters[name] as { set: unknown }).set === set;
    return { slots: setters.filter(isShared).length, zarn: zarn === window.zarn };
  });
  // Nine is the number of entries in `setters`; it has to grow with them.
  expect(shared).toEqual({ slots: 9, zarn: true });

  await page.evaluate(() => window.guest.showGuest());
  const guest = page.locator('#guest');
  await expect.poll(() => guest.textContent()).toBe('Cancel #0b5c63');
  const { branch } = app.world;
  const { colors } = branch;
  onTestFinished(() => void Object.assign(branch, { colors }));
  branch.colors = { backgroundColor: '#123456', textColor: '#ffffff' };
  // The change was made on the server's side, so the client has to ask again before the component
  // can follow.
  await page.evaluate(() => window.vel.api.discover());
  await expect.poll(() => guest.textContent()).toBe('Cancel #123456');
});
