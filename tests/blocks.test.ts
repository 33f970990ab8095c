/*
 * Browser tests for the blocks on pages: accordions, group buttons, tiles, the menu, and blocks of
 * other makers that come through window.defineBlock. One app serves all tests, so its data and its
 * list of errors pass from one test to the next. A test usually changes a record in app.world,
 * opens the page in a browser as ada or maria, and checks what is visible; the editor tests also
 * follow the way back into the record. Three of them overwrite the contents of the travel page
 * before they use it. The last test reads the errors collected by those before it, so it has to
 * stay at the end.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { groupID } from '../backend/data/groups';
import { idOf } from '../backend/data/ids';
import { links } from '../backend/data/pages/markup';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { wasAttacked } from './harness/hostileColleague';
import { type App, type OpenOptions, startApp } from './harness/startApp';

/**
 * Shared by all tests here. What a test changes in app.world is still changed for the tests after
 * it, so each sets the contents it depends on itself.
 */
let app: App;
beforeAll(async () => {
  app = await startApp();
});
// An answer that one test has set to slow or overloaded would otherwise also meet the requests of
// the next test.
afterEach(() => app.switches.clear());
// If startApp has failed, app is undefined, and the question mark keeps a second error from hiding
// the first.
afterAll(() => app?.close());

/**
 * Starts a page directly at the menu entry. The options are spread last, so a test can choose
 * another reader than ada.
 */
const open = (name: string, options: OpenOptions = {}) =>
  app.open(`/content/page/${idOf(`menu ${name}`)}`, { as: 'ada', ...options });
/**
 * Moves on within a page that is already open, so that there is a step to go back to.
 */
const openPage = (page: Page, name: string) => goTo(page, `/content/page/${idOf(`menu ${name}`)}`);

test.each(['phone', 'desktop'] as const)(
  'on a %s, panels within panels open with sharp pictures, and are still open after a step back',
  async (size) => {
    // Opens an address without the content first: the hold on the sharp picture has to be in place
    // before the page that asks for it is loaded.
    const page = await app.open('/api/none', { as: 'ada', size });
    const sharpen = await holdBack(page, /w_1000.*helmet/);
    const address = `${app.address}/content/page/${idOf('menu questions')}`;
    // With "commit", goto returns as soon as the navigation has begun. Waiting for the load event
    // could mean waiting for the very picture that is held back.
    await page.goto(address, { waitUntil: 'commit' });
    const outer = page.getByRole('button', { name: 'Where do I get my work clothes?' });
    const inner = page.getByRole('button', { name: 'And if they don’t fit?' });
    await outer.waitFor();
    // isVisible answers at once without waiting, so it says something only after the outer button
    // has appeared.
    expect(await inner.isVisible()).toBe(false);
    await outer.click();
    // naturalWidth belongs to the file that is loaded, not to the space it takes on the page. It
    // is 10 for the small preview and 1000 for the sharp picture, and polling bridges the change
    // between them.
    const hasWidth = (name: string, width: number) =>
      expect
        .poll(() => page.getByAltText(name).evaluate((image: HTMLImageElement) => image.naturalWidth))
        .toBe(width);
    // A picture that gets sharp doesn't move the panel that somebody is about to open.
    const getHeight = async () => (await page.getByAltText('Helmets at the gate').boundingBox())?.height;
    // The height has to be taken while the preview stands there. Only then is the sharp picture
    // let go, and with precision 0 the two heights may differ by less than half a pixel.
    await hasWidth('Helmets at the gate', 10);
    const height = (await getHeight()) ?? 0;
    sharpen();
    await hasWidth('Helmets at the gate', 1000);
    expect(await getHeight()).toBeCloseTo(height, 0);
    await inner.click();
    const picture = page.getByRole('button', { name: 'The sewing corner' });
    await hasWidth('The sewing corner', 1000);

    await openPage(page, 'join-in');
    await page.getByText('Everybody can join these groups').waitFor();
    // On a phone the way back is the button of the topmost layer, hence the last one; on a desktop
    // it is the browser's own step back.
    if (size === 'phone') await page.getByRole('button', { name: 'Back' }).last().click();
    else await page.goBack();
    // The picture lies in the inner panel, so it can only be visible if both panels are open
    // again. The count of five then shows that coming back has not built the panels twice.
    await picture.waitFor();
    expect(await page.locator('accordion-block [data-panel]').count()).toBe(5);
  },
);

test.each(['phone', 'desktop'] as const)(
  'a page that a search has found shows where the term stands, in closed panels too, on a %s',
  async (size) => {
    const page = await app.open('/search/swap', { as: 'ada', size });
    await page.getByText('Questions and answers').first().click();
    const bar = page.getByRole('region', { name: 'Search on this page' });
    await bar.getByRole('button', { name: 'Show matches' }).click();
    await page.locator('mark.selected', { hasText: 'Swap' }).waitFor();
    // The page contains the term once, inside a closed panel. That its mark became visible above
    // means the panel was opened for it.
    expect(await bar.locator('output').textContent()).toBe('1/1');

    // As a translation does.
    await page.evaluate(() => {
      // Replaces the contents under the open search bar. The new text "Swap or swap" has two
      // matches, as case doesn't count, so the bar must go from 1/1 to 1/2 instead of keeping its
      // old matches.
      const shown = window.NavigationMgr.history.at(-1) as unknown as Record<string, CallableFunction>;
      shown.refresh({ ...shown.installationData, contents: { en_US: { content: '<p>Swap or swap</p>' } } });
    });
    await bar.getByRole('button', { name: 'Show matches' }).click();
    expect(await bar.locator('output').textContent()).toBe('1/2');
    await bar.getByRole('button', { name: 'Close' }).click();
    // count() doesn't wait, so the marks are counted only once the bar is gone.
    await bar.waitFor({ state: 'detached' });
    expect(await page.locator('mark').count()).toBe(0);
  },
);

test('who joins a group by a double click joins it once, and sees what is for the group', async () => {
  const page = await open('join-in');
  // Collects the methods of the requests to groups. A double click that got through twice would
  // leave two entries instead of the single PUT.
  const joining: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/api/groups/')) joining.push(request.method());
  });
  const join = page.getByRole('button', { name: 'Run with us' });
  const leave = page.getByRole('button', { name: 'Stop running' });
  expect(await page.getByText('We meet on Tuesdays').count()).toBe(0);
  await join.dblclick();
  await page.getByText('We meet on Tuesdays').waitFor();
  expect(joining).toEqual(['PUT']);
  // The button that was pressed gives way to another one. The focus has to move there, or people
  // with a keyboard would lose their place.
  await expect.poll(() => leave.evaluate((button) => button === document.activeElement)).toBe(true);

  // Makes just this one request fail: Ada leaving the running group. The alert must appear and the
  // button must still work, so the second click, after the switch is cleared, succeeds. It also
  // leaves Ada outside the group, as she was before.
  const call = `DELETE /api/groups/${groupID('running')}/users/${idOf('person okafor')}`;
  app.switches.set({ call, answer: 'overloaded' });
  await leave.click();
  await page.getByRole('alert').getByText('This group is unavailable').waitFor();
  app.switches.clear();
  await leave.click();
  await join.waitFor();
});

test.each(['slow', 'overloaded'] as const)(
  'the news come while the list of other makers’ blocks is %s',
  async (answer) => {
    // A delay of 60,000 ms is longer than Playwright waits by default, so a page that waited for
    // this list before showing anything would fail here.
    app.switches.set({ call: 'GET /api/widgets', answer, delay: 60_000 });
    const page = await app.open('/', { as: 'ada' });
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    await openPage(page, 'questions');
    await page.getByRole('button', { name: 'When is the next party?' }).waitFor();
  },
);

test('blocks come after a lost script, and until then nobody sees what is for others', async () => {
  const panel = (text: string) =>
    `<div data-panel=""><div data-title="">${text}</div><div data-content="">${text}</div></div>`;
  const record = app.world.pages.get(idOf('page travel'));
  // This block is for the group "board" only, and Ada must not see it. The accordion beside it has
  // no such limit and serves as the counterpart that must appear.
  const secret = `<accordion-block group-visibility-onlyif="board">${panel('Secret')}</accordion-block>`;
  const content = `${secret}<accordion-block>${panel('Lunch')}</accordion-block><soup-block></soup-block>`;
  if (record) record.contents = { en_US: { title: 'Travel', content } };
  const page = await app.open('/api/none', { as: 'ada' });
  let asked = 0;
  await page.route(/ContentBlockRegistry/, (route) => {
    asked += 1;
    // The first four requests for the script are lost and the fifth gets through, so the client
    // has to ask again by itself.
    return asked > 4 ? route.continue() : route.abort();
  });
  await page.goto(`${app.address}/content/page/${idOf('menu travel')}`);
  // The soup block is defined while the registry is still missing, so the definition has to be
  // kept until the registry comes.
  await page.waitForFunction('window.defineBlock');
  // As the branch's own scripts do.
  await page.evaluate(`window.defineBlock({
    blockDefinition: {
      name: 'soup-block',
      attributes: [],
      configurationSchema: {},
      factory: (Base) => class extends Base { renderBlock(element) { element.textContent = 'Soup'; } },
    },
  })`);
  // At exactly four, the last failed request has been made and the successful one hasn't. This is
  // the time in which the secret text could show unfiltered.
  await expect.poll(() => asked).toBe(4);
  expect(await page.getByText('Secret').filter({ visible: true }).count()).toBe(0);
  await page.getByRole('button', { name: 'Lunch' }).click();
  await page.getByText('Soup').waitFor();
  // Once the blocks work, the text must be gone from the document altogether, not just hidden, so
  // this count has no filter for visibility.
  expect(await page.getByText('Secret').count()).toBe(0);
  // The scripts were lost on purpose. Their errors are taken out here, or the last test would
  // count them.
  app.errors.splice(0);
});

/** A block of another maker: it stores two settings as one, and has its own words for those who set it up. */
function defineOpeningHours(): void {
  // The function runs in the browser: evaluate sends its source text there. It must therefore use
  // nothing from this module, and each newly opened page needs its own call.
  window.defineBlock({
    blockDefinition: {
      name: 'hours-block',
      label: 'Opening hours',
      attributes: ['widget-title', 'hours', 'source'],
      configurationSchema: {
        properties: {
          opens: { type: 'string', title: 'Opens at' },
          closes: { type: 'string', title: 'Closes at' },
        },
      },
      factory: (Base) =>
        class extends Base {
          /**
           * Turns the stored value into the fields of the dialog: "8–12" becomes opens "8" and
           * closes "12". Without the attribute, opens is an empty string and closes is undefined.
           */
          override parseAttributes() {
            const [opens, closes] = (this.getAttribute('hours') ?? '').split('–');
            return { opens, closes };
          }
          /**
           * The way back from the dialog: "18" and "20" become hours "18–20". If opens is empty,
           * hours is empty too, whatever closes says, which is how the test below empties the
           * setting.
           */
          override parseConfig({ opens, closes }: Record<string, unknown>) {
            return super.parseConfig({ hours: opens && `${opens}–${closes}` });
          }
          override renderBlock(container: HTMLElement) {
            container.textContent = `Open ${this.getAttribute('hours') ?? 'all day'}`;
          }
          /**
           * The words are set in a later task, after the base class has finished its own
           * synchronous work, so they replace what it has put into the container.
           */
          override renderBlockInEditor(container: HTMLElement) {
            super.renderBlockInEditor(container);
            setTimeout(() => {
              container.textContent = `Readers see ${this.getAttribute('hours') ?? 'no hours'}`;
            });
          }
        },
    },
  });
}

test('a block of another maker goes its own way from its dialog to its readers', async () => {
  const record = app.world.pages.get(idOf('page travel'));
  // The dialog has no field for "source". It is stored here to show that saving keeps an attribute
  // the form knows nothing about.
  const stored = '<p>Canteen</p><hours-block hours="8–12" source="canteen"></hours-block>';
  if (record) record.contents = { en_US: { title: 'Travel', content: stored } };
  const editor = await app.open('/', { as: 'maria' });
  await editor.waitForFunction('window.defineBlock');
  // The definition has to be there before the editor opens, so that the stored block is known when
  // the text is shown.
  await editor.evaluate(defineOpeningHours);
  await editor.evaluate(async (installationID) => {
    await (await window.zarn.load('corvane.ui.editor')).show({ contentType: 'page', installationID });
  }, idOf('page travel'));
  const text = editor.frameLocator('.rich-text-field iframe');
  // The engine keeps a copy of what is selected.
  const shown = (hours: string) => text.getByText(`Readers see ${hours}`).first();
  const confirm = async () => {
    await editor.getByRole('button', { name: 'OK', exact: true }).click();
    await editor.locator('.modal-dialog').waitFor({ state: 'detached' });
  };

  await shown('8–12').dblclick({ force: true });
  // The field shows "12" although only "8–12" is stored, so the dialog has gone through
  // parseAttributes.
  expect(await editor.getByRole('textbox', { name: 'Closes at' }).inputValue()).toBe('12');
  await editor.getByRole('textbox', { name: 'Closes at' }).fill('15');
  await editor.getByLabel('Title:').fill('Lunch');
  await confirm();
  await shown('8–15').waitFor();
  // Puts the cursor into the first paragraph. The new block goes in there, which is why it stands
  // before the older one in the saved text.
  await text.getByText('Canteen').click();
  await editor.getByRole('button', { name: 'Add a widget' }).click();
  await editor.getByRole('button', { name: 'Opening hours' }).click();
  await editor.getByRole('textbox', { name: 'Opens at' }).fill('18');
  await editor.getByRole('textbox', { name: 'Closes at' }).fill('20');
  await confirm();
  await shown('18–20').waitFor();
  // What is emptied goes, also where it is stored under another name.
  await shown('18–20').dblclick({ force: true });
  await editor.getByRole('textbox', { name: 'Opens at' }).fill('');
  await confirm();
  await shown('no hours').waitFor();
  await editor.getByRole('button', { name: 'Save', exact: true }).click();
  await editor.locator('.editor-dialog').waitFor({ state: 'detached' });
  // The emptied block has lost its hours attribute entirely, while the other has its new hours and
  // title and still its source.
  expect(record?.contents?.en_US?.content).toBe(
    '<p>Canteen</p><hours-block></hours-block>' +
      '<hours-block hours="8–15" source="canteen" widget-title="Lunch"></hours-block>',
  );

  const reader = await open('travel');
  await reader.waitForFunction('window.defineBlock');
  await reader.evaluate(defineOpeningHours);
  await reader.getByText('Open 8–15').waitFor();
  // The title stands outside the container that renderBlock fills, or setting textContent would
  // have removed it. So "Lunch" comes directly before "Open 8–15".
  expect(await reader.locator('hours-block').allTextContents()).toEqual(['Open all day', 'LunchOpen 8–15']);
});

test('a block of another maker in the middle of a line keeps its words when its settings change', async () => {
  const record = app.world.pages.get(idOf('page travel'));
  const stored = '<p>Soup costs <price-block amount="4"><b>about</b> four</price-block> today</p>';
  if (record) record.contents = { en_US: { title: 'Travel', content: stored } };
  const editor = await app.open('/', { as: 'maria' });
  await editor.waitForFunction('window.defineBlock');
  await editor.evaluate(async (installationID) => {
    const properties = { amount: { type: 'string', title: 'Amount' }, innerContent: { type: 'string' } };
    window.defineBlock({
      blockDefinition: {
        name: 'price-block',
        blockLevel: 'inline',
        attributes: ['amount'],
        configurationSchema: { properties },
        // Nothing is overridden, so the test covers what the base class alone does with the words
        // inside a block.
        factory: (Base) => class extends Base {},
      },
    });
    await (await window.zarn.load('corvane.ui.editor')).show({ contentType: 'page', installationID });
  }, idOf('page travel'));
  await editor
    .frameLocator('.rich-text-field iframe')
    .locator('price-block')
    .first()
    .dblclick({ force: true });
  await editor.getByRole('textbox', { name: 'Amount' }).fill('5');
  await editor.getByRole('button', { name: 'OK', exact: true }).click();
  await editor.locator('.modal-dialog').waitFor({ state: 'detached' });
  await editor.getByRole('button', { name: 'Save', exact: true }).click();
  await editor.locator('.editor-dialog').waitFor({ state: 'detached' });
  // Apart from the amount, the saved text must equal the stored one character for character,
  // including the bold word inside the block and the text around it.
  expect(record?.contents?.en_US?.content).toBe(stored.replace('"4"', '"5"'));
});

test('tiles with long words and hostile ones fit into a narrow phone', async () => {
  // The picture can't be loaded, so if this became real markup, onerror would set the flag that
  // wasAttacked asks for.
  const attack = '<img src=x onerror="window.wasAttacked = true">';
  const words = [
    'Arbeitsunfähigkeitsbescheinigung',
    'Reisekostenabrechnungsformular',
    'Betriebsvereinbarungen',
    attack,
    'Schichtplan',
  ];
  const tiles = links(
    'tiles',
    words.map((title) => ({ icon: 'h', title, link: 'javascript:window.wasAttacked=true' })),
  );
  const record = app.world.pages.get(idOf('page working-time'));
  if (record) record.contents = { en_US: { title: 'Working time', content: tiles } };
  const page = await open('working-time', { size: 'phone' });
  await page.setViewportSize({ width: 360, height: 700 });
  // The click matters as much as the layout: every tile has a javascript: link, which would set
  // the same flag if it ran.
  await page.getByText('Schichtplan').click();
  // Counts the tiles whose content is wider than themselves or whose right edge lies beyond the
  // screen. With a width of 360, a right edge at 372 would count.
  const overflowing = await page
    .locator('.quick-links-widget li')
    .evaluateAll(
      (items) =>
        items.filter(
          (item) => item.scrollWidth > item.clientWidth || item.getBoundingClientRect().right > innerWidth,
        ).length,
    );
  expect([overflowing, await wasAttacked(page)]).toEqual([0, false]);
});

test('the menu on a page opens folders by keyboard, and leads to their pages', async () => {
  const page = await open('welcome');
  const folder = page.locator('.navigation-widget').getByRole('button', { name: 'Sites' });
  const entry = page.locator('.navigation-widget').getByRole('link', { name: 'Plant Kassel' });
  await folder.press('Enter');
  await entry.press('Enter');
  await page.getByText('Four hundred people build heat pumps here').waitFor();
});

// Must stay last, since it judges what all tests above have left in app.errors. Messages with 503
// are left out, because some tests make the server overloaded on purpose.
test('blocks complain about nothing', () => {
  expect(app.errors.filter((error) => !error.includes('503'))).toEqual([]);
});
