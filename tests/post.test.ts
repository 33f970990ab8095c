/*
 * Checks in a browser how posts, collections, comments and mentions show and react. Tests find
 * their records in app.world by a trait, such as a caption or gathered posts, and build the
 * address from the ID. The last three write to these records before they open a page, and the page
 * then shows the changed values. Such changes stay for whatever runs later, so tests that need
 * untouched texts belong above them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { heroImage } from '../backend/data/pages/widgetMarkup';
import { readSettings } from '../backend/settings';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: 'ostrelan_mentions_poc' }).flags });
});
afterAll(() => app?.close());

test('a post that is opened gives the window its name and reports its place in the whole feed', async () => {
  const page = await app.open('/', { as: 'ada' });
  const headline = page.locator('.news-feed-post-headline').nth(3);
  const name = await headline.textContent();
  // The wait starts before the click, since a request sent at once would otherwise be missed.
  // nth(3) counts from 0, so the fourth headline is opened and reported as 4.
  const report = page.waitForRequest(
    (request) => request.url().endsWith('/tracking/event') && request.postDataJSON().event === 'show article',
  );
  await headline.getByRole('link').click();
  expect((await report).postDataJSON().data).toMatchObject({ source: 'feed', sorting: 4 });
  await expect.poll(() => page.title()).toContain(`${name} - Kesmo One`);
});

test('the picture of a post is a button that says what it shows, and so does the viewer', async () => {
  const [post] = [...app.world.posts.values()].filter(({ contents }) => contents.en_US?.imageCaption);
  const name = post.contents.en_US?.imageCaption ?? '';
  const page = await app.open(`/content/news/post/${post.id}`, { as: 'ada' });
  await page.getByRole('button', { name }).press('Enter');
  await page.locator('.pswp__caption').filter({ hasText: name }).waitFor();
});

test('the address of any post leads to a collection, too, and the header says what it is', async () => {
  const collection = [...app.world.posts.values()].find(({ gathers }) => gathers?.length);
  const page = await app.open(`/content/news/post/${collection?.id}`, { as: 'ada' });
  await page.getByRole('heading', { name: 'Collection', exact: true }).waitFor();
});

test('below a collection, the number of comments of another post leads to those', async () => {
  const collection = [...app.world.posts.values()].find(({ gathers }) => gathers?.length);
  const page = await app.open(`/content/news/article/${collection?.id}`, { as: 'ada' });
  const counts = page.locator('.scroll-to-comments');
  // The gathered posts bring counts of their own, so more than one has to be there before the last
  // is taken as another post's. Its link is read before the click, to be compared with the address
  // afterwards.
  await expect.poll(() => counts.count()).toBeGreaterThan(1);
  const address = (await counts.last().getAttribute('href')) ?? '';
  await counts.last().click();
  // Once its comments are in view, the address is the post's own.
  await page.waitForURL(({ pathname }) => address.startsWith(pathname));
});

test('people to mention are in view below a field at the edge of the window', async () => {
  const post = [...app.world.posts.values()].find(({ contents }) =>
    contents.en_US?.title?.includes('look twice'),
  );
  const page = await app.open(`/content/news/post/${post?.id}`, { as: 'ada' });
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  // Types key by key, as fill would set the whole value at once without any key presses.
  await field.pressSequentially('@a');
  const last = page.getByRole('option').nth(4);
  await expect.poll(async () => (await last.boundingBox())?.y).toBeLessThan(860);
  await last.click();
  await last.waitFor({ state: 'detached' });
  expect(await field.inputValue()).toMatch(/^@\S+ \S+ $/);
});

test('the text stays in sight above people to mention when a phone’s keyboard takes half of the window', async () => {
  const { people, comments } = app.world;
  // Long positions make the entries need more room, which is scarce in a window 430 pixels high.
  for (const person of people.values()) person.position = 'Head of production and logistics in all regions';
  const [{ postID }] = comments.values();
  const page = await app.open(`/content/news/post/${postID}`, { as: 'ada', size: 'phone' });
  await page.setViewportSize({ width: 390, height: 430 });
  const field = page.getByRole('textbox', { name: 'Write a comment' });
  await field.pressSequentially('@a');
  await page.getByRole('option').nth(4).waitFor();
  // From the start of the list, ArrowUp goes round to the last entry, which must come into view
  // above 400 while the field stays below the header.
  await field.press('ArrowUp');
  const last = page.getByRole('option', { selected: true });
  await expect.poll(async () => (await last.boundingBox())?.y).toBeLessThan(400);
  const { bottom } = await page
    .locator('.page-header')
    .last()
    .evaluate((header) => header.getBoundingClientRect());
  expect((await field.boundingBox())?.y).toBeGreaterThan(bottom);
});

test('a teaser and a comment cannot cover what lies around them', async () => {
  const cover = 'Look: <a href="/profile" style="position:fixed;inset:0;z-index:999">Here</a>';
  const [comment] = [...app.world.comments.values()].slice(-1);
  const post = app.world.posts.get(comment.postID);
  comment.text = cover;
  for (const content of Object.values(post?.contents ?? {})) content.teaser = cover;
  for (const path of ['/', `/content/news/post/${comment.postID}`]) {
    const page = await app.open(path, { as: 'ada' });
    const links = page.getByRole('link', { name: 'Here' });
    await links.last().waitFor();
    // A link that kept its style would be stretched by inset:0 to the height of the window. Under
    // 200 pixels, it has stayed a piece of text. The feed shows the teaser, the post's page the
    // comment.
    const sizes = await links.evaluateAll((all) => all.map((link) => link.getBoundingClientRect().height));
    expect(Math.max(...sizes)).toBeLessThan(200);
  }
});

test('an article shows its older files, and cells and headings as its editor has set them', async () => {
  const [post] = app.world.posts.values();
  const cell = (name: string, more = '') => `<td ${more}>${name}</td>`;
  const content = `<p>[attachment href="/media/plan.pdf" title="Plan"]</p>
    <table><thead><tr><th align="right">Right</th><th>Usual</th></tr></thead><tbody>
    <tr style="text-align: center">${cell('Row')}${cell('Low', 'valign="bottom"')}</tr></tbody></table>
    ${heroImage('lake', ['<h2>Two</h2>', '<h2>Two</h2><h3>Three</h3>'], {})}`;
  Object.assign(post?.contents.en_US ?? {}, { content });
  const page = await app.open(`/content/news/article/${post?.id}`, { as: 'ada' });
  const text = page.locator('.rich-text');
  await text.locator('a.attachment[href="/media/plan.pdf"]', { hasText: 'Plan' }).waitFor();
  // The name goes in as an argument, because the inner function runs in the page. For the align
  // attribute, browsers may compute -webkit-right, which counts as right here.
  const read = (selector: string, name: 'textAlign' | 'verticalAlign' | 'fontSize') =>
    text
      .locator(selector)
      .evaluateAll((all, key) => all.map((one) => getComputedStyle(one)[key].replace('-webkit-', '')), name);
  // In the order Right, Usual, Row, Low: the attribute sets the first, the second keeps the
  // default, and the last two inherit from their row.
  expect(await read('th, td', 'textAlign')).toEqual(['right', 'start', 'center', 'center']);
  expect(await read('th, td', 'verticalAlign')).toEqual(['top', 'top', 'top', 'bottom']);
  await text.getByRole('heading', { name: 'Three' }).waitFor();
  expect(await read('.hero-image-widget :is(h2, h3)', 'fontSize')).toEqual(['45px', '45px', '35px']);
});
