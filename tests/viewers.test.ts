/*
 * Opens the photo viewer, the crop view and the document viewer over pages of the app and checks
 * how they close, what they report and which of several layers gets the keys. The viewers are
 * loaded and built inside the page, so their results travel back through the window. All tests
 * share one app, whose uploads hold a photo of 4000 by 3000 pixels made at the start.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { CropResult } from '../src/toolkit/viewers/crop/CropArea';
import { endSession } from './harness/endSession';
import { goTo } from './harness/goTo';
import { wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
  const photo = createCanvas(4000, 3000);
  photo.getContext('2d').fillRect(1000, 1000, 2000, 1000);
  app.world.uploads.set('photo.jpg', {
    name: 'photo.jpg',
    mimeType: 'image/jpeg',
    bytes: photo.toBuffer('image/jpeg'),
  });
});
afterAll(() => app?.close());

const openPhotos = (page: Page) =>
  page.evaluate(() =>
    window.zarn.load('vel.ui.widget.PhotoSwipe').then((PhotoViewer) => {
      const caption = '<img src="x" onerror="window.wasAttacked = true"> Kassel';
      const photo = { src: '/media/image/upload/photo.jpg', title: caption };
      // The second photo gives the arrow key somewhere to go, and its title shows that it got
      // there.
      new PhotoViewer([photo, { ...photo, title: 'Leipzig' }]);
    }),
  );

test('a step back closes only the photo viewer; closing it leaves no entry behind', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForURL(/\/content\//);
  const home = page.url();
  await goTo(page, '/settings/account');
  // The address changes before the page does.
  await page.waitForFunction(() => window.NavigationMgr?.pageURL === '/settings/account');
  const address = page.url();
  await page.evaluate(() => {
    // Makes the page tall enough to scroll to 800, so that a lost scroll position would be
    // noticed.
    window.NavigationMgr?.page?.widget?.style.setProperty('min-height', '4000px');
    window.scrollTo(0, 800);
  });
  const state = () => page.evaluate(() => [window.location.href, window.scrollY]);

  await openPhotos(page);
  // The viewer has an entry of its own in the history, which is what a step back takes away.
  await page.waitForURL(`${address}/photo-view`);
  // Even while it opens.
  await page.goBack();
  await page.waitForSelector('.pswp', { state: 'detached' });
  expect(await state()).toEqual([address, 800]);

  await openPhotos(page);
  const caption = page.locator('.pswp__caption');
  await caption.waitFor();
  expect(await caption.textContent()).toContain('onerror="window.wasAttacked = true"> Kassel');
  // It came without its size.
  await page.waitForFunction(() => document.querySelector<HTMLElement>('.pswp__img')?.offsetWidth);
  // The viewer takes keys once it has opened.
  await expect
    .poll(() => page.keyboard.press('ArrowRight').then(() => caption.textContent()))
    .toBe('Leipzig');
  await page.keyboard.press('Escape');
  await page.waitForSelector('.pswp', { state: 'detached' });
  await page.waitForURL(address);
  expect(await state()).toEqual([address, 800]);
  // Had Escape left the viewer's entry behind, this step would end on the settings page and not at
  // home.
  await page.goBack();
  await page.waitForURL(home);
  expect(await wasAttacked(page)).toBe(false);
});

test.each(['phone', 'desktop'] as const)('a new page is not hidden by an open photo: %s', async (size) => {
  const page = await app.open('/', { as: 'ada', size });
  await page.waitForFunction(() => window.NavigationMgr?.page?.widget?.isConnected);
  await openPhotos(page);
  // The viewer has to be fully open, or the new page might come before there is anything to hide
  // it.
  await page.waitForSelector('.pswp--open');
  await goTo(page, '/settings/account');
  await page.waitForSelector('.pswp', { state: 'detached' });
});

test('a phone reports the chosen part in the pixels of the full photo', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.waitForFunction(() => window.NavigationMgr?.page?.widget?.isConnected);
  const crop = (cropArea?: object) =>
    page.evaluate((area) => {
      const load = window.zarn.load('vel.ui.widget.CropView');
      // Not returned, so the call ends without waiting for the view; save() does the waiting.
      void load.then((CropView) => {
        const photo = { src: '/media/image/upload/photo.jpg', width: 4000, height: 3000 };
        const onDone = (result: CropResult, view: { hide(): void }) => {
          // Stored before the view hides, so the result is there once the view is gone. The next
          // crop overwrites it.
          Object.assign(window, { result });
          view.hide();
        };
        new CropView({ ...photo, type: 'circle', ratio: 1, cropArea: area as never, onDone });
      });
    }, cropArea);
  const save = async () => {
    await page.waitForSelector('.CropView.after-show-overlay .reactEasyCrop_CropArea');
    await page.click('.CropView .ok-button');
    await page.waitForSelector('.CropView', { state: 'detached' });
    return page.evaluate(() => (window as unknown as { result: CropResult }).result);
  };

  await crop();
  const whole = await save();
  // The largest square in 4000 by 3000 has sides of 3000; centred, it starts at (4000 − 3000) / 2
  // = 500.
  expect(whole).toEqual({
    pos: { x: 500, y: 0 },
    size: { width: 3000, height: 3000 },
    src: '/media/image/upload/c_crop,x_500,y_0,w_3000,h_3000/photo.jpg',
  });
  // Lies inside the photo, as 2000 + 1500 = 3500 and 1000 + 1500 = 2500, so it has to come back
  // unchanged.
  const part = { pos: { x: 2000, y: 1000 }, size: { width: 1500, height: 1500 } };
  await crop(part);
  expect(await save()).toMatchObject(part);
});

/** An article with a document. */
const documentArticle = () => {
  const [post] = [...app.world.posts.values()].filter(({ contents }) =>
    Object.values(contents).some(({ content }) => content?.includes('travel-rules.pdf')),
  );
  return `/content/news/article/${post.id}`;
};

/** Many people double-click links. */
const openDocument = (page: Page) => page.getByRole('link', { name: 'travel-rules.pdf' }).dblclick();

test.each([
  ['a picture', openPhotos, '.pswp'],
  ['a document', openDocument, '.pdf-viewer'],
])('a question that comes up over %s is answered first', async (_, open, viewer) => {
  const page = await app.open(documentArticle(), { as: 'ada' });
  await open(page);
  await page.locator(viewer).waitFor();
  await endSession(app, page);
  // Any call will do to bring up the question once the session has ended; its failure is expected
  // and swallowed.
  await page.evaluate(() => void window.vel.api.getBookmarks().fail(() => {}));
  const question = page.getByRole('dialog', { name: 'You are signed out' });
  // A trial click checks that the button can be reached and nothing lies over it, but doesn't
  // press it.
  await question.getByRole('button', { name: 'Sign in' }).click({ trial: true });
  await page.keyboard.press('Tab');
  // The first Escape belongs to the question, the second to the viewer below it.
  await page.keyboard.press('Escape');
  await question.waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await page.locator(viewer).waitFor({ state: 'detached' });
  expect(app.errors.filter((error) => error.includes('stack'))).toEqual([]);
});

test('a document shows its pages, with their texts, where browsers can’t loop over a stream, until a step back', async () => {
  const page = await app.open('/oldBrowser.html', { as: 'ada' });
  // Takes effect in documents loaded from now on, hence the separate page before and the full load
  // after it. Without the iterator, "for await" over a stream throws.
  await page.addInitScript(() => Reflect.deleteProperty(ReadableStream.prototype, Symbol.asyncIterator));
  await page.goto(app.address + documentArticle());
  await openDocument(page);
  const sheet = page.locator('.pdf-page > canvas');
  await sheet.waitFor();
  // Text inside a canvas isn't drawn, but screen readers can reach it.
  expect(await sheet.textContent()).toContain('go by train up to six hours');
  await page.goBack();
  await page.locator('.pdf-viewer').waitFor({ state: 'detached' });
  await page.waitForURL(app.address + documentArticle());
});
