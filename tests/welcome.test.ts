/*
 * Runs the tutorial for new people and checks when it comes up, how its pages turn and that it
 * stays away once finished. Its three parts are written into the branch of the shared app at the
 * start. Before each test all people are set back to not having seen it, since finishing it is
 * stored for the person.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
  const parts = ['One', 'Two', 'Three'].map((title) => ({ contents: { en_US: { title } } }));
  Object.assign(app.world.branch.config ?? {}, { tutorialActive: true, tutorialParts: parts });
});
beforeEach(() => {
  for (const { config } of app.world.people.values()) config.tutorialActive = true;
});
afterAll(() => app?.close());

test('new people see the tutorial once, page by page', async () => {
  const page = await app.open('/', { as: 'ada' });
  const dialog = page.getByRole('dialog', { name: 'Welcome' });
  const shown = (name: string) => dialog.getByRole('heading', { name, level: 2 });
  // Locators look for their button at each use, so these two serve on all pages of the tutorial.
  const [next, back] = ['Continue', 'Back'].map((name) => dialog.getByRole('button', { name }));
  await shown('One').waitFor();
  expect(await back.isVisible()).toBe(false);
  await next.click();
  await shown('Two').waitFor();
  await back.click();
  await shown('One').waitFor();
  await next.click();
  await next.click();
  await shown('Three').waitFor();
  // Listens before the click that sends the request.
  const saved = page.waitForRequest('**/api/users/me/config*');
  await dialog.getByRole('button', { name: 'Let’s go' }).click();
  expect((await saved).postDataJSON()).toEqual({ tutorialActive: false });
  await dialog.waitFor({ state: 'detached' });

  // A fresh start has to go by what was stored, not by what the page remembers.
  await page.reload();
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  // It would come once the start is over.
  await page.waitForLoadState('networkidle');
  expect(await dialog.count()).toBe(0);
});

test('the photo viewer over the tutorial keeps the keys to itself', async () => {
  const [part] = app.world.branch.config?.tutorialParts ?? [];
  // Gives the first part a picture that can be clicked; the other two remain as they are.
  Object.assign(part.contents?.en_US ?? {}, {
    content: '<img src="/media/image/upload/lake.webp" width="90" height="60">',
  });
  const page = await app.open('/welcome', { as: 'erik' });
  await page.locator('.welcome img[src*="lake"]').click();
  const viewer = page.getByRole('dialog', { name: 'Picture viewer' });
  await viewer.waitFor();
  // If this key got through to the tutorial, it would turn to another page and the heading "One"
  // would be gone.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Escape');
  await viewer.waitFor({ state: 'detached' });
  // A tutorial on its way out still has its heading, so it is left out here.
  const tutorial = page.locator('.dialog.welcome:not(.closing)');
  expect(await tutorial.getByRole('heading', { name: 'One', exact: true }).count()).toBe(1);
});

test.each(['phone', 'desktop'] as const)(
  'at %s size, the tutorial’s address opens it also for those who have seen it, over the home page',
  async (size) => {
    // Undoes what was set before each test, so that the address alone can bring up the tutorial.
    for (const { config } of app.world.people.values()) config.tutorialActive = false;
    const page = await app.open('/welcome', { as: 'erik', size });
    await page.getByRole('heading', { name: 'One', exact: true }).waitFor();
    await page.keyboard.press('ArrowLeft');
    const done = page.getByRole('button', { name: 'Let’s go' });
    await done.click();
    await done.waitFor({ state: 'detached' });
    await page.getByRole('heading', { name: 'Kesmo', level: 1, exact: true }).waitFor();
    // The address has to go with the tutorial, or a reload would open it again.
    expect(new URL(page.url()).pathname).not.toContain('welcome');
    expect(app.errors).toEqual([]);
  },
);
