/*
 * Works through the administration in the browser and checks the result in app.world, the
 * backend's data. openDraft and openConfirmedPost return the stored object itself, so later
 * assertions on it see what has changed since. The app is shared by all tests, which is why those
 * that plan or copy the draft put things back: openDraft counts on finding a single draft.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { StoredPost } from '../backend/data/World';
import { openKit } from './harness/openKit';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

const desk = (page: Page) => page.locator('.kit-administration');
const press = (page: Page, name: string) => desk(page).getByRole('button', { name, exact: true }).click();
const title = (page: Page) => desk(page).getByLabel('Title', { exact: true });

/** Presses a button of the open dialog. */
const answer = (page: Page, name: string) =>
  page.locator('.dialog').getByRole('button', { name, exact: true }).click();

/** Opens the only draft, and gives it as it is stored. */
async function openDraft(page: Page): Promise<StoredPost> {
  const [draft] = app.world.drafts.values();
  await desk(page).getByLabel('Channel').selectOption(draft.channelID);
  await press(page, `${draft.contents.en_US?.title} Draft`);
  // Callers type at once, so the editor has to be there before this returns.
  await title(page).waitFor();
  return draft;
}

test.each(['phone', 'desktop'] as const)(
  'a draft is planned, and the plan given up, on a %s',
  async (size) => {
    const page = await openKit(app, { as: 'maria', size });
    const draft = await openDraft(page);
    await desk(page).getByRole('switch', { name: 'Publish later' }).click();
    await press(page, 'Next Month');
    // The 15th exists in every month, and next month's is always still to come. The spaces and the
    // comma keep the number from matching inside another one.
    await desk(page).getByRole('button', { name: / 15, / }).click();
    await desk(page).getByLabel('Time', { exact: true }).fill('07:30');
    await desk(page)
      .getByRole('button', { name: /^Publish as planned/ })
      .click();
    await desk(page).getByText('Planned for').waitFor();
    // toTimeString uses the time zone of the test process, so the browser has to run in the same
    // one. A missing date becomes 'Invalid Date' and fails the match.
    expect(new Date(draft.publishAt ?? '').toTimeString()).toMatch(/^07:30:00/);
    expect([app.world.posts.has(draft.id), draft.notificationChannels]).toEqual([false, ['push']]);
    // Giving the plan up also restores the draft for the run of this test at the other size.
    await press(page, 'Cancel scheduling');
    await desk(page).getByRole('switch', { name: 'Publish later' }).waitFor();
    expect(draft.publishAt).toBeUndefined();
  },
);

test('a copy takes what was written along and leaves its post alone, and a moved post keeps it', async () => {
  const page = await openKit(app, { as: 'maria' });
  const draft = await openDraft(page);
  // Kept as a string now, because draft is the live object and would show a changed title later.
  const before = draft.contents.en_US?.title;
  await title(page).fill('Copied');
  await press(page, 'Copy post');
  await page.locator('.dialog select').selectOption({ label: 'Notices' });
  await answer(page, 'Copy');
  // Opens the copy, so that the new title and the move below belong to it and not to the draft.
  await press(page, 'Copied Draft');
  const copy = [...app.world.drafts.values()].find(({ contents }) => contents.en_US?.title === 'Copied');
  expect(draft.contents.en_US?.title).toBe(before);

  await title(page).fill('Moved');
  await press(page, 'Move post');
  await page.locator('.dialog select').selectOption({ label: 'Company' });
  await answer(page, 'Move');
  await press(page, 'Moved Draft');
  expect(app.world.channels.get(copy?.channelID ?? '')?.title.en_US?.title).toBe('Company');
  app.world.drafts.delete(copy?.id ?? '');
});

test('a web page fills what it has texts for, and leaves the rest as it was typed', async () => {
  const page = await openKit(app, { as: 'maria' });
  await openDraft(page);
  const topic = desk(page).getByLabel('Topic', { exact: true });
  await topic.fill('Typed');
  await press(page, 'Import a web page');
  await page.getByLabel('Import url').fill('https://news.example/open-day');
  await answer(page, 'Import');
  await expect.poll(() => title(page).inputValue()).toBe('open day');
  expect(await topic.inputValue()).toBe('Typed');
});

/** Opens the latest post that readers are to confirm, and gives it as it is stored. */
async function openConfirmedPost(page: Page): Promise<StoredPost> {
  // Sorted by descending date, so the first is the latest. The click below opens the first post of
  // the list, which has to be the same one.
  const [post] = [...app.world.posts.values()]
    .filter(({ channelID }) => app.world.channels.get(channelID)?.acknowledging)
    .sort((one, other) => (one.published > other.published ? -1 : 1));
  await desk(page).getByLabel('Channel').selectOption(post.channelID);
  await desk(page).locator('.posts button').first().click();
  return post;
}

test('everybody who has confirmed a post stands in the exported file', async () => {
  const page = await openKit(app, { as: 'maria' });
  const { acknowledgedBy } = await openConfirmedPost(page);
  expect(acknowledgedBy.size).toBeGreaterThan(100);
  await press(page, 'Export list');
  // Listening begins before the click, since a quick download could otherwise start unnoticed.
  const started = page.waitForEvent('download');
  await page.locator('.dialog').getByRole('link').click();
  const file = await started;
  expect(file.suggestedFilename()).toMatch(/^kesmo_acknowledgements_export_\d{4}-\d\d-\d\d\.csv$/);
  // The first row holds the headings and is dropped. trimEnd removes the final line break, which
  // would otherwise count as one more person.
  const [, ...people] = (await readFile(await file.path(), 'utf8')).trimEnd().split('\n');
  expect(people).toHaveLength(acknowledgedBy.size);
});

test('a post that was withdrawn is announced like a new one', async () => {
  const page = await openKit(app, { as: 'maria' });
  const post = await openConfirmedPost(page);
  await press(page, 'Withdraw post');
  await desk(page)
    .getByRole('button', { name: /^Publish now/ })
    .click();
  // This button comes back once the post is out again, so the stored channels are read after the
  // publication.
  await desk(page).getByRole('button', { name: 'Withdraw post' }).waitFor();
  expect(post.notificationChannels).toEqual(['push']);
});
