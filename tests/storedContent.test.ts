/*
 * Shows stored markup that carries scripts, covering styles and overlong words, and checks what
 * becomes of it in the browser. The first test hands its markup to the client's own modules inside
 * the page and gathers the results in an extra main element. The second changes a post and its
 * author in the shared app's world before opening the article.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { goTo } from './harness/goTo';
import { wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

/**
 * Leaves a mark on the window if it runs from any of the places below.
 */
const attack = 'window.wasAttacked = true';
const stored = `
  <shift-plan plan-id="7">Early shift</shift-plan>
  <div class="video"><iframe src="/player.html" width="320" height="180"></iframe></div>
  <p>Good morning <img src="/media/image/upload/missing.jpg" onerror="${attack}" alt="Hall"></p>
  <p>[attachment href="javascript:${attack}" title="Plan"] <a href="javascript:${attack}">Menu</a></p>
  <svg onload="${attack}"><script>${attack}</script></svg>`;
/**
 * Decoded once, this is the text of an img tag; the heading has to show that text and not build an
 * element from it.
 */
const title = `&lt;img src=x onerror="${attack}"&gt; Kassel`;

const sizes = ['phone', 'desktop'] as const;
test.each(sizes)('a stored page runs no script and keeps its block and frame: %s', async (size) => {
  const page = await app.open('/', { as: 'ada', size });
  await page.waitForFunction(() => window.NavigationMgr?.page?.widget?.isConnected);
  await page.evaluate(
    async ([content, heading]) => {
      const [ui, text] = await Promise.all([
        window.zarn.load('vel.util.ui'),
        window.zarn.load('vel.util.text'),
      ]);
      // Comes before any markup is shown, since the check on plan-id below counts on this block
      // being allowed.
      ui.extendSanitizationRules({ elements: ['shift-plan'], attributes: ['plan-id'] });
      // Beside the page that is shown, which may still be drawing itself.
      const shown = document.body.appendChild(document.createElement('main'));
      const show = (id: string, markup: string) => {
        const box = document.createElement('section');
        box.id = id;
        // Script elements set this way don't run, but handlers such as onerror do, even before the
        // box is in the document.
        box.innerHTML = markup;
        shown.append(box);
        return box;
      };
      const localized = { en_US: { title: heading } };
      const titles = window.NavigationMgr.getPageTitles({ id: 'static' }, localized, '');
      const Header = await window.zarn.load('vel.ui.widget.Header');
      const header = new Header({ title: { text: titles.headerTitle }, buttons: [null], asOverlay: false });
      shown.append(header.getWidget());
      ui.loadImages(show('page', ui.optimizeImages(content, 'articles')));
      text.renderSmartTags(content, show('post', ''));
      const grid = text.createMediaBox(content);
      if (grid) shown.append(grid);
    },
    [stored, title],
  );
  await page.waitForSelector('#page img[role="img"]');
  for (const link of await page.locator('#page a, #post a').all()) {
    // Clicks from within the page, so that a link counts even where another element covers it.
    await link.evaluate((element: HTMLElement) => element.click());
  }
  expect(await page.locator('#page shift-plan[plan-id="7"]').textContent()).toBe('Early shift');
  expect(await page.locator('#page iframe[src="/player.html"]').count()).toBe(1);
  // A smart tag with a script address stays the plain text it was.
  expect(await page.locator('#post').textContent()).toContain('[attachment href="javascript:');
  expect(await page.getByRole('heading', { name: /^<img src=x onerror=.* Kassel$/ }).count()).toBe(1);
  expect(await wasAttacked(page)).toBe(false);
  // Browsers also find elements by their id on the window, where the modules are.
  const found = await page.evaluate(() => {
    // An element with this id becomes window.activeGallery, which must not be taken for a module.
    document.body.append(Object.assign(document.createElement('p'), { id: 'activeGallery' }));
    return window.zarn.find('activeGallery');
  });
  expect(found).toBeUndefined();
});

test.each(sizes)('neither styles nor long words of a post leave its text on a %s', async (size) => {
  // Without a place to break, 200 of these letters are far wider than a phone.
  const word = 'W'.repeat(200);
  const [post] = app.world.posts.values();
  const text = post?.contents.en_US;
  const author = app.world.people.get(post?.authorID ?? '');
  if (!post || !text || !author) throw new Error('There is no post');
  author.lastName = word;
  text.title = word;
  text.content = `<a href="/cover" style="position: fixed; inset: 0; z-index: 9999">Sign in</a><p>${word}</p>`;
  const page = await app.open('/', { as: 'erik', size });
  await goTo(page, `/content/news/article/${post.id}`);
  await page.locator('.news-detail-post-content').getByRole('link', { name: 'Sign in' }).waitFor();
  const { covered, tooWide } = await page.evaluate(() => {
    // The topmost element in the middle, 20 pixels below the upper edge; a link that had escaped
    // from the post would be found here.
    const header = document.elementFromPoint(innerWidth / 2, 20);
    const frames = [document.documentElement, ...document.querySelectorAll('.page-content')];
    return {
      covered: header?.getAttribute('href') === '/cover',
      tooWide: frames.filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth).length,
    };
  });
  expect([covered, tooWide]).toEqual([false, 0]);
});
