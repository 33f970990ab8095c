/*
 * Drives group conversations in a browser page and compares what the page shows with app.world,
 * which the tests read and sometimes change directly. All tests share one started app, and each
 * opens its own page on it. That world isn't rebuilt in between: groups that one test renames,
 * leaves or deletes stay so for those after it, so the order of the tests counts. Requests that
 * are held back, lose their answer or are refused create the moments in which page and server
 * could come to differ.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { findPerson } from './harness/findPerson';
import { holdBack } from './harness/holdBack';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { loseAnswer } from './harness/loseAnswer';
import { type App, startApp } from './harness/startApp';

let app: App;
let address: string;
// The address needs the id of the chat's menu entry, which is known only once the app has started.
beforeAll(async () => {
  app = await startApp();
  address = `/content/chat/${app.world.menu.find(({ pluginID }) => pluginID === 'chat')?.id}`;
});
// If the start failed, app is still undefined, and closing it without the question mark would add
// a second error to the real one.
afterAll(() => app?.close());
// Runs after failed tests, too, so a refusal that one test has set can't reach the next.
afterEach(() => app.switches.clear());

/**
 * Exact names keep "Leave" apart from "Leave group". Several pages can hold a button of the same
 * name, and Playwright refuses to click when more than one matches, so the last in the document is
 * taken.
 */
const click = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
/**
 * A list that is inert doesn't count, so a row is found only where it can be used.
 */
const contact = (page: Page, name: string) =>
  page.locator('.contacts:not([inert]) .contact', { hasText: name });
/**
 * Hands out the object from the world itself, not a copy, so a test can keep it and later read
 * what the server has changed in it.
 */
const findGroup = (title: string) => {
  const group = [...app.world.conversations.values()].find((conversation) => conversation.title === title);
  if (!group) throw new Error(`There is no group "${title}"`);
  return group;
};
/**
 * Returns only once the settings are there, so callers can use their fields at once. The
 * conversation must be in the inbox on show.
 */
const openSettings = async (page: Page, title: string) => {
  await page.locator('.inbox .item').filter({ hasText: title }).click();
  await click(page, 'Conversation settings');
  await page.locator('.group-settings').waitFor();
};

test('a new group on a phone: several taps make one, and the way back leads to the inbox', async () => {
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  const before = app.world.conversations.size;
  await click(page, 'New conversation');
  await click(page, 'Create a group');
  const done = page.getByRole('button', { name: 'Done', exact: true });
  expect(await done.isDisabled()).toBe(true);
  // Erik is chosen from the full list and Jana from a search result. Both must still count after
  // the search is cancelled, hence the two participants below.
  await contact(page, 'Erik Sandberg').tap();
  await click(page, 'Search people');
  await page.getByRole('searchbox').last().fill('jana');
  await contact(page, 'Jana Seidel').tap();
  await click(page, 'Cancel');
  await page.getByText('2 participants selected').waitFor();
  // The three clicks run in one go inside the page, so no answer can arrive between them. Separate
  // clicks by Playwright would leave time for the button to be disabled or to vanish.
  await done.evaluate((button: HTMLElement) => {
    for (let taps = 0; taps < 3; taps++) button.click();
  });
  await page.getByText('This is the beginning of your conversation with this group.').waitFor();
  await page.waitForFunction(() => !document.querySelector('.contacts'));
  await click(page, 'Back');
  await page.waitForFunction(() => !document.querySelector('.overlay'));
  expect(await page.locator('.inbox .item').first().textContent()).toContain('Group conversation');
  // Counted last, when the page has come to rest: three taps may add one conversation, not three.
  expect(app.world.conversations.size).toBe(before + 1);
});

test('a group whose answer got lost is there once, also after the people in it were chosen again', async () => {
  const page = await app.open(address, { as: 'ada' });
  await page.locator('.inbox .item').first().waitFor();
  const before = app.world.conversations.size;
  await click(page, 'New conversation');
  await click(page, 'Create a group');
  for (const name of ['Maria Keller', 'Erik Sandberg']) await contact(page, name).first().click();
  // Set after the choice was opened and before it is sent, because both steps use a button named
  // "Create a group".
  await loseAnswer(page, 'POST', /\/conversations$/);
  await click(page, 'Create a group');
  await page.locator('.growl.error', { hasText: 'may exist already' }).waitFor();
  // The page reports an error although the server has the group already. With 5 conversations
  // before, there are 6 now, and the second try must leave it at 6.
  expect(app.world.conversations.size).toBe(before + 1);
  await click(page, 'Create a group');
  await page.getByText('This is the beginning of your conversation with this group.').waitFor();
  expect(app.world.conversations.size).toBe(before + 1);
});

test('quick taps add and remove: the list and the server agree, also after a failure', async () => {
  const group = findGroup('Handover line 3');
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  await openSettings(page, 'Handover line 3');
  await click(page, 'Add participants ...');
  // Holds the requests for participants until letGo is called, so that all four taps fall into the
  // time before the first answer.
  const letGo = await holdBack(page, /\/participants\//);
  const settled = () => page.waitForFunction(() => !document.querySelector('.contact[aria-busy="true"]'));
  const [erik, maria] = [contact(page, 'Erik Sandberg'), contact(page, 'Maria Keller')];
  // Erik starts outside the group: three taps mean in, out, in, and the one after settling takes
  // him out again. Maria's single tap puts her in. Hence false and true below, first for the
  // server and then for the list.
  for (const row of [erik, maria, erik, erik]) await row.tap();
  expect(await erik.getAttribute('aria-busy')).toBe('true');
  letGo();
  await settled();
  await erik.tap();
  await settled();
  const isIn = (login: string) => group.participantIDs.includes(findPerson(app.world, login).id);
  expect([isIn('erik'), isIn('maria')]).toEqual([false, true]);
  expect([await erik.getAttribute('aria-checked'), await maria.getAttribute('aria-checked')]).toEqual([
    'false',
    'true',
  ]);

  // Maria is in the group, so this tap asks to remove her. As the request is refused, her row has
  // to go back to checked.
  app.switches.set({ answer: 'overloaded' });
  await maria.tap();
  await settled();
  expect(await maria.getAttribute('aria-checked')).toBe('true');
  // Must come before the way back, as the pages opened next have to load again.
  app.switches.clear();
  await click(page, 'Back');
  await page.locator('.contacts').waitFor({ state: 'detached' });
  await click(page, 'Show all participants');
  await page.locator('.members').getByText('Maria Keller').waitFor();
});

test('a colleague is found and chosen by keys, and Escape leads back step by step', async () => {
  const page = await app.open(address, { as: 'ada' });
  const begin = page.getByRole('button', { name: 'New conversation' });
  await begin.press('Enter');
  await contact(page, 'Jana Seidel').waitFor();
  const said = page.getByRole('status');
  // Typed without a click into any field, so this works only if opening the list has put the focus
  // on the search.
  await page.keyboard.type('jana');
  await said.getByText('1 result').waitFor();
  await page.keyboard.type('xyz');
  await said.getByText('Nobody found').waitFor();
  // The first Escape only empties the search, which brings Jana back. The second closes the list
  // and returns the focus to the button that opened it.
  await page.keyboard.press('Escape');
  await contact(page, 'Jana Seidel').waitFor();
  await page.keyboard.press('Escape');
  await page.locator('.contacts').waitFor({ state: 'detached' });
  expect(await begin.evaluate((button) => button === document.activeElement)).toBe(true);

  const letGo = await holdBack(page, /\/api\/users\?/);
  await begin.press('Enter');
  await page.keyboard.type('katrin');
  // The order matters: the search is still held back when the server stops, so once let go it
  // meets nobody and fails. Let go earlier, it could be answered.
  await app.stop();
  letGo();
  const retry = page.locator('.contacts .list-failure button');
  await retry.waitFor();
  await app.resume();
  await retry.click();
  await contact(page, 'Katrin Lehmann').waitFor();
  // The click on the retry button took the focus away, and the arrow keys start from the search.
  await page.getByRole('searchbox', { name: 'Search', exact: true }).focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await page.locator('.conversation .user-name', { hasText: 'Katrin Lehmann' }).waitFor();
  // Again without a click: choosing a person must lead the focus into the message field.
  await page.keyboard.type('Hello Katrin');
  expect(await page.getByRole('textbox', { name: 'Your message' }).inputValue()).toBe('Hello Katrin');

  await page.locator('.inbox .item', { hasText: 'Lunch at twelve' }).click();
  const settings = page.getByRole('button', { name: 'Conversation settings' });
  await page.locator('.conversation').getByText('Lunch at twelve').first().waitFor();
  await settings.press('Enter');
  // Matches only if the focus has moved into the settings, so the step checks that as well.
  await page.locator('.group-settings :focus').press('Escape');
  await page.locator('.group-settings').waitFor({ state: 'detached' });
  expect(await settings.evaluate((button) => button === document.activeElement)).toBe(true);
});

test('administrators come and go, and a title begun outlives what else happens', async () => {
  const group = findGroup('R&D and planning');
  const page = await app.open(address, { as: 'ada' });
  await openSettings(page, 'R&D and planning');
  const field = page.getByRole('textbox', { name: 'Title of the group' });
  const save = page.getByRole('button', { name: 'Save' });
  expect([await field.inputValue(), await save.isDisabled()]).toEqual(['R&D and planning', true]);
  // The two spaces are meant. They must survive in the field and on the server, while Playwright's
  // text filter folds them into one, which is why the heading is looked up with a single space.
  await field.fill('R&D  only');
  // Muting saves another setting of the same group, and its answer must not overwrite the unsaved
  // title.
  await click(page, 'Mute');
  await page.getByRole('button', { name: 'Unmute' }).waitFor();
  expect([await field.inputValue(), await save.isDisabled()]).toEqual(['R&D  only', false]);
  // Ada is the only administrator so far and is held back. Once a second member has been
  // appointed, she can give up her rights and then leave.
  await click(page, 'Leave group');
  await page.getByText('You are the only administrator').waitFor();
  await click(page, 'OK');

  const members = page.locator('.members .type-user');
  await members.nth(1).click();
  await click(page, 'Make administrator');
  await members.nth(1).getByText('Admin').waitFor();
  await save.click();
  await page.locator('.conversation .user-name', { hasText: 'R&D only' }).waitFor();
  expect(group.title).toBe('R&D  only');

  await click(page, 'Conversation settings');
  await members.filter({ hasText: 'Ada' }).click();
  await click(page, 'Give up administrator rights');
  // Without the rights the title is plain text instead of a field, and there is nothing to save.
  await page.locator('.group-info span.title').waitFor();
  expect(await save.count()).toBe(0);
  await click(page, 'Leave group');
  await click(page, 'Leave');
  await page.locator('.inbox .item', { hasText: 'R&D' }).waitFor({ state: 'detached' });
  expect(group.participantIDs).not.toContain(findPerson(app.world, 'ada').id);
});

test('a new picture arrives while its group is muted and gets another title', async () => {
  const group = findGroup('Handover line 3');
  const page = await app.open(address, { as: 'ada' });
  await openSettings(page, 'Handover line 3');
  const letGo = await holdBack(page, /upload\/images/);
  // The wait begins before the click, otherwise the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.locator('.group-logo [role="button"]').first().click();
  await (await chooser).setFiles('public/img/icon_transparent_small.png');
  await click(page, 'Mute');
  await page.getByRole('button', { name: 'Unmute' }).waitFor();
  const field = page.getByRole('textbox', { name: 'Title of the group' });
  await field.fill('Winter shift');
  await click(page, 'Save');
  // The click returns before the server has stored the title, so this asks repeatedly.
  await vi.waitFor(() => expect(group.title).toBe('Winter shift'));
  // The title is stored while the upload still hangs: the settings stay open, and there is no
  // picture yet. They may close only after letGo.
  expect([await page.locator('.group-settings').count(), group.image ?? null]).toEqual([1, null]);
  letGo();
  await page.locator('.group-settings').waitFor({ state: 'detached' });
  expect(group.image).toBeTruthy();
});

test('a typed title is dropped only on purpose', async () => {
  const group = findGroup('X7 heat pump');
  const page = await app.open(address, { as: 'ada' });
  await openSettings(page, 'X7 heat pump');
  const field = page.getByRole('textbox', { name: 'Title of the group' });
  await field.fill('Spring shift');
  await click(page, 'Back');
  await click(page, 'Keep editing');
  // Another conversation, and a client that starts again, leave it for the next time.
  await page.locator('.inbox .item', { hasText: 'Lunch at twelve' }).click();
  await page.locator('.group-settings').waitFor({ state: 'detached' });
  await page.reload();
  await openSettings(page, 'X7 heat pump');
  expect(await field.inputValue()).toBe('Spring shift');
  // Refuses just one call, the saving of this group's settings. The typed title has to stay in the
  // field.
  app.switches.set({ call: `PUT /api/conversations/${group.id}/settings`, answer: 'overloaded', times: 1 });
  await click(page, 'Save');
  await page.locator('.growl.error').first().waitFor();
  expect(await field.inputValue()).toBe('Spring shift');
  await click(page, 'Back');
  await click(page, 'Discard');
  await page.locator('.group-settings').waitFor({ state: 'detached' });
  // Opened once more to show that discarding removed the kept draft, too, and that the refused
  // title never reached the server.
  await click(page, 'Conversation settings');
  expect(await field.inputValue()).toBe('X7 heat pump');
});

test('on phones, settings reached by a link show what was archived, and a second try to leave finds the group left', async () => {
  const group = findGroup('Lunch at twelve');
  const page = await app.open(`/content/chat/conversation/${group.id}`, { as: 'ada', size: 'phone' });
  await click(page, 'Conversation settings');
  await click(page, 'Move to archive');
  await page.getByRole('button', { name: 'Move to inbox' }).waitFor();

  // The server removes Ada, but the page doesn't hear of it and shows an error.
  await loseAnswer(page, 'DELETE', /\/participants\//);
  await click(page, 'Leave group');
  await click(page, 'Leave');
  await page.locator('.growl.error').waitFor();
  expect(group.participantIDs).not.toContain(findPerson(app.world, 'ada').id);
  // The question is still open, so "Leave" can be pressed again. Ada is out already, and the page
  // must take that as done and close.
  await click(page, 'Leave');
  await page.waitForFunction(() => !document.querySelector('.overlay'));
});

test('on phones, the settings of a group that has ended make way for the inbox', async () => {
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  await openSettings(page, 'Summer party');
  // Who steers by keyboard has covered pages hidden.
  await page.keyboard.press('Tab');
  // Deleted behind the page's back while its settings are open. Muting is the first step that
  // finds the group gone.
  app.world.conversations.delete(findGroup('Summer party').id);
  await click(page, 'Mute');
  await page.locator('.inbox .item', { hasText: 'Tomasz Wilk' }).click();
  await page.getByRole('textbox', { name: 'Your message' }).waitFor();
  // Had the pages of the ended group stayed in the history, there would be more than two entries.
  expect(await page.evaluate(() => window.NavigationMgr.history.length)).toBe(2);
});

test('names and titles are shown as they are written', async () => {
  addHostileColleague(app.world);
  const group = findGroup('X7 heat pump');
  // Read as markup, this would become an image whose error handler sets a mark on the window.
  // Shown as text, it can be found by its first characters.
  group.title = '<img src="x" onerror="window.wasAttacked = true"> Q&A';
  group.participantIDs.unshift(findPerson(app.world, 'hostile').id);
  const page = await app.open(address, { as: 'ada' });
  await openSettings(page, 'Q&A');
  await page.locator('.members').getByText('<img src="x"').waitFor();
  await click(page, 'Add participants ...');
  await page.getByRole('searchbox', { name: 'Search', exact: true }).fill('tables');
  await page.locator('.contact').getByText('<img src="x"').first().waitFor();
  // The search held "tables" before. After this key it holds the colleague's name, which must be
  // plain characters here as well.
  await page.keyboard.press('End');
  expect(await page.getByRole('searchbox', { name: 'Search', exact: true }).inputValue()).toContain(
    '<img src="x"',
  );
  expect(await wasAttacked(page)).toBe(false);
  // Errors gather over the whole file, and earlier tests provoke refused and broken requests.
  // Those are left out, and nothing else may remain.
  expect(app.errors.filter((error) => !/50\d|ERR_|Failed to load/.test(error))).toEqual([]);
});
