/*
 * Browser tests for the chat, with one or more clients against a server that runs in the same
 * process. Colleagues write through letWrite, straight into app.world, so an open client has to
 * find out by itself; what a client sends is checked in the stored conversation as well as on the
 * screen. Many tests hold back, slow down or break requests at a chosen moment, to see what
 * becomes of texts, photos, focus and scroll position. All but the last share one app, and
 * conversations keep what earlier tests wrote, so the tests look for texts of their own.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { letWrite } from '../backend/data/chats/conversations';
import type { StoredConversation } from '../backend/data/World';
import { readSettings } from '../backend/settings';
import { endSession } from './harness/endSession';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';
import { waitAMinute } from './harness/waitAMinute';
import { whenStill } from './harness/whenStill';

let app: App;
let address: string;
beforeAll(async () => {
  app = await startApp();
  // The address contains an id from the generated menu, so it is known only after the app has
  // started.
  address = `/content/chat/${app.world.menu.find(({ pluginID }) => pluginID === 'chat')?.id}`;
});
afterAll(() => app?.close());
afterEach(() => app.switches.clear());

const pixel =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
/**
 * Playwright takes a file as name, type and bytes, so no file on the disk is needed.
 */
const photo = { name: 'hall.png', mimeType: 'image/png', buffer: Buffer.from(pixel, 'base64') };

/**
 * Matches any text in the entry, so a row can be found by the name as well as by its last message,
 * as in "Ada: Fine".
 */
const row = (page: Page, name: string) => page.locator('.inbox .item').filter({ hasText: name });
/**
 * hasText finds parts of a text, too. That is why the numbered messages below end with a full
 * stop: "No. 1." doesn't match "No. 10.".
 */
const message = (page: Page, text: string) => page.locator('.post').filter({ hasText: text });
const field = (page: Page) => page.getByRole('textbox', { name: 'Your message' });
const sendButton = (page: Page) => page.getByRole('button', { name: 'Send' });
const title = (page: Page) => page.locator('.conversation').locator('.user-name, h1, .header-title');
/** A conversation that is still sliding in takes no tap on "Back". */
const goBack = (page: Page) =>
  page.locator('.conversation.after-show-overlay').getByRole('button', { name: 'Back' }).click();
/**
 * The distance of the upper edge from the top of the window, in whole pixels. Something that isn't
 * rendered gives NaN, with which no comparison by size succeeds.
 */
const getPlace = async (element: Locator) => Math.round((await element.boundingBox())?.y ?? Number.NaN);

/** What a screen reader reads aloud from now on: texts that come into live regions, unless they are in a silent part. */
const listen = (page: Page) =>
  page.evaluateHandle(() => {
    // The list stays in the page and goes on growing; the caller gets a handle and reads it later
    // with jsonValue. A plain evaluate would return a copy made while it is still empty.
    const heard: string[] = [];
    // The nearest ancestor with aria-live decides, so a part marked "off" within a polite region
    // counts as silent.
    const isHeard = (node: Node) => node.parentElement?.closest('[aria-live]')?.ariaLive === 'polite';
    new MutationObserver((changes) => {
      const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
      for (const node of added) if (isHeard(node)) heard.push(node.textContent ?? '');
    }).observe(document.querySelector('.inbox') as Element, { childList: true, subtree: true });
    return heard;
  });

/** What a colleague writes to Ada, or to a group by its title. */
const write = (from: string, text: string, to = 'ada'): StoredConversation =>
  letWrite(app.world, { from, to, text });
/**
 * Gives the number of parts for each message that contains the text. So [2] means one message with
 * photo and text, [1] one with text alone, and a message sent twice would show as two numbers.
 */
const getParts = ({ messages }: StoredConversation, text: string) =>
  messages.filter(({ parts }) => parts.some(({ body }) => body === text)).map(({ parts }) => parts.length);

test('a photo arrives once although its sender leaves at once, and is still there if it can’t be sent', async () => {
  const conversation = write('wilk', 'How does the hall look?');
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  const compose = async (text: string) => {
    await row(page, 'Tomasz Wilk').click();
    await page.locator('input[type="file"]').setInputFiles(photo);
    await field(page).fill(text);
    await sendButton(page).click();
    // Leaves without waiting for the answer, which is the point of the test.
    await goBack(page);
  };
  // With 1.5 seconds until the answer, the sender is back in the list while the photo is still on
  // its way.
  app.switches.set({
    call: `POST /api/conversations/${conversation.id}/messages`,
    answer: 'slow',
    delay: 1500,
  });
  await compose('Tidy');
  await row(page, 'Ada: «Photo» Tidy').waitFor();
  expect(getParts(conversation, 'Tidy')).toEqual([2]);

  // Only the POST is held, so the conversation can still be loaded from the same address. The
  // server is stopped before the request is let go, so it fails after its sender has left.
  const letGo = await holdBack(page, /\/messages$/, 'POST');
  await compose('And empty');
  await app.stop();
  letGo();
  await page.getByText('your message to Tomasz Wilk may have been sent').waitFor();
  await app.resume();
  await row(page, 'Tomasz Wilk').click();
  // Both halves of the message have to come back: the text in the field and the photo as a
  // preview.
  expect(await field(page).inputValue()).toBe('And empty');
  await page.locator('.compose-area.has-preview').waitFor();
  await waitAMinute(page);
  await sendButton(page).click();
  await message(page, 'And empty').locator('.type-image img').waitFor();
  // Still a single message with two parts, although it took two attempts.
  expect(getParts(conversation, 'And empty')).toEqual([2]);
  expect(await field(page).inputValue()).toBe('');
});

test('who writes on while a message is on its way loses no word, nor the place in the text', async () => {
  const conversation = write('wilk', 'What do we need?');
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  await row(page, 'Tomasz Wilk').click();
  await page.locator('.conversation.after-show-overlay').waitFor();
  await field(page).click();
  // Types at the place where the focus is, not into a given field. If sending took the focus away,
  // the next words would be lost and the test would notice.
  const press = async (text: string) => {
    await page.keyboard.type(text);
    await sendButton(page).click();
  };
  // While the first message is held, a second is sent and a third begun. The two must arrive in
  // the order they were written, and the third must stay in the field.
  const letGo = await holdBack(page, /\/messages$/, 'POST');
  await press('Screws');
  await press('And a box');
  await page.keyboard.type('Half a');
  letGo();
  await message(page, 'And a box').waitFor();
  const getTexts = () => conversation.messages.slice(-2).map(({ parts }) => parts[0].body);
  expect([getTexts(), await field(page).inputValue()]).toEqual([['Screws', 'And a box'], 'Half a']);

  await field(page).fill('');
  await page.locator('input[type="file"]').setInputFiles(photo);
  await field(page).click();
  // The request is first held and then answered with a failure, so there is time to write on
  // before the text comes back.
  app.switches.set({ call: `POST /api/conversations/${conversation.id}/messages`, answer: 'overloaded' });
  const letFail = await holdBack(page, /\/messages$/, 'POST');
  await press('This one');
  await page.keyboard.type('or tht');
  // Puts the cursor before the last letter of "or tht". When the failed text returns, it goes
  // above on a line of its own, and the cursor has to move along with it: the "a" typed next must
  // make "or that".
  await page.keyboard.press('ArrowLeft');
  letFail();
  await expect.poll(() => field(page).inputValue()).toBe('This one\nor tht');
  await page.keyboard.type('a');
  expect(await field(page).inputValue()).toBe('This one\nor that');
  // The photo of the failed message is back as well, and can be taken out.
  await page.getByRole('button', { name: 'Remove' }).waitFor();
});

test('a sentence begun stays in its conversation, which stays where it is while others write', async () => {
  const page = await app.open(address, { as: 'ada' });
  const opened = row(page, 'Petra Nováková');
  await row(page, 'Jana Seidel').waitFor();
  // The entry is far down and may not be in the document yet, so the list is scrolled in steps of
  // 500 pixels until it shows. Jana's row is awaited first, so that there is a list to scroll.
  while (!(await opened.isVisible()))
    await page.locator('.ma-list').evaluate((list) => list.scrollBy(0, 500));
  await opened.click();
  await title(page).filter({ hasText: 'Petra Nováková' }).waitFor();
  await field(page).pressSequentially('The lift is ');
  const before = await getPlace(opened);

  // Listening starts only now, so what the list loaded before doesn't count. Exactly one text may
  // then be heard for the new message.
  const heard = await listen(page);
  write('seidel', 'Are you there?');
  await expect.poll(() => row(page, 'Are you there?').count()).toBe(1);
  expect(await heard.jsonValue()).toEqual(['Jana Seidel. Jana: Are you there?']);
  await field(page).pressSequentially('broken');
  // A new message changes the order of the list, yet the open entry must stay at the same height
  // on the screen, and its conversation must stay open.
  expect([await getPlace(opened), await title(page).textContent()]).toEqual([before, 'Petra Nováková']);

  await row(page, 'Stefan Krause').click();
  // The sentence begun belongs to Petra's conversation and must not appear in the next one.
  await expect.poll(() => field(page).inputValue()).toBe('');
  const choose = async (list: string) => {
    await page.locator('.conversation-list-chooser button').click();
    await page.getByRole('option', { name: list }).click();
  };
  // Goes to another list and back, which replaces all entries. The sentence has to outlast that,
  // too.
  await choose('Archive');
  await title(page).filter({ hasText: 'Ines Jansen' }).waitFor();
  await choose('Inbox');
  await opened.click();
  expect(await field(page).inputValue()).toBe('The lift is broken');

  // Also when the client starts again, as after the end of a session.
  await page.reload();
  await expect.poll(() => field(page).inputValue()).toBe('The lift is broken');
});

test('a phone and a desktop write to each other, and what was read stays read', async () => {
  const [phone, desktop] = await Promise.all([
    app.open(address, { as: 'ada', size: 'phone' }),
    app.open(address, { as: 'erik' }),
  ]);
  await row(phone, 'Erik Sandberg').click();
  await row(desktop, 'Ada Okafor').click();
  // Each message must reach the other side before the next is written, so the turns can't overlap.
  // The reader's client has ten seconds to hear of it.
  for (const [writer, reader, text] of [
    [phone, desktop, 'Lunch?'],
    [desktop, phone, 'In ten minutes'],
    [phone, desktop, 'Fine'],
  ] as const) {
    await field(writer).fill(text);
    await sendButton(writer).click();
    await message(reader, text).waitFor({ timeout: 10_000 });
  }
  // A new client has no memory of its own, so that the conversation counts as read must come from
  // the server. The row is awaited first, because the class is read only once.
  const later = await app.open(address, { as: 'ada', size: 'phone' });
  await row(later, 'Ada: Fine').waitFor();
  expect(await row(later, 'Erik Sandberg').getAttribute('class')).not.toContain('unread');
});

test('a link opens its conversation, wherever that is listed', async () => {
  const conversations = [...app.world.conversations.values()];
  const find = (name: string) => conversations.find(({ title: given }) => given === name)?.id;
  // Makes the group unread, so that the opened link has something to mark as read.
  write('erik', 'Who brings water?', 'Running group');
  const page = await app.open(`${address}/${find('Running group')}`, { as: 'ada' });
  await title(page).filter({ hasText: 'Running group' }).waitFor();
  await row(page, 'Jana Seidel').waitFor();
  expect(await page.locator('.inbox .selected').textContent()).toContain('Running group');
  await page.locator('.inbox .selected:not(.unread)').waitFor();

  const phone = await app.open(`${address}/${find('Christmas market')}`, { as: 'ada', size: 'phone' });
  await message(phone, 'I’m the one with the red hat.').waitFor();
  // The client was started inside the conversation, so there is no list before it in the history.
  // "Back" must lead to one all the same.
  await goBack(phone);
  await row(phone, 'Oskar Demir').waitFor();
});

test('on phones a link in a message leads to another conversation, and stays in the same one', async () => {
  const group = [...app.world.conversations.values()].find(({ title: given }) => given === 'Running group');
  const { id } = write('vogt', 'Welcome');
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  // The first link leads to the group, the last one to the very conversation in which it stands.
  // That needs the id, hence the earlier "Welcome".
  write('vogt', `See ${app.address}${address}/${group?.id} or ${app.address}${address}/${id}`);
  const links = page.locator('.post a');
  await row(page, 'Henrike Vogt').click();
  await links.last().click();
  // Nothing should happen after this click, so there is no event to wait for; half a second gives
  // a wrong move time to show.
  await page.waitForTimeout(500);
  await title(page).filter({ hasText: 'Henrike Vogt' }).waitFor();
  await links.first().click();
  await title(page).filter({ hasText: 'Running group' }).waitFor();
  await goBack(page);
  await row(page, 'Henrike Vogt').click();
  await title(page).filter({ hasText: 'Henrike Vogt' }).waitFor();
});

test('on phones a link in an article leads to the newest message of a long conversation', async () => {
  let group = write('vogt', 'Message 1', 'Running group');
  // Sixty messages are more than the client should load at once, which the last check of this test
  // relies on.
  for (let count = 2; count <= 60; count++) group = write('vogt', `Message ${count}`, 'Running group');
  const [post] = [...app.world.posts.values()].filter(({ contents }) => contents.en_US?.content);
  // The link is written straight into an existing article, so the test comes to the chat from
  // outside it.
  post.contents.en_US.content = `<p><a href="${app.address}${address}/${group.id}">Our group</a></p>`;
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await goTo(page, `/content/news/post/${post.id}`);
  await page.getByRole('link', { name: 'Our group' }).click();
  await message(page, 'Message 60').waitFor();
  await whenStill(() => getPlace(message(page, 'Message 60')));
  expect(await message(page, 'Message 60').isVisible()).toBe(true);
  // isVisible is also true for what lies below the edge of the screen, so the lower edge is
  // compared with the height of the window. The place must have settled before, or the check would
  // hit the middle of a movement.
  const { bottom } = await message(page, 'Message 60').evaluate((last) => last.getBoundingClientRect());
  expect(bottom).toBeLessThan(844);
  // Fewer than 30 of the 60 messages may be in the document: the way to the newest one must not
  // load them all.
  expect(await page.locator('.post').count()).toBeLessThan(30);
});

test('in the phone app, each message that is tapped leads to the same conversation, and "Back" out of it', async () => {
  const { id } = write('vogt', 'One');
  const page = await app.open('/settings', { as: 'ada', phone: 'android' });
  const send = (notificationID: number, link: string) =>
    page.evaluate((tapped) => window.phone.events.messagePushed.emit(tapped), { notificationID, link });
  // Two forms of address for one conversation. They take turns by index % 2, so "Two" and "Four"
  // use the first and "Three" the second.
  const links = [`${address}/i/${id}`, `/content/chat/conversation/${id}`];
  await page.waitForFunction(() => window.NavigationMgr?.page);
  for (const [index, text] of ['Two', 'Three', 'Four'].entries()) {
    write('vogt', text);
    // Plays what a phone does when a notification is tapped: the app rests, wakes up and gets the
    // link. The paused state is awaited, so that resuming is a real change.
    await page.evaluate(() => window.phone.events.appPaused.emit());
    await page.waitForFunction(() => window.vel.appState === 'paused');
    await page.evaluate(() => window.phone.events.appResumed.emit());
    await send(index, links[index % 2]);
    await message(page, text).waitFor();
    // Waits until the navigation is over, or the next tap would come in the middle of it.
    await page.waitForFunction(() => !window.NavigationMgr.attempt);
  }
  // One step back must be enough. If the three taps had stacked up three conversations, some would
  // still be there.
  await goBack(page);
  await expect.poll(() => page.locator('.conversation').count()).toBe(0);
});

test('who goes to the news while the chat loads gets there', async () => {
  const page = await app.open('/', { as: 'ada' });
  const letGo = await holdBack(page, /\/inbox/);
  await page.getByRole('link', { name: 'Chat' }).click();
  await page.locator('.page.chat').waitFor();
  // The held answer is let go just before the click, so it arrives while the way to the news has
  // begun. The second of waiting further down gives a late chat the chance to push itself in
  // front.
  letGo();
  await page.getByRole('link', { name: 'News' }).click();
  await page.locator('.page.feed').waitFor();
  await page.waitForTimeout(1000);
  expect(page.url()).toContain('/content/news');
});

test('after an absence all messages are there in their order, and a new one leaves readers in their place', async () => {
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  // The first visit lets the client get to know the conversation. The sixty messages then come
  // while it is closed, as in an absence.
  await row(page, 'Jana Seidel').click();
  await message(page, 'Good morning Ada').waitFor();
  await goBack(page);
  const numbers = Array.from({ length: 60 }, (_, index) => `No. ${index + 1}.`);
  for (const text of numbers) write('seidel', text);
  await row(page, 'Jana Seidel').click();
  await message(page, 'No. 60.').waitFor();

  const area = page.locator('.conversation > .page-content');
  const first = message(page, 'Good morning Ada');
  // Older messages are loaded when the top is reached, so it scrolls there again and again until
  // the oldest one expected is in sight.
  while (!(await first.isVisible())) await area.evaluate((element) => element.scrollTo(0, 0));
  const shown = await page.locator('.post .type-text').allTextContents();
  // Equal lists mean that none of the sixty is missing, doubled or out of order, although they
  // were loaded in several portions. The line for unread messages must stand directly before the
  // first of them.
  expect(shown.filter((text) => numbers.includes(text))).toEqual(numbers);
  expect(await page.locator('.unread-separator + .post .type-text').textContent()).toBe('No. 1.');

  // Moves away from the end, as somebody who reads older messages. The new one is awaited only as
  // attached, because it arrives out of sight, and the text being read must not move by a pixel.
  await area.evaluate((element) => element.scrollTo(0, 300));
  const read = message(page, 'No. 5.');
  const before = await getPlace(read);
  write('seidel', 'And one more');
  await message(page, 'And one more').waitFor({ state: 'attached', timeout: 10_000 });
  expect(await getPlace(read)).toBe(before);

  // The next visit begins with the newest, too.
  await goBack(page);
  await row(page, 'Jana Seidel').click();
  // Positive if the newest message begins above the field for writing, that is, in view and not
  // beneath it.
  const getRoomBelow = async () =>
    (await getPlace(page.locator('.compose-area'))) - (await getPlace(message(page, 'And one more')));
  await expect.poll(getRoomBelow).toBeGreaterThan(0);
});

test('without a connection the chat waits in silence and then goes on', async () => {
  const page = await app.open(address, { as: 'ada' });
  await row(page, 'Tomasz Wilk').click();
  await page.locator('.post .type-text').first().waitFor();
  // What the start still loads would complain.
  await page.waitForLoadState('networkidle');
  await app.stop();
  // Seven seconds without a server, in which the client's own attempts must fail without an alert.
  await page.waitForTimeout(7_000);
  expect(await page.getByRole('alert').count()).toBe(0);
  // Who scrolls on hears of it once.
  let asked = 0;
  page.on('requestfailed', (request) => {
    if (request.url().includes('offset=')) asked += 1;
  });
  await page.locator('.ma-list').evaluate((list) => list.scrollTo(0, list.scrollHeight));
  await page.getByRole('alert').waitFor();
  await page.waitForTimeout(1_500);
  expect(asked).toBeLessThan(3);
  await app.resume();
  // Nobody clicks or reloads here, so the client has to notice by itself that the server is back.
  write('wilk', 'Back again?');
  await message(page, 'Back again?').waitFor({ timeout: 15_000 });
});

test('names, titles, messages and files run nothing and read as they were written', async () => {
  const attack = '<img src="x" onerror="window.wasAttacked = true">';
  addHostileColleague(app.world);
  const conversation = write('hostile', `${attack} R&D javascript:window.wasAttacked=true`);
  const { messages } = conversation;
  // A second message takes sender and other fields from the first, but has parts of its own: HTML
  // with a script in it, and a file whose name and address are both hostile.
  messages.push({
    ...messages[0],
    id: 'hostile',
    created: new Date().toISOString(),
    parts: [
      {
        mimeType: 'text/html',
        body: `<b>Bold</b>${attack}<a href="javascript:window.wasAttacked=true">link</a>`,
      },
      {
        mimeType: 'application/pdf',
        attachment: {
          name: attack,
          resourceInfo: { url: 'javascript:window.wasAttacked=true', format: 'pdf' },
        },
      },
    ],
  });
  for (const size of ['phone', 'desktop'] as const) {
    const page = await app.open(address, { as: 'ada', size });
    await page.locator('.inbox .item').first().click();
    // The markup has to be readable as text, which shows that it was escaped and not simply
    // removed.
    await message(page, 'R&D').getByText(`${attack} R&D`).waitFor();
    // A javascript: link does its harm only when clicked, so all links are tried before the flag
    // is read. Playwright isn't to wait for a navigation that shouldn't come.
    for (const link of await page.locator('.post a').all()) await link.click({ noWaitAfter: true });
    expect(await page.locator('.post a.attachment .title').textContent()).toBe(`${attack} `);
    expect(await wasAttacked(page)).toBe(false);
  }
});

test('who writes to a colleague again sees what they wrote before, and comes back to the inbox as it is now', async () => {
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  await row(page, 'Jana Seidel').waitFor();
  const begin = async (name: string) => {
    await page.getByRole('button', { name: 'New conversation' }).click();
    await page.getByRole('option', { name }).click();
    // Waits for an earlier message: the new conversation has to turn into the one that exists
    // already.
    await page.locator('.post').first().waitFor();
  };
  await begin('Henrike Vogt');
  // Written while the list is covered. On the way back it must show both the conversation just
  // opened and this message.
  write('wilk', 'Are you there?');
  await goBack(page);
  await row(page, 'Henrike Vogt').waitFor();
  await row(page, 'Are you there?').waitFor();
  write('wilk', 'Or later?');
  await page.getByRole('link', { name: /Chat/ }).click();
  await row(page, 'Or later?').waitFor();

  // The conversation is put into Ada's archive directly in the data, after the message. Beginning
  // it anew must still find what is in there.
  write('stefan', 'Have a nice holiday').archivedBy.add(findPerson(app.world, 'ada').id);
  await begin('Stefan Krause');
  await message(page, 'Have a nice holiday').waitFor();
});

test('a conversation that was archived elsewhere stays open, with the archive beside it', async () => {
  const conversation = write('wilk', 'It is in the archive');
  const page = await app.open(address, { as: 'ada' });
  await row(page, 'It is in the archive').waitFor();
  await row(page, 'Jana Seidel').click();
  await page.getByRole('button', { name: 'New conversation' }).click();
  const colleague = page.getByRole('option', { name: 'Tomasz Wilk' });
  await colleague.waitFor();
  // The list of colleagues is already open when the conversation moves to the archive, so the
  // client chooses with knowledge that has become outdated.
  conversation.archivedBy.add(findPerson(app.world, 'ada').id);
  await colleague.click();
  await page.locator('.conversation-list-chooser button', { hasText: 'Archive' }).waitFor();
  await page.locator('.inbox .selected', { hasText: 'Tomasz Wilk' }).waitFor();
  expect(await title(page).textContent()).toBe('Tomasz Wilk');
});

test('a conversation that begins with half a sentence stays, whatever else happens', async () => {
  const page = await app.open(address, { as: 'ada' });
  // Leaving with an unsent text can bring up a question of the browser. Once there is a listener,
  // it has to answer, or the page would stand still.
  page.on('dialog', (question) => void question.accept());
  const [first, second] = [findPerson(app.world, 'colleague-0'), findPerson(app.world, 'colleague-1')];
  await page.getByRole('button', { name: 'New conversation' }).click();
  // This colleague isn't necessarily among the first suggestions, so the search is used.
  await page.getByRole('searchbox', { name: 'Search', exact: true }).fill(first.lastName);
  await page.getByRole('option', { name: `${first.firstName} ${first.lastName}` }).click();
  await field(page).fill('Half a');
  // So far nothing has been sent, so the conversation exists only through the text begun. After
  // the restart it must be open again with that text.
  await page.reload();
  await title(page).filter({ hasText: first.lastName }).waitFor();
  expect(await field(page).inputValue()).toBe('Half a');

  await goTo(page, `/profile/${second.id}`);
  await page.getByRole('button', { name: /Write to/ }).click();
  await title(page).filter({ hasText: second.lastName }).waitFor();
  await field(page).fill('Half a');
  await row(page, 'Jana Seidel').click();
  // A new message makes the list change. Both conversations without a sent message have to survive
  // this, and each must be listed once.
  write('wilk', 'Anybody there?');
  await row(page, 'Anybody there?').waitFor();
  for (const { lastName } of [first, second]) expect(await row(page, lastName).count()).toBe(1);
});

test('by keyboard, people write at once when they open a chat with somebody or choose a conversation', async () => {
  const erik = findPerson(app.world, 'erik');
  const page = await app.open(`/profile/${erik.id}`, { as: 'ada' });
  const open = page.getByRole('button', { name: /Write to/ });
  await open.waitFor();
  await page.keyboard.press('Tab');
  await open.press('Enter');
  // Matches the field only while it has the focus, so waiting for it means waiting until one can
  // type.
  const inUse = field(page).and(page.locator(':focus'));
  await inUse.waitFor();
  await row(page, 'Jana Seidel').press('Enter');
  await page.locator('.conversation').getByText('Jana Seidel').first().waitFor();
  await inUse.waitFor();
  // The address has changed meanwhile.
  await page.waitForTimeout(300);
  // count() looks just once: the focus must have stayed, not merely have been there for a moment.
  expect(await inUse.count()).toBe(1);
  // The way back into it is short, too.
  await page.locator('.inbox .selected').press('Enter');
  await inUse.waitFor();
});

test('who is taken out of a group reads no further, also when it is far down in the inbox', async () => {
  const group = write('erik', 'See you on Monday', 'Running group');
  const colleagues = [...app.world.people.values()].filter(({ login }) => login && login !== 'ada');
  // Twenty newer messages push the group down the list, perhaps out of the part that is loaded.
  // The client must learn of the removal without its entry.
  for (const { login } of colleagues.slice(0, 20)) write(login, 'Hello');
  const page = await app.open(`${address}/${group.id}`, { as: 'ada' });
  await message(page, 'See you on Monday').waitFor();
  const ada = findPerson(app.world, 'ada');
  // Changes the group on the server only. The open client gets no hint except through its own
  // requests.
  group.participantIDs = group.participantIDs.filter((id) => id !== ada.id);
  await expect.poll(() => message(page, 'See you on Monday').isVisible()).toBe(false);
  expect(await row(page, 'Running group').count()).toBe(0);
});

test('a sentence begun reaches nobody else when its conversation ends or goes to the archive', async () => {
  const group = write('erik', 'Who brings water?', 'Summer party');
  const direct = write('wilk', 'Is the hall free?');
  const page = await app.open(address, { as: 'ada' });
  await row(page, 'Summer party').click();
  await message(page, 'Who brings water?').waitFor();
  await field(page).pressSequentially('I can bring ');
  app.world.conversations.delete(group.id);
  await page.getByText('This conversation has ended').waitFor();
  await row(page, 'Summer party').waitFor({ state: 'detached' });
  // The ended conversation still shows the text, so that it can be copied, but takes no more
  // letters: the "x" must not appear, and no other conversation may have moved into its place.
  await field(page).press('x');
  expect([await field(page).inputValue(), await title(page).textContent()]).toEqual([
    'I can bring ',
    'Summer party',
  ]);

  await row(page, 'Tomasz Wilk').click();
  await message(page, 'Is the hall free?').waitFor();
  await field(page).pressSequentially('From');
  // Archived elsewhere in the middle of a sentence. The rest of the words and the message must
  // still go to Tomasz, and sending brings the conversation back into the list.
  direct.archivedBy.add(findPerson(app.world, 'ada').id);
  await row(page, 'Tomasz Wilk').waitFor({ state: 'detached' });
  await field(page).pressSequentially(' noon on');
  await sendButton(page).click();
  await row(page, 'Ada: From noon on').waitFor();
  expect(getParts(direct, 'From noon on')).toEqual([1]);

  // Who puts it away herself goes on with the newest.
  write('seidel', 'Newest');
  await row(page, 'Newest').waitFor();
  await page.getByRole('button', { name: 'Conversation settings' }).click();
  await page.getByText('Move to archive').click();
  await title(page).filter({ hasText: 'Jana Seidel' }).waitFor();
});

test('the message that somebody answers stays in sight while the answer grows, and a long one comes back whole', async () => {
  write('seidel', 'What do you need for Monday?');
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  await row(page, 'Jana Seidel').click();
  const question = message(page, 'What do you need for Monday?');
  await question.waitFor();
  const text = Array.from({ length: 6 }, (_, index) => `${index + 1}. a box of screws`);
  // Fills in one line, then two, up to six, so the field grows step by step as it does while
  // typing.
  for (const line of text.keys()) await field(page).fill(text.slice(0, line + 1).join('\n'));
  // The lower edge of the question. It may at most touch the upper edge of the area for writing,
  // or the growing answer would cover it.
  const getEnd = async () => {
    const { y = 0, height = 0 } = (await question.boundingBox()) ?? {};
    return y + height;
  };
  expect(await whenStill(getEnd)).toBeLessThanOrEqual(await getPlace(page.locator('.compose-area')));
  await goBack(page);
  await row(page, 'Jana Seidel').click();
  await expect.poll(() => field(page).inputValue()).toBe(text.join('\n'));
  // The difference is the part of the text that one would have to scroll to. Zero means that the
  // field has its full height again right after coming back.
  expect(await field(page).evaluate((element) => element.scrollHeight - element.clientHeight)).toBe(0);
});

test('on phones “Write to …” leads from a profile above the chat to the conversation, and back to the list', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  // As in a folder of the menu, or from a link in a text
  await goTo(page, address, { forceOverlay: true });
  await row(page, 'Jana Seidel').click();
  await title(page).filter({ hasText: 'Jana Seidel' }).waitFor();
  await page.locator('.conversation.after-show-overlay').waitFor();
  // The profile now lies above the conversation with Jana, which lies above the list. One step
  // back from Erik must end at the list and not at one of the layers between.
  await goTo(page, `/profile/${findPerson(app.world, 'erik').id}`);
  await page.getByRole('button', { name: /Write to/ }).click();
  await title(page).filter({ hasText: 'Erik Sandberg' }).waitFor();
  await goBack(page);
  await row(page, 'Katrin Lehmann').click();
  await title(page).filter({ hasText: 'Katrin Lehmann' }).waitFor();
});

test('a message whose answer is lost is there once, whoever presses again', async () => {
  const conversation = write('wilk', 'Did it arrive?');
  const page = await app.open(address, { as: 'ada', size: 'phone' });
  await row(page, 'Tomasz Wilk').click();
  let isOff = true;
  // While isOff is true, requests to conversations fail for the client, though messages do reach
  // the server. The client can't tell this from a message that was lost.
  await page.route(/\/api\/conversations\//, async (route) => {
    // The server gets the message, but not the client its answer.
    if (isOff && route.request().method() === 'POST') await route.fetch();
    if (isOff) await route.abort();
    else await route.continue();
  });
  await field(page).fill('It did');
  await sendButton(page).click();
  await page.getByText('your message to Tomasz Wilk may have been sent').waitFor();
  await sendButton(page).click();
  // The field empties when the second attempt starts and fills again when it fails. Waiting for
  // both in this order makes sure that the second failure is over; the text alone could still be
  // that of the first.
  await expect.poll(() => field(page).inputValue()).toBe('');
  await expect.poll(() => field(page).inputValue()).toBe('It did');
  isOff = false;
  await message(page, 'It did').waitFor();
  await expect.poll(() => field(page).inputValue()).toBe('');
  // The server has received the message more than once and must have kept it once.
  expect(getParts(conversation, 'It did')).toEqual([1]);

  // Also for those who start the client again before the answer comes.
  page.on('dialog', (question) => void question.accept());
  // Playwright asks the newest route first, so this one goes before the route above. It hands the
  // message to the server and leaves the client without any answer.
  await page.route(/\/messages$/, async (route) => void (await route.fetch()));
  await field(page).fill('And this?');
  await sendButton(page).click();
  // The server must have the message before the client starts again, or the test would check a
  // message that was never sent.
  await expect.poll(() => getParts(conversation, 'And this?')).toEqual([1]);
  await page.goto(app.address + address);
  await row(page, 'Tomasz Wilk').click();
  await message(page, 'And this?').waitFor();
  // The client finds the message in the conversation and therefore has to drop the copy it kept
  // for another attempt.
  await expect.poll(() => field(page).inputValue()).toBe('');
});

test.each(['ios', 'android'] as const)(
  'in the phone app for %s, a message begun is on the screen again after a new sign-in',
  async (phone) => {
    const page = await app.open('/', { as: 'ada', phone });
    page.on('dialog', (question) => void question.accept());
    await goTo(page, address);
    await row(page, 'Jana Seidel').click();
    // The name of the phone in the text tells the two runs apart, which share one server.
    await field(page).fill(`Half a ${phone}`);
    await endSession(app, page);
    // The client may find out by itself before the tap, and shows the sign-in then, too.
    await sendButton(page)
      .click({ timeout: 5000 })
      .catch(() => {});
    await signIn(page, 'ada');
    await expect.poll(() => field(page).inputValue()).toBe(`Half a ${phone}`);
    // After the sign-in the conversation must have its list beneath it, as before.
    await goBack(page);
    await row(page, 'Jana Seidel').waitFor();
  },
);

test('a company’s own chat takes the place, and its script can be asked for again', async () => {
  const { flags } = readSettings({ DEMO_FLAGS: 'separate_chat' });
  // The flags are given at the start, so this test needs an app of its own, and closes it in any
  // case.
  const company = await startApp({ flags });
  try {
    const page = await company.open('/', { as: 'ada', size: 'phone' });
    // Only the first request for the script fails; "Try again" has to send a second one, which
    // gets through.
    await page.route('**/demo/chat.js', (route) => route.abort(), { times: 1 });
    await page.getByRole('link', { name: 'Chat' }).click();
    await page.getByRole('button', { name: 'Try again' }).click();
    await page.getByRole('button', { name: 'Canteen' }).click();
    await page.getByRole('heading', { name: 'Canteen' }).waitFor();
    // A link inside the company's chat has to lead to a page of the client itself.
    await page.getByRole('link', { name: 'What is new?' }).click();
    await page.locator('.page.feed').waitFor();

    const colleague = findPerson(company.world, 'erik');
    await goTo(page, `/profile/${colleague.id}`);
    await page.getByRole('button', { name: 'Write to' }).click();
    // The profile beneath may have the same heading, so the last one is taken, which belongs to
    // the chat on top.
    await page
      .getByRole('heading', { name: `${colleague.firstName} ${colleague.lastName}` })
      .last()
      .waitFor();
    await page.getByRole('button', { name: 'Canteen' }).waitFor();
  } finally {
    await company.close();
  }
});
