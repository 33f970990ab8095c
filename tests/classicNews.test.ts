/*
 * Follows readers through the news: feed, channels, collections and single posts, in part at both
 * phone and desktop size. One app serves all tests, and what they do to app.world, such as likes
 * or a deleted post, lasts. Tests that rewrite a post's texts therefore put the old ones back at
 * their end. Errors are emptied before each test and switches after it, so a test that expects no
 * errors answers only for itself.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  // Exactly one post more than a page of the feed holds.
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: '-ostrelan_news_feed' }).flags, posts: 46 });
});
// Empties the same array instead of replacing it, so the errors that follow are still gathered
// where the tests look.
beforeEach(() => void app.errors.splice(0));
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const sizes = ['phone', 'desktop'] as const;
const card = '.page .feed-post[data-post-id]';
/**
 * Takes the first match in the order of the world's map and stops the test if there is none. The
 * type of a post is derived from that map.
 */
const find = (
  test: (post: App['world']['posts'] extends Map<string, infer Post> ? Post : never) => unknown,
) => {
  const post = [...app.world.posts.values()].find(test);
  if (!post) throw new Error('There is no such post');
  return post;
};
const readIDs = (page: Page, cards = card) =>
  page.locator(cards).evaluateAll((all) => all.map((element) => (element as HTMLElement).dataset.postId));
/**
 * Desktop goes back through the browser's history, phones through the button in the header of the
 * post.
 */
const goBack = (page: Page, size: string) =>
  size === 'desktop' ? page.goBack() : page.locator('.page.post .page-header .back').click();

describe.each(sizes)('at %s size', (size) => {
  test('a post that is liked and confirmed says so on its card, too', async () => {
    const { id } = find(({ channelID }) => app.world.channels.get(channelID)?.acknowledging);
    // Both sizes use the same post, and likes last. If one person did both runs, the second click
    // would take the first like back.
    const page = await app.open('/', { as: size === 'phone' ? 'ada' : 'erik', size });
    const own = page.locator(`.page.feed [data-post-id="${id}"]`);
    // Keeps only the digits, so "12 likes" gives 12. It has to be read before the post is liked.
    const likes = Number(
      await own
        .locator('.likes')
        .textContent()
        .then((text) => text?.replace(/\D/g, '')),
    );
    await own.locator('.headline-text').click();
    const post = page.locator('.page.post');
    await post.getByRole('switch', { name: 'Like' }).click();
    await post.getByText('You and').waitFor();
    await post.getByRole('button', { name: 'Confirm that I have read this' }).click();
    await post.getByText('Confirmed').first().waitFor();
    await goBack(page, size);
    await own.getByText('Confirmed').waitFor();
    // The label counts the others, not the reader, so the number from before still fits: 12 likes
    // become "You and 12 others".
    await own.getByLabel(`You and ${likes} others like this`).waitFor();
    expect(app.errors).toEqual([]);
  });

  test('half a comment stays where it is while the post is translated', async () => {
    const { id, translation } = find((post) => post.translation);
    const page = await app.open(`/content/news/post/${id}`, { as: 'ada', size });
    const comment = page.getByRole('textbox', { name: 'Write a comment' });
    await comment.fill('Half a com');
    await page.locator('.translation-toggle button').first().click();
    await page.getByText(translation?.en_US?.title ?? '').waitFor();
    // A field built anew by the translation would be empty here.
    expect(await comment.inputValue()).toBe('Half a com');
  });

  test('after a quick change of channels everything belongs to the second', async () => {
    const [first, second] = [...app.world.channels.values()];
    const page = await app.open('/', { as: 'erik', size });
    await page.locator(card).first().waitFor();
    // Both answers for the first channel take a second, so they arrive when the second channel is
    // already open.
    for (const call of [`/api/installations/${first.id}`, `/api/installations/${first.id}/articles`]) {
      app.switches.set({ call: `GET ${call}`, answer: 'slow', delay: 1000 });
    }
    await goTo(page, `/content/news/channel/${first.id}/articles/0`);
    // Gives the first channel time to send its requests. Without it there might be no late answer
    // to test.
    await page.waitForTimeout(300);
    await goTo(page, `/content/news/channel/${second.id}/articles/0`);
    await page.locator('.page.archive .feed-post').first().waitFor();
    // Longer than the delay of 1000, so the late answers have come in before the cards are read.
    await page.waitForTimeout(1500);
    const channels = (await readIDs(page, '.page.archive .feed-post')).map(
      (id = '') => app.world.posts.get(id)?.channelID,
    );
    // An empty list fails here, too, because its set lacks the second channel.
    expect(new Set(channels)).toEqual(new Set([second.id]));
    const header = page.locator('.page-header', { hasText: second.title.en_US?.title });
    expect(await header.locator('.create-link').getAttribute('href')).toContain(second.id);
  });
});

test('who changes the feed three times and leaves at once finds the right one on return', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator(card).first().waitFor();
  // With every answer delayed, the three choices and the departure overlap. The last choice,
  // "Latest", has to win, whatever arrives after it.
  app.switches.set({ answer: 'slow', delay: 300 });
  for (const name of ['Latest', 'Channels', 'Latest']) await page.getByRole('button', { name }).click();
  await goTo(page, `/content/news/post/${[...app.world.posts.keys()][0]}`);
  await page.locator('.page.post .feed-post').waitFor();
  await page.goBack();
  await page.locator('.feed-type-posts .feed-post').first().waitFor();
  expect(await page.locator('.feed-channel').count()).toBe(0);
  expect(app.errors).toEqual([]);
});

test('after a change of the feed that failed, header and list show the same', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator(card).first().waitFor();
  await page.getByRole('button', { name: 'Latest' }).click();
  await page.locator('.feed-type-posts .feed-post').first().waitFor();
  app.switches.set({ answer: 'overloaded' });
  await page.getByRole('button', { name: 'Channels' }).click();
  await page.getByRole('alert').first().waitFor();
  // The request for the channels was refused, yet the list has to take on their layout, matching
  // the button that is pressed in the header.
  await page.locator('.feed-styling.feed-type-dashboard .feed-post').first().waitFor();
  expect(await page.getByRole('button', { name: 'Channels' }).getAttribute('aria-pressed')).toBe('true');
});

test('phones offer another try in sight when the news could not be loaded', async () => {
  app.switches.set({ call: `GET /api/menu/${app.world.newsPages[0].id}/newsfeed`, answer: 'overloaded' });
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  const again = page.getByRole('button', { name: 'Try again' });
  await again.waitFor();
  // Waiting for the button doesn't prove that it is in view, so its upper edge must lie within the
  // first 600 pixels.
  expect((await again.boundingBox())?.y).toBeLessThan(600);
  app.switches.clear();
  await again.click();
  await page.locator(card).first().waitFor();
  expect(await again.count()).toBe(0);
});

test('a collection that is opened by its address shows each post once, and they lead to one another', async () => {
  const { id, gathers = [] } = find((post) => post.gathers?.length);
  const path = `/content/news/collection/${id}`;
  const page = await app.open(path, { as: 'ada', size: 'phone' });
  // Works out what Ada should see: entries whose post doesn't exist are left out, and so are those
  // meant for a tag that she is expected not to have.
  const belongs = ({ postID, condition }: { postID: string; condition?: string }) =>
    app.world.posts.has(postID) && condition !== 'user-tag:ostrava';
  const shown = gathers.filter(belongs).map(({ postID }) => postID);
  // The second round loads the address anew in the same page, and nothing may be doubled by it.
  for (const isReloaded of [false, true]) {
    if (isReloaded) await page.goto(app.address + path);
    await page.locator('.post-collection .feed-post').first().waitFor();
    expect(await readIDs(page, '.post-collection .feed-post')).toEqual(shown);
    expect(await page.locator('.post-collection .feed-post > .content').count()).toBe(shown.length);
    const picture = page.locator('.feed-post > .post-image img').first();
    // The natural width is 0 until the picture has loaded, hence the repeated question.
    await expect
      .poll(() => picture.evaluate((image) => (image as HTMLImageElement).naturalWidth))
      .toBeGreaterThan(600);
  }
  await page.locator('.post-collection .feed-post').last().click();
  const neighbour = (kind: string) => page.locator(`.post-collection-list .${kind}-post`);
  // With three posts this goes from the third to the second and back to the third, which has to be
  // the one on show.
  await neighbour('previous').click();
  await neighbour('next').click();
  await neighbour('previous').waitFor();
  expect(await page.locator('.page.post .feed-post').getAttribute('data-post-id')).toBe(shown.at(-1));

  // One step back leads to the collection although several neighbours were visited, and a second
  // one leaves it.
  await goBack(page, 'phone');
  await page.locator('.post-collection .feed-post').first().waitFor();
  await goBack(page, 'phone');
  await expect.poll(() => page.locator('.page.post').count()).toBe(0);
});

test('a picture on a card opens in the viewer, and the text beside it opens the post', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  const update = page.locator(card, { has: page.locator('.media figure') }).first();
  await update.scrollIntoViewIfNeeded();
  // Waits for a figure that has finished loading.
  await update.locator('.media figure:not(.loading)').click();
  await page.locator('.pswp--open').waitFor();
  await page.keyboard.press('Escape');
  await page.locator('.pswp').waitFor({ state: 'detached' });
  // The click on the picture must not have opened the post behind the viewer as well.
  expect(await page.locator('.page.post').count()).toBe(0);
  await update.locator('.headline-text').click();
  await page.locator('.page.post .feed-post').waitFor();
});

test('a feed whose last post is deleted while somebody reads ends without asking for ever', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.getByRole('button', { name: 'Latest' }).click();
  await expect.poll(async () => (await readIDs(page)).length).toBe(15);
  const asked: string[] = [];
  // Listens only from here on, so the requests for the first 15 cards don't count.
  page.on('request', (request) => request.url().includes('/newsfeed') && asked.push(request.url()));
  const [last] = [...app.world.posts.keys()].slice(-1);
  // Of 46 posts 45 are left, while the page was loaded when there was one more to come.
  app.world.posts.delete(last);
  await expect
    .poll(async () => {
      // Scrolling to the last card is what makes the feed go on, so each new question scrolls
      // again.
      await page.locator(card).last().scrollIntoViewIfNeeded();
      return (await readIDs(page)).length;
    })
    .toBe(45);
  // Leaves a second in which a feed that can't find its end would go on asking.
  await page.waitForTimeout(1000);
  expect(asked.length).toBeLessThan(4);
});

test('only the post’s own buttons like and confirm it, whatever its text holds', async () => {
  const post = find(({ channelID }) => app.world.channels.get(channelID)?.acknowledging);
  // A deep copy is needed because the text objects themselves are changed below.
  const before = structuredClone(post.contents);
  const names = ['like', 'acknowledge'];
  const buttons = names.map((name) => `<button class="action-${name}">Win</button>`);
  const content = `<div class="feed-post"><div class="actions">${buttons.join('')}</div></div>`;
  // Changes every language, so it doesn't matter in which one Maria reads.
  for (const text of Object.values(post.contents)) Object.assign(text, { content });
  const page = await app.open(`/content/news/post/${post.id}`, { as: 'maria' });
  for (const name of names) await page.locator(`.rich-text .action-${name}`).click();
  // Were the post liked by now, this would take it back.
  await page.getByRole('switch', { name: 'Like' }).click();
  await page.getByText('You and').waitFor();
  // The confirm button is still on offer, so the click on its namesake in the text confirmed
  // nothing.
  await page.getByRole('button', { name: 'Confirm that I have read this' }).waitFor();
  post.contents = before;
});

test('signs in titles are signs, on cards, in posts and in shared mails', async () => {
  const title = 'R&D <img src=x onerror="document.title=1">';
  const [post] = app.world.posts.values();
  const before = structuredClone(post.contents);
  for (const content of Object.values(post.contents)) Object.assign(content, { title, kicker: title });
  post.externalID = title;
  const page = await app.open('/', { as: 'ada' });
  // The card is found only if the title stands there character by character, since an image made
  // from it would leave no such text.
  await page.locator(card, { hasText: title }).locator('.headline-link').click();
  await page.locator('.original-id', { hasText: title }).waitFor();
  await page.getByRole('button', { name: 'Share' }).click();
  const address = await page.getByRole('link', { name: 'E-mail' }).getAttribute('href');
  // Reading the subject from the parsed address shows that the sign was encoded: a bare "&" would
  // end the subject after "R".
  expect(new URL(address ?? '').searchParams.get('subject')).toBe(title);
  expect(app.errors).toEqual([]);
  Object.assign(post, { contents: before, externalID: undefined });
});
