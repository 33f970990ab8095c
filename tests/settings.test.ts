/*
 * Works through the settings pages as people do, and compares what the switches and fields show
 * with what the server has stored. Each size gets an app of its own, because the tests change
 * passwords, channels and accounts in its world. Within one size these changes last from test to
 * test, which is why the account is deleted at the very end. `app.switches` makes chosen calls
 * fail, and watchChanges notes what the client really sent.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { findLogin } from '../backend/data/findLogin';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';

let app: App;
// A refusal that was set without a limit would otherwise reach into the next test.
afterEach(() => app.switches.clear());

const sizes = ['phone', 'desktop'] as const;
const toggle = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });
const isOn = async (page: Page, name: string) =>
  (await toggle(page, name).getAttribute('aria-checked')) === 'true';
const message = (page: Page, text: string) => page.locator('.growl', { hasText: text });

/** Flips switches one right after the other, however busy the machine is. */
async function flip(page: Page, names: string[]): Promise<void> {
  // Waits for the first switch only, so the names have to belong to switches that appear together.
  await toggle(page, names[0]).waitFor();
  // All clicks happen within one call into the page, with no round trip between them. A label
  // without a switch is skipped silently, and a label with a double quote would break the
  // selector, so such a switch has to be clicked through toggle().
  await page.evaluate((labels) => {
    for (const label of labels)
      document.querySelector<HTMLElement>(`[role=switch][aria-label="${label}"]`)?.click();
  }, names);
}

/** Notes what the client asks the server to change. */
function watchChanges(page: Page, path: string): unknown[] {
  // The list is returned at once and goes on growing with each request, so this has to be called
  // before the change that a test wants to see.
  const sent: unknown[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT' && request.url().endsWith(path)) sent.push(request.postDataJSON());
  });
  return sent;
}

describe.each(sizes)('at %s size', (size) => {
  beforeAll(async () => {
    app = await startApp();
  });
  afterAll(() => app?.close());

  test('notifications changed just before leaving are saved, and a failure is told once', async () => {
    const page = await app.open('/settings/notifications', { as: 'ada', size });
    const sent = watchChanges(page, '/api/users/me/config');
    const names = ['Emails for news', 'Push notifications for comments', 'Push notifications for the chat'];
    await flip(page, names);
    if (size === 'phone') await page.getByRole('button', { name: 'Back' }).click();
    else await goTo(page, '/settings');
    // Three switches were flipped, yet a single request carries them all, although the page was
    // left right away.
    await expect.poll(() => sent.length).toBe(1);
    const ada = findPerson(app.world, 'ada');
    await expect.poll(() => ada.config.notificationSettings?.chat?.push).toBe(false);
    await page.goto(`${app.address}/settings/notifications`);
    await toggle(page, names[0]).waitFor();
    // One flip each has led here, so the switches began as off, on, on.
    expect(await Promise.all(names.map((name) => isOn(page, name)))).toEqual([true, false, false]);
    expect(sent).toHaveLength(1);

    app.switches.set({ call: 'PUT /api/users/me/config', answer: 'overloaded' });
    // These flips are refused. The switches have to return to the saved state, and the count of
    // two covers both this request and the one before.
    await flip(page, names);
    await message(page, 'The service is very busy').waitFor();
    expect(await Promise.all(names.map((name) => isOn(page, name)))).toEqual([true, false, false]);
    expect(sent).toHaveLength(2);
  });

  test('a channel whose title is markup can be found and left, and runs nothing', async () => {
    const [first] = app.world.channels.values();
    const id = '00112233445566778899aabb';
    // If the title were put into the page as markup, the image would fail to load and its handler
    // would set `hasRun`, which the last line of the test looks for.
    const title = '<img src="x" onerror="window.hasRun = true">';
    // The new channel borrows everything but its ID and title from an existing one. It is then
    // added to the first news page, too.
    app.world.channels.set(id, { ...first, id, title: { en_US: { title } } });
    app.world.newsPages[0].channelIDs.push(id);

    const page = await app.open('/', { as: 'erik', size });
    await page.waitForFunction(() => window.NavigationMgr?.page?.id === 'feed');
    if (size === 'phone') await goTo(page, '/settings/channels');
    else {
      await page.getByRole('button', { name: 'Your account' }).click();
      await page.getByText('Manage channels').click();
    }
    // The capitals differ from those in the title, so the search has to ignore case. The match is
    // then expected in bold as plain text.
    await page.getByRole('searchbox', { name: 'Search channels' }).fill('<IMG');
    await page.locator('strong', { hasText: '<img' }).waitFor();
    await toggle(page, title).click();
    await page.getByRole('button', { name: size === 'phone' ? 'Back' : 'Done' }).click();
    const erik = findPerson(app.world, 'erik');
    await expect.poll(() => erik.leftChannelIDs).toEqual([id]);
    expect(await page.evaluate(() => 'hasRun' in window)).toBe(false);
  });

  test('who has not chosen yet follows all channels, and keeps one of them', async () => {
    const page = await app.open('/', { as: 'ada', size });
    // The ID equals the title here, which makes the request checked at the end easy to read.
    const channels = ['Company', 'People'].map((title) => ({
      installationID: title,
      localization: { en_US: { title } },
    }));
    await page.route('**/api/channels/structure', (route) => route.fulfill({ json: channels }));
    const sent = watchChanges(page, '/subscriptions');
    await page.waitForFunction(() => window.NavigationMgr?.page?.id === 'feed');
    await page.evaluate(async () => (await window.zarn.load('vel.ui.channelManager')).show());

    // Only the first attempt is refused; both switches have to be on again after it.
    app.switches.set({ call: 'PUT /api/users/me/subscriptions', answer: 'overloaded', times: 1 });
    await toggle(page, 'People').click();
    await message(page, 'The service is very busy').waitFor();
    expect([await isOn(page, 'Company'), await isOn(page, 'People')]).toEqual([true, true]);
    await flip(page, ['People', 'Company']);
    await message(page, 'Please keep at least one channel.').waitFor();
    // This entry is the refused attempt: without "People", "Company" is left. No request with an
    // empty list may be among those sent.
    expect(sent).toEqual([{ channelIDs: ['Company'] }]);
  });

  test('the password changes only for who knows it, and opens the app afterwards', async () => {
    const page = await app.open('/settings/password', { as: 'erik', size });
    const change = async (...passwords: string[]) => {
      const labels = ['Current password', 'New password', 'New password again'];
      for (const [index, label] of labels.entries()) {
        await page.getByLabel(label, { exact: true }).fill(passwords[index]);
      }
      // The focus is still in the last field that was filled, so Enter sends the form from there.
      await page.keyboard.press('Enter');
    };
    const mistake = (text: string) => page.locator('.field-error', { hasText: text }).waitFor();
    // Each attempt fails for a reason of its own: a wrong current password, a capital L in the
    // repetition, and five characters where eight are needed. As the messages differ, no wait can
    // be met by the one before.
    await change('good-evening', 'long-weekend', 'long-weekend');
    await mistake('This is not your current password.');
    await change('good-morning', 'long-weekend', 'Long-weekend');
    await mistake('Please enter two identical passwords');
    await change('good-morning', 'short', 'short');
    await mistake('Your password needs at least 8 characters');
    await change('good-morning', 'long-weekend', 'long-weekend');
    await message(page, 'Your password is changed.').waitFor();
    expect(await page.getByLabel('Current password').inputValue()).toBe('');

    // A visitor without a session signs in, which shows that the server took the new password and
    // not just the form.
    const visitor = await app.open('/', { size });
    await signIn(visitor, 'erik', 'long-weekend');
    await visitor.waitForFunction(() => window.vel.authMgr?.getUser()?.firstName === 'Erik');
  });

  test('who changes the password again after a lost answer hears that the new one may hold', async () => {
    const page = await app.open('/settings/password', { as: 'maria', size });
    await page.route('**/api/users/me/credentials', async (route) => {
      // The request does reach the server and takes effect there, but its answer is dropped. To
      // the client this looks like a failed connection.
      await route.fetch();
      await route.abort();
    });
    const passwords = ['good-morning', 'long-weekend', 'long-weekend'];
    for (const [index, label] of ['Current password', 'New password', 'New password again'].entries())
      await page.getByLabel(label, { exact: true }).fill(passwords[index]);
    await page.keyboard.press('Enter');
    await page.getByRole('alert').waitFor();
    await page.unroute('**/api/users/me/credentials');
    // While the form is being sent, its button is called otherwise, and Enter does nothing.
    await page.getByRole('button', { name: 'Change password' }).waitFor();
    // The fields still hold the first input. Its current password no longer holds on the server,
    // so the refusal has to hint at the change that went through.
    await page.keyboard.press('Enter');
    await page.locator('.field-error', { hasText: 'the new one may hold already' }).waitFor();
  });

  test('a language that could not be saved is not shown as chosen', async () => {
    const page = await app.open('/settings/language', { as: 'ada', size });
    const chooser = page.locator('#languageChooser');
    // The refusal holds for one call, so the same choice succeeds the second time.
    app.switches.set({ call: 'PUT /api/users/me/config', answer: 'overloaded', times: 1 });
    await chooser.selectOption('de');
    await message(page, 'The service is very busy').waitFor();
    await expect.poll(() => chooser.inputValue()).toBe('en');
    await chooser.selectOption('de');
    await page.getByRole('button', { name: 'Reload' }).click();
    await page.waitForFunction(() => window.vel.i18n?.getLanguage()?.key === 'de');
  });

  test('an account goes only with the right word, and nobody signs in with it again', async () => {
    const page = await app.open('/settings/account', { as: 'maria', size });
    await page.getByRole('button', { name: 'Delete account' }).click();
    const word = page.getByRole('textbox', { name: 'DELETE' });
    const confirm = page.getByRole('button', { name: 'Delete for good' });
    // The word has to match exactly: an empty field, small letters and a trailing space each leave
    // the account in place.
    for (const wrong of ['', 'delete', 'DELETE ']) {
      await word.fill(wrong);
      await confirm.click();
    }
    expect(findLogin(app.world, 'maria')).toBeDefined();
    await word.fill('DELETE');
    await confirm.click();
    await signIn(page, 'maria');
    await page.getByText('Username and password do not match.').first().waitFor();
  });
});
