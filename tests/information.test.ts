/*
 * Drives the pages for information, downloads and invitations, and the passcode lock of phones, in
 * a browser against one app that the tests share. A test opens a page through app.open, acts as a
 * visitor or as a signed-in person, and waits for what the screen shows before it reads counts or
 * histories. Failures that a test has switched on are cleared after it, so the next one doesn't
 * inherit them. The phone tests steer window.phone from within the page and read NavigationMgr to
 * see where the app stands.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { goTo } from './harness/goTo';
import { loseAnswer } from './harness/loseAnswer';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  // The spread keeps the flags that empty settings give, so the passcode check comes on top of
  // them.
  app = await startApp({ flags: [...readSettings({}).flags, 'check_native_passcode'] });
});
afterEach(() => app.switches.clear());
// If startApp has failed, app is still undefined here, and closing it would add a second error to
// the first.
afterAll(() => app?.close());

test.each(['/legal/nonsense', '/legal/constructor', '/legal'])('%s leads home', async (path) => {
  // Errors gather in one list for the whole app, so the test remembers its length and later looks
  // just at what came after.
  const complaints = app.errors.length;
  const visitor = await app.open(path);
  await visitor.getByRole('textbox', { name: 'Password' }).waitFor();
  const page = await app.open(path, { as: 'ada' });
  await page.waitForFunction(() => window.NavigationMgr?.page?.id === 'feed');
  await goTo(page, '/legal/privacy');
  await page.getByText('We store your profile').waitFor();
  // The page stands on the privacy text by now. From the feed itself, the wait below would pass at
  // once and prove nothing.
  await goTo(page, path);
  await page.waitForFunction(() => window.NavigationMgr?.page?.id === 'feed');
  expect(app.errors.slice(complaints)).toEqual([]);
});

test('desktops show how to get the app for one platform or for both', async () => {
  const page = await app.open('/download/Android');
  await page.getByRole('heading', { name: 'Kesmo One for Android from the store' }).waitFor();
  expect(await page.getByRole('heading', { name: 'iPhone' }).count()).toBe(0);
  await goTo(page, '/download');
  await page.getByRole('heading', { name: 'How to install it on an iPhone' }).waitFor();
});

test('invitations go to addresses only, and a failure leaves them to be sent again', async () => {
  const page = await app.open('/about/recommend', { as: 'ada', size: 'phone' });
  const sent: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/api/recommendations')) sent.push(request.postDataJSON());
  });
  const field = page.getByRole('textbox', { name: 'By email' });
  await field.fill('mona@kesmo.example,jan');
  await page.keyboard.press('Enter');
  await page.locator('.field-error', { hasText: 'One of the addresses' }).waitFor();
  app.switches.set({ call: 'POST /api/recommendations', answer: 'overloaded', times: 1 });
  await field.fill('mona@kesmo.example,jan@kesmo.example');
  await page.keyboard.press('Enter');
  await page.locator('.field-error', { hasText: 'The service is very busy' }).waitFor();
  await loseAnswer(page, 'POST', /\/recommendations$/);
  await page.getByRole('button', { name: 'Invite' }).click();
  await page.locator('.field-error', { hasText: 'it may arrive twice' }).waitFor();
  await page.getByRole('button', { name: 'Invite' }).click();
  await page.getByText('2 invitations are on their way.').waitFor();
  expect(await field.inputValue()).toBe('');
  const emails = ['mona@kesmo.example', 'jan@kesmo.example'];
  // Overloaded, answer lost, successful: three requests with the same two addresses. The list with
  // the bare "jan" was stopped before it was sent, or it would be a fourth entry.
  expect(sent).toEqual([{ emails }, { emails }, { emails }]);
});

test.each(['ios', 'android'] as const)(
  'a phone with %s stays locked until it has a passcode',
  async (phone) => {
    const page = await app.open('/legal', { as: 'ada', phone });
    // Init scripts run at each load, before the page's own scripts, hence the reload below. The
    // mark in sessionStorage outlives a reload and keeps the check from failing again.
    await page.addInitScript(() => {
      if (!sessionStorage.getItem('passcode')) window.phone?.fail('cv_passcode.deviceHasPasscode');
    });
    await page.reload();
    const notice = page.getByRole('heading', { name: 'Your phone needs a passcode' });
    await notice.waitFor();
    const isLocked = () =>
      page.evaluate(() => [window.NavigationMgr.getPage()?.id, window.NavigationMgr.history.length]);
    await page.evaluate(() => {
      window.phone.pressBack();
      for (const url of ['settings', 'about', 'legal/privacy', 'content/news/1']) {
        window.phone.events.urlLoaded.emit({ url: `corvane-kesmo://${url}` });
        window.NavigationMgr.goTo(`/${url}`);
      }
      window.phone.events.appResumed.emit();
    });
    // Nothing is expected to happen, so there is no event to wait for; the pause gives a late
    // navigation time to show.
    await page.waitForTimeout(1500);
    expect(await isLocked()).toEqual(['lock', 1]);
    await page.evaluate(() => {
      sessionStorage.setItem('passcode', 'set');
      window.phone.fail('cv_passcode.deviceHasPasscode', { times: 0 });
      window.phone.events.appResumed.emit();
    });
    await notice.waitFor({ state: 'detached' });
    await page.waitForFunction(() => window.NavigationMgr?.page?.id === 'feed');
  },
);

test.each(['ios', 'android'] as const)(
  'a message leads nowhere on a phone with %s that has lost its passcode, and open documents close',
  async (phone) => {
    const page = await app.open('/', { as: 'ada', phone });
    await page.waitForFunction(() => window.phone.askedFor('parse.push.subscribe').length > 0);
    const [id] = app.world.posts.keys();
    await page.evaluate(async () => {
      const { openLink } = await window.zarn.load('vel.util.ui');
      openLink({ title: 'Plan' }, `${window.location.origin}/img/shared/favicon.svg`);
    });
    await page.waitForFunction(() => window.phone.tabs.length === 1);
    await page.evaluate((link) => {
      // All three steps run in one synchronous call, so the message comes in before an
      // asynchronous check of the passcode can finish.
      window.phone.fail('cv_passcode.deviceHasPasscode');
      window.phone.events.appResumed.emit();
      window.phone.events.messagePushed.emit({ notificationID: 1, link });
    }, `/content/news/post/${id}`);
    await page.getByRole('heading', { name: 'Your phone needs a passcode' }).waitFor();
    await page.waitForTimeout(1500);
    const shown = await page.evaluate(() => [
      window.NavigationMgr.history.map((open) => open.id),
      window.phone.askedFor('tabs.openAdvanced').length,
      window.phone.tabs.length,
    ]);
    // The lock lies directly on the feed with no post between them, the document was opened once,
    // and no tab is left.
    expect(shown).toEqual([['feed', 'lock'], 1, 0]);
  },
);
