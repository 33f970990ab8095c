/*
 * Tests the app as it runs on a phone, in a browser page where `window.phone` plays the device:
 * the tests emit its events and read what the app has asked of it. One app serves all tests; its
 * errors are emptied before each test and its switches after each. Most waits come before an event
 * is sent, because a message or link that reaches the app before it listens would be lost. Uploads
 * stay in the world, so the tests look at the last one.
 */
import { randomBytes } from 'node:crypto';
import { createCanvas } from '@napi-rs/canvas';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import type { MediaAdapter } from '../src/core/slots/mediaSlot';
import type { ObservableValue } from '../src/core/slots/ObservableValue';
import type { Runtime } from '../src/core/slots/runtimeSlot';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp({ flags: ['ostrelan_news_feed', 'session_header', 'moving_image'] });
});
// `splice` empties the list in place, so whoever holds the same array goes on filling it. `void`
// keeps the removed entries from being returned to the hook.
beforeEach(() => void app.errors.splice(0));
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const platforms = ['ios', 'android'] as const;
type Platform = (typeof platforms)[number];

/** Opens the app and waits until it listens to the phone. */
async function openApp(phone: Platform): Promise<Page> {
  const page = await app.open('/', { as: 'ada', phone });
  await page.waitForFunction(() => window.phone.askedFor('parse.push.subscribe').length > 0);
  return page;
}

/**
 * The addresses compared here have no slash at the beginning: the link `/settings/language` leads
 * to `settings/language`.
 */
const isAt = (page: Page, path: string) =>
  page.waitForFunction((target) => window.NavigationMgr.getCurrentURL() === target, path);

/** Picks a file on the phone and stores it as a comment or a post does. */
async function upload(page: Page, type: 'image' | 'video', file: { name: string; buffer: Buffer }) {
  const mimeType = { jpg: 'image/jpeg', mov: 'video/quicktime' }[file.name.slice(-3)] ?? '';
  const chooser = page.waitForEvent('filechooser');
  // Not awaited here, because this promise settles only after a file has been picked further down;
  // waiting for it now would block for ever.
  const stored = page.evaluate((kind) => {
    const { runtime, media } = window.adapters as {
      runtime: ObservableValue<Runtime>;
      media: ObservableValue<MediaAdapter>;
    };
    // Turns the callback of `requestFile` into a promise and passes a failed upload on, so that it
    // fails the test instead of going unnoticed.
    return new Promise<Awaited<ReturnType<MediaAdapter['upload']>>>((resolve, reject) =>
      runtime.get().requestFile({ type: kind }, (picked) => media.get().upload(picked).then(resolve, reject)),
    );
  }, type);
  await (await chooser).setFiles({ ...file, mimeType });
  return stored;
}

describe.each(platforms)('the app on %s', (platform) => {
  test('gets the messages of its user and opens links', async () => {
    const page = await openApp(platform);
    const user = findPerson(app.world, 'ada');
    const channels = () =>
      page.evaluate(
        () =>
          new Promise<string[]>((...ends) => window.nativeBridge?.parse?.push.subscribedChannels(...ends)),
      );
    expect(await channels()).toEqual([`user_${user.id}`]);
    await page.evaluate(() =>
      window.phone.events.urlLoaded.emit({ url: 'corvane-kesmo://settings/language' }),
    );
    await isAt(page, 'settings/language');
    expect(app.errors).toEqual([]);
  });

  test('opens the message that brought its user back, and no other', async () => {
    const page = await openApp(platform);
    await page.evaluate(() => window.phone.events.appPaused.emit());
    // The app has to have noticed the pause before it resumes, since only a message after a real
    // return counts as the one that was tapped.
    await page.waitForFunction(() => window.vel.appState === 'paused');
    await page.evaluate(() => window.phone.events.appResumed.emit());
    const send = (notificationID: number, link: string) =>
      page.evaluate((message) => window.phone.events.messagePushed.emit(message), { notificationID, link });
    await send(1, '/settings/account');
    await isAt(page, 'settings/account');
    // The app is active by now, so this message must not open anything. The half second gives it
    // time to do so wrongly.
    await send(2, '/settings/language');
    await page.waitForTimeout(500);
    await isAt(page, 'settings/account');
    expect(await page.evaluate(() => window.vel.appState)).toBe('active');
  });

  test('opens a link after the sign-in that it has to wait for', async () => {
    const page = await app.open('/', { phone: platform });
    await page.waitForFunction(() => window.phone.askedFor('parse.push.subscribe').length > 0);
    await page.evaluate(() =>
      window.phone.events.urlLoaded.emit({ url: 'corvane-kesmo://settings/language' }),
    );
    // Nobody is signed in yet, so the app keeps the link in the session storage. The sign-in must
    // not begin before it is there.
    await page.waitForFunction(() => sessionStorage.getItem('wantedAddress'));
    // `void` lets the call return at once instead of waiting for the sign-in to end.
    await page.evaluate(() => void window.vel.api.login('ada', 'good-morning'));
    // `isAt` calls `NavigationMgr`, so that has to exist again before the address can be compared.
    await page.waitForFunction(() => document.documentElement.matches('.loggedin') && window.NavigationMgr);
    await isAt(page, 'settings/language');
  });

  test('shows legal documents itself, also while it asks to accept them', async () => {
    const page = await app.open('/', { phone: platform });
    await page.getByRole('link', { name: 'Privacy' }).click();
    await page.getByText('We store your profile').waitFor();
    app.switches.set({ answer: 40325 });
    const asked = await app.open('/', { as: 'ada', phone: platform });
    await asked.getByRole('link', { name: 'Terms of use' }).click();
    // One document names another.
    await asked.getByRole('link', { name: 'Privacy' }).click();
    await asked.getByText('We store your profile').waitFor();
    // Both documents are open, one above the other; `last` closes the upper one, and only then is
    // the other one's turn.
    await asked.getByRole('button', { name: 'Close' }).last().click();
    await asked.getByText('We store your profile').waitFor({ state: 'detached' });
    await asked.getByRole('button', { name: 'Close' }).click();
    await asked.getByRole('button', { name: 'Accept' }).click();
    await asked.locator('.page.feed').waitFor();
    // The phone was not asked for a browser tab, so the documents were shown by the app itself.
    expect(await asked.evaluate(() => window.phone.tabs.length)).toBe(0);
  });

  test('sends a photo through the phone', async () => {
    const page = await openApp(platform);
    const buffer = createCanvas(40, 30).toBuffer('image/jpeg');
    const { resourceInfo } = await upload(page, 'image', { name: 'photo.jpg', buffer });
    expect(resourceInfo).toMatchObject({ width: 40, height: 30, mimeType: 'image/jpeg' });
    // The photo has to arrive byte for byte, not encoded anew.
    expect([...app.world.uploads.values()].at(-1)?.bytes.equals(buffer)).toBe(true);
    expect(await page.evaluate(() => window.phone.askedFor('request.ajax').length)).toBe(1);
  });
});

test('a message tapped during the work on an article opens once the work is given up, and not if it goes on', async () => {
  const page = await app.open('/', { as: 'maria', phone: 'android' });
  await page.waitForFunction(() => window.phone.askedFor('parse.push.subscribe').length > 0);
  const [channelID] = app.world.channels.keys();
  await goTo(page, '/editor', { contentType: 'post', channelID, postType: 'articles' });
  // Unsaved text is what makes the app ask before it leaves the editor.
  await page.getByRole('textbox', { name: 'Title', exact: true }).fill('Half a tit');
  let notificationID = 100;
  const tapMessage = async () => {
    await page.evaluate(() => window.phone.events.appPaused.emit());
    await page.waitForFunction(() => window.vel.appState === 'paused');
    await page.evaluate(() => window.phone.events.appResumed.emit());
    // Each message gets a number of its own, 101 and then 102, so the second can't be taken for
    // the first.
    notificationID += 1;
    await page.evaluate(
      (message) => window.phone.events.messagePushed.emit({ ...message, link: '/settings/language' }),
      { notificationID },
    );
  };
  // The phone shows the question itself.
  const question = page.waitForEvent('dialog');
  await tapMessage();
  // Playwright leaves a dialog to the test once something listens for it, and the page stands
  // still until it is answered.
  await (await question).dismiss();
  await page.waitForTimeout(500);
  expect(await page.evaluate(() => window.NavigationMgr.getPage()?.id)).toBe('editor');
  const another = page.waitForEvent('dialog');
  await tapMessage();
  await (await another).accept();
  await isAt(page, 'settings/language');
  await page.waitForSelector('.settings-language.after-show-overlay');
  await page.evaluate(() => window.phone.pressBack());
  // One entry is left after the step back, so the abandoned editor is no longer in the history.
  await expect.poll(() => page.evaluate(() => window.NavigationMgr.history.length)).toBe(1);
});

test('the back button closes overlays and a dialog, one with each press, then opens the menu, then warns, then leaves the app', async () => {
  const page = await openApp('android');
  const press = () => page.evaluate(() => window.phone.pressBack());
  for (const id of ['language', 'account', 'notifications']) {
    await goTo(page, `/settings/${id}`);
    await page.waitForSelector(`.settings-${id}.after-show-overlay`);
  }
  // The others come while the first page still moves.
  for (let presses = 0; presses < 3; presses++) await press();
  await page.waitForSelector('.overlay', { state: 'detached' });
  await page.evaluate(async () => {
    // The dialog is made directly, without the navigation, to check that the back button knows
    // about it as well.
    const Dialog = await window.zarn.load('vel.ui.widget.Dialog');
    new Dialog({ type: 'select', headline: 'Which one?', items: [{ id: 'a', text: 'This' }] });
  });
  await page.waitForSelector('.dialog');
  await press();
  await page.waitForSelector('.dialog', { state: 'detached' });
  expect(await page.evaluate(() => window.NavigationMgr.canOpenSidebar())).toBe(true);
  await press();
  await page.waitForSelector('#sidebar.open');
  await press();
  // The menu is open at this press, and the app only warns. It is left with the next press, not
  // with this one.
  await page.waitForFunction(() => window.phone.askedFor('notification.toast').length === 1);
  expect(await page.evaluate(() => window.phone.isLeft)).toBe(false);
  await press();
  await page.waitForFunction(() => window.phone.isLeft);
});

test('a video arrives complete although one of its pieces is refused seven times', async () => {
  const page = await openApp('ios');
  // The client waits 13 seconds in all before it tries again.
  await page.evaluate(() => {
    // The original function is kept first, because the replacement calls it. Every wait is divided
    // by 20, so 13 seconds shrink to 0.65.
    const begin = window.setTimeout;
    Object.assign(window, { setTimeout: (end: () => void, wait = 0) => begin(end, wait / 20) });
  });
  // Two full pieces of 2,097,152 bytes and 5 bytes more make three pieces, the last of them tiny.
  // Random content reveals any that are swapped or repeated.
  const buffer = randomBytes(2 * 2_097_152 + 5);
  app.switches.set({ call: 'chunk 2', answer: 'overloaded', times: 7 });
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.headers()['zo24-upload-current-chunk']));
  const { publicID, resourceInfo } = await upload(page, 'video', { name: 'tour.mov', buffer });
  // Piece 1 goes out once, piece 2 eight times (seven refused, one accepted) and piece 3 once.
  // Requests without the header are filtered out.
  expect(sent.filter(Boolean).join('')).toBe('1222222223');
  expect(publicID).toMatch(/^movingimage:/);
  expect(resourceInfo).toMatchObject({ size: buffer.length, mimeType: 'video/quicktime' });
  expect([...app.world.uploads.values()].at(-1)?.bytes.equals(buffer)).toBe(true);
});
