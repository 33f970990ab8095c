/*
 * Tries the list of notifications on phones: marking, opening and pulling with a finger, long
 * lists, hostile text, and a server that does not answer. `answerAda` writes straight into the
 * server's data, so the client learns of an answer only by asking for it. These answers are not
 * removed again, and later tests meet the longer list that earlier ones left.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { answerAda } from './harness/comments';
import { drag } from './harness/drag';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/**
 * Matches part of the text, so it can stand for several entries; callers take the first where that
 * may happen.
 */
const entry = (page: Page, text: string) => page.locator('.notifications__entry', { hasText: text });

async function openNotifications(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Navigation' }).click();
  await page.getByRole('link', { name: 'Notifications' }).click();
  // Waits until the page has come to rest, so that later taps do not land on something that moves.
  await page.locator('.page.notifications.after-show-overlay').waitFor();
}

test('on phones people see what is new, mark it with a finger, open it, and pull for more', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  // The client must be up before the answer is written, or it would be there from the start and
  // not be news.
  await page.getByRole('button', { name: 'Navigation' }).waitFor();
  answerAda(app.world, 'First answer');
  await page.getByRole('button', { name: 'Navigation' }).click();
  // Opening the drawer looks for news.
  await page.getByRole('link', { name: /^Notifications, \d/ }).click();
  await page.locator('.page.notifications.after-show-overlay').waitFor();
  const first = entry(page, 'First answer').first();
  await first.waitFor();
  expect(await first.getAttribute('class')).toContain('unread');

  // The row's height on the screen is not fixed, so it is measured. For a row at y = 200, the
  // finger starts at 240 and moves 120 pixels to the right.
  const place = await first.boundingBox();
  await drag(page, [60, (place?.y ?? 0) + 40], [120, 0]);
  // The space matters, since "unread" contains "read" as well.
  await expect.poll(() => first.getAttribute('class')).toContain(' read');
  await page.getByRole('switch', { name: 'Mark as unread' }).first().tap();
  await expect.poll(() => first.getAttribute('class')).toContain(' unread');

  await entry(page, 'Only if I can keep my coffee').click();
  await page.locator('.feed-post-page, .page.post').getByText('You have to look twice').first().waitFor();
  await page.getByRole('button', { name: 'Back' }).last().click();
  // Opening the post is enough to mark its notification as read.
  await expect
    .poll(() => entry(page, 'Only if I can keep my coffee').getAttribute('class'))
    .toContain(' read');

  // Only the notifications may be left open, or the pull below could land on the post that is
  // still leaving.
  await page.waitForFunction(() => window.NavigationMgr.getAllOverlays().length === 1);

  answerAda(app.world, 'Second answer');
  // Taps on moving rows may have scrolled the list, and people pull at its top.
  await page.locator('.page.notifications .page-content').evaluate((list) => list.scrollTo(0, 0));
  await drag(page, [200, 300], [0, 250]);
  await entry(page, 'Second answer').first().waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  // The name matches exactly, without the number that it had at the start, so nothing new is left
  // to tell.
  await page.getByRole('link', { name: 'Notifications', exact: true }).waitFor();
  expect(app.errors).toEqual([]);
});

test('a long list holds every notification once, though people scroll fast and look at other tabs', async () => {
  const now = Date.now();
  // Each answer is a second older than the one before, from no. 0 as the newest to no. 99, so no
  // two share a time.
  for (let number = 0; number < 100; number++)
    answerAda(app.world, `Answer no. ${number}.`, new Date(now - number * 1000));
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await openNotifications(page);
  // Keeps for each text the largest number of copies that were on the page at one time.
  const seen = new Map<string, number>();
  const show = (value: string) =>
    page.evaluate((state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, value);
  // Ends once all hundred were seen, and after 200 turns at the latest, so a lost notification
  // shows as a wrong size and not as an endless loop.
  for (let turn = 0; seen.size < 100 && turn < 200; turn++) {
    // Out of five turns, the third hides the tab and the fourth shows it again, so that returning
    // falls in the middle of scrolling.
    if (turn % 5 === 2) await show('hidden');
    if (turn % 5 === 3) await show('visible');
    // Reads all rows in one go; in separate reads, a row that moved could be taken for two.
    const texts = await page.locator('.notifications__entry .notification-text').allTextContents();
    for (const text of texts.filter((line) => line.startsWith('Answer no.'))) {
      // A text that was there twice even once stays at 2, though later turns find it a single
      // time.
      seen.set(text, Math.max(seen.get(text) ?? 0, texts.filter((other) => other === text).length));
    }
    await page.locator('.page.notifications .page-content').evaluate((list) => list.scrollBy(0, 700));
    await page.waitForTimeout(20);
  }
  expect(seen.size).toBe(100);
  // Many equal numbers shrink to one in the set, so this holds only if no text ever had a copy
  // beside it.
  expect([...new Set(seen.values())]).toEqual([1]);
});

test('what colleagues are called and write is text, and leads nowhere dangerous', async () => {
  const postID = addHostileColleague(app.world);
  const post = app.world.posts.get(postID);
  // The markup would set a mark on the window if it ran, and 200 letters without a space test
  // whether the row breaks long words.
  answerAda(app.world, `<img src="x" onerror="window.wasAttacked = true"> ${'W'.repeat(200)}`);
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await openNotifications(page);
  // The list has to be drawn first, as an empty page would pass the checks below.
  await entry(page, 'Headline').waitFor();
  expect(post).toBeTruthy();
  expect(await wasAttacked(page)).toBe(false);
  // Content wider than its box would let the list scroll sideways.
  const tooWide = await page
    .locator('.page.notifications .page-content')
    .evaluate((list) => list.scrollWidth > list.clientWidth);
  expect(tooWide).toBe(false);
});

test('the client works as ever while the notifications hang, and says so once where people look for them', async () => {
  // The answer takes a minute, so another page can open in time only if the client does not wait
  // for it.
  app.switches.set({ call: 'GET /api/notifications', answer: 'slow', delay: 60_000 });
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.locator('.toolbar-item', { hasText: 'Life' }).click();
  await expect.poll(() => page.locator('.page-header').textContent()).toContain('Life at Kesmo');
  app.switches.clear();

  app.switches.set({ call: 'GET /api/notifications', answer: 'none' });
  // Starts the client anew, now with a request that fails and not one that hangs.
  await page.reload();
  await openNotifications(page);
  await page.getByText('This content couldn’t be loaded.').waitFor();
  // The note in the list is enough, and a message on top would say the same twice.
  expect(await page.locator('.growl').count()).toBe(0);
  app.switches.clear();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.locator('.notifications__entry.is-visible').first().waitFor();
});
