/*
 * Checks two pages that open apart from the client: the one that mail links go through, and the
 * one shown to old browsers. All tests share one app, started before them and closed after.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
// When `startApp` fails, `app` is never set; the question mark keeps a second error from covering
// the first.
afterAll(() => app?.close());

test('a mail link opens beside the client, on a page that leads to mail addresses alone', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForFunction(() => window.NavigationMgr?.page?.widget?.isConnected);
  const address = 'mailto:ada@news.example?subject=Hi';
  // The wait starts before the link is opened, since a popup nobody listens for yet would be
  // missed.
  const opened = page.waitForEvent('popup');
  await page.evaluate(async (target) => {
    const ui = await window.zarn.load('vel.util.ui');
    ui.openLink({ title: 'mail' }, target);
  }, address);
  const mailPage = await opened;
  await mailPage.waitForLoadState();
  expect(await mailPage.getByRole('link').getAttribute('href')).toBe(address);

  // Another scheme in the hash has to leave the page without a link.
  const other = await app.open('/mail/mail.html#javascript:alert(1)');
  expect(await other.getByRole('link').count()).toBe(0);
});

test.each([
  ['nb-NO', 'Nettleseren'],
  ['pt-PT', 'O seu browser'],
  ['zh-TW', '瀏覽器'],
  ['ja', 'browser'],
])('the page for old browsers speaks %s', async (language, word) => {
  const page = await app.open('/oldBrowser.html', { language });
  expect(await page.getByRole('heading').textContent()).toContain(word);
});
