/*
 * Checks the editor of pages and posts in a browser. openText opens one with stored markup and
 * gives back the page, the text inside the editor's frame, and read, which tells what would be
 * stored now. Tests act through keys, mouse, fingers and files, then compare that markup with what
 * they expect. Inside the page, window.editedField and window.editedForm lead to the same editor.
 * All tests share one app, and the hook at the end demands that its list of errors is empty, so a
 * test that causes some on purpose clears app.errors before it ends.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { holdBack } from './harness/holdBack';
import { moveEntry } from './harness/moveEntry';
import { openTextIn } from './harness/openText';
import { type App, type OpenOptions, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  const more = ['intranet_content_widgets', 'dynamic_page_widgets', 'anchor_link_plugin'];
  app = await startApp({ flags: [...readSettings({}).flags, ...more] });
});
afterEach(() => app.switches.clear());
afterAll(() => {
  expect(app?.errors).toEqual([]);
  return app?.close();
});

const openText = (stored: string, contentType?: string, options?: OpenOptions) =>
  openTextIn(app, stored, contentType, options);

/**
 * Builds a widget the way it is stored. The options come right behind the last attribute, so they
 * must start with a space. The order of the attributes counts, because some tests compare what
 * they read with this string character by character.
 */
const widget = (type: string, content: string, options = '') =>
  `<div data-widget-src="internal://corvane.content.widgets.${type}" data-widget-type="${type}" data-widget-title="" data-widget-on-card="false"${options}>${content}</div>`;
const button = widget('Button', 'Go', ' data-widget-conf-href="/x"');

test('every page and post of the company keeps all that is in it when a word is added', async () => {
  const { pages, posts, drafts } = app.world;
  const records = [...pages.values(), ...posts.values(), ...drafts.values()];
  const stored = records.flatMap(({ contents }) =>
    Object.values(contents ?? {}).map((content) => content?.content),
  );
  // Drops missing and empty texts and those that occur twice. The count below makes sure that
  // there is something to test, since a loop over nothing would find no difference.
  const texts = [...new Set(stored.filter((content) => typeof content === 'string' && content))] as string[];
  expect(texts.length).toBeGreaterThan(50);
  const { page } = await openText('');
  const changed = await page.evaluate(async (all) => {
    const field = window.editedField;
    // Both sides go through the same parser, so that only real differences are left: styles come
    // out in the browser's own notation, color:red as color: red; for example, and quotes and
    // entities are written alike.
    const normalize = (markup: string) => {
      const { body } = new DOMParser().parseFromString(markup, 'text/html');
      for (const element of body.querySelectorAll<HTMLElement>('[style]')) {
        element.setAttribute('style', element.style.cssText);
      }
      // White space between blocks.
      return body.innerHTML.replace(/>\s+</g, '><');
    };
    const differing: string[][] = [];
    for (const content of all) {
      field.refreshContents({ en_US: content });
      const frame = field.editor?.getDoc() as Document;
      // Parts of the text that are still loading carry data-waiting. Looking at the markup before
      // they are done would compare a half-built text.
      while (frame.querySelector('[data-waiting]')) await new Promise((resolve) => setTimeout(resolve, 10));
      // Has to be asked before the paragraph is added, which is a change by itself.
      if (field.hasChanged()) differing.push(['changed by itself', content]);
      const more = frame.createElement('p');
      more.textContent = 'More';
      frame.body.append(more);
      // What was stored plus the new paragraph is all that may come out. Differences are gathered
      // instead of thrown, so that one run lists every text concerned.
      const [before, after] = [normalize(`${content}<p>More</p>`), normalize(field.getValue() ?? '')];
      if (before !== after) differing.push([before, after]);
    }
    return differing;
  }, texts);
  expect(changed).toEqual([]);
});

test('people lay out a page in columns, set up its widgets, and can take all back', async () => {
  const { page, text, read } = await openText(`<p>One</p>${button}`);
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  await text.getByText('One').click();
  await press('Sections');
  await press('Section with two columns');
  const columns = text.locator('.ui-commons__section__column');
  // Without this wait, the first letters could land where the caret was before the section came.
  await text.locator('.ui-commons__section__column:focus').waitFor();
  await page.keyboard.type('left');
  await columns.nth(1).click();
  // The column stays, whatever is deleted in it.
  for (const key of ['x', 'Backspace', 'Backspace', 'Delete']) await page.keyboard.press(key);
  await page.keyboard.type('right');
  // At its edge the click hits the section and none of its columns, so the next button acts on the
  // section.
  await text.locator('.section-wrapper').click({ position: { x: 5, y: 5 } });
  await expect.poll(read).toContain('<div><p>left</p></div><div><p>right</p></div>');

  await press('Section with one column');
  await expect.poll(read).toContain('<div><p>left</p><p>right</p></div>');

  await text.locator('.button-widget').last().hover();
  await text.locator('.button-wrapper [data-operation-type="toggle-card"]').first().click();
  await expect.poll(read).toContain('data-widget-on-card="true"');
  await text.locator('.button-widget a').first().dblclick();
  await page.getByLabel('Label').fill('Stop');
  await press('OK');
  await expect.poll(read).toContain('>Stop</div>');

  await text.locator('.button-widget a').first().click();
  await page.keyboard.press('Delete');
  await press('Keep it');
  await page.locator('.dialog').waitFor({ state: 'detached' });
  expect(await read()).toContain('>Stop</div>');
  await page.keyboard.press('Delete');
  await press('Remove');
  await expect.poll(read).not.toContain('Button');

  const undo = page.getByRole('button', { name: 'Undo' });
  // Takes back every step, those made in dialogs included, until the button is off. Then the text
  // has to be the stored one to the letter, and the form no longer counts as changed.
  while ((await undo.getAttribute('aria-disabled')) === 'false') await undo.click();
  expect(await read()).toBe(`<p>One</p>${button}`);
  expect(await page.evaluate(() => window.editedForm.hasChanged())).toBe(false);
});

test('a new widget comes behind the selected one, and keys ask before they remove one', async () => {
  const { page, text, read } = await openText(`${widget('NewsFeed', '')}<p>End</p>`);
  await text.getByText('News feed').click();
  await page.getByRole('button', { name: 'Add a widget' }).click();
  await page.getByRole('button', { name: 'Button', exact: true }).click();
  await page.getByLabel('Label').fill('Go');
  await page.getByRole('dialog').getByRole('textbox').last().fill('/x');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect.poll(read).toMatch(/NewsFeed"[^>]*><\/div><div [^>]*"Button"[^>]*>Go<\/div><p>End/);

  await text.getByText('End').click();
  // The first key takes the line away that waits for words behind the widget, the second leads the caret out of its own.
  for (const key of ['Home', 'Backspace', 'Backspace', 'Backspace']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Keep it' }).click();
  expect(await read()).toContain('>Go</div>');
});

test('people go on below the only widget of a page, also after they have kept it', async () => {
  const { page, text, read } = await openText(widget('NewsFeed', ''));
  // This line isn't in the stored text: the editor adds it so that there is a place to write below
  // a widget that stands alone. Backspace in it would take the widget, hence the question.
  await text.locator('body > p').click();
  await page.keyboard.press('Backspace');
  await page.getByRole('button', { name: 'Keep it' }).click();
  await page.locator('.dialog').waitFor({ state: 'detached' });
  await page.keyboard.type('More soon');
  expect(await read()).toMatch(/^<div [^>]*NewsFeed"[^>]*><\/div><p>More soon<\/p>$/);
});

test('people who turn from a selected widget to the words in another one write there', async () => {
  const texts = '<div data-panel-title="">Canteen</div><div data-panel-description="">Soup</div>';
  const portfolio = widget('Portfolio', `<div data-panel="" data-panel-image="">${texts}</div>`);
  const panel =
    '<div data-panel=""><div data-title="">Menu</div><div data-content=""><p>Bread</p></div></div>';
  // Replaces only the first match. That is the end of data-widget-title in the outer tag, although
  // data-title in the panel would match as well.
  const accordion = widget('Accordion', panel).replace('title=""', 'title="Today"');
  const { page, text, read } = await openText(`<p>One</p>${accordion}${portfolio}<p>End</p>`);
  // The first click selects the accordion as a whole. The second must set the caret in the
  // portfolio instead of leaving the keys to the selection.
  await text.getByText('Today').click();
  await text.getByText('Soup').click();
  await page.keyboard.press('End');
  await page.keyboard.type(' of the day');
  await expect.poll(read).toContain('Soup of the day');
});

test('people write on behind a new link, whose words stay', async () => {
  const { page, text, read } = await openText('<p>Read more</p>');
  // A double click marks the word under it, and close to the left edge that is Read.
  await text.getByText('Read more').dblclick({ position: { x: 5, y: 5 } });
  await page.getByRole('button', { name: 'Link', exact: true }).click();
  await page.getByLabel('Address').fill('kesmo.example');
  await page.keyboard.press('Enter');
  await page.getByLabel('Address').waitFor({ state: 'detached' });
  await page.keyboard.type(' much');
  await expect.poll(read).toMatch(/<p><a href="https:\/\/kesmo.example\/?">Read<\/a> much more<\/p>/);
});

test('of a link, words and address stay as they are where nobody changes them', async () => {
  const { page, text, read } = await openText(
    '<p>Read <b>more</b> now</p><p><a href="callto:+49">Call</a></p>',
  );
  const press = () => page.getByRole('button', { name: 'Link', exact: true }).click();
  const address = page.getByLabel('Address');
  await text.getByText('Read').click();
  // Home, one word to the right, then one word marked: the selection covers the bold word, perhaps
  // with a blank, which is why the pattern below allows one inside the link.
  for (const key of ['Home', 'Control+ArrowRight', 'Control+Shift+ArrowRight'])
    await page.keyboard.press(key);
  await press();
  // A path on a drive can't be linked to. It is refused and the dialog stays, so the same field
  // can be filled again.
  await address.fill('P:\\Plans\\a.docx');
  await address.press('Enter');
  await page.getByText('This address can’t be used').waitFor();
  await address.fill('kesmo.example');
  await address.press('Enter');
  await address.waitFor({ state: 'detached' });
  await text.getByText('Call').click();
  await press();
  // Only the text changes here, so the callto: address has to come out of the dialog as it went
  // in.
  await page.getByLabel('Text', { exact: true }).fill('Ring');
  await page.keyboard.press('Enter');
  await address.waitFor({ state: 'detached' });
  const links = /<a href="https:\/\/kesmo.example"> ?<b>more<\/b><\/a> now.*<a href="callto:\+49">Ring<\/a>/;
  expect(await read()).toMatch(links);
});

test('dragged words keep their emphasis and take on nothing else', async () => {
  const { page, text, read } = await openText('<p>One <b>two</b></p><p>Three</p>');
  const [from, to] = [await text.getByText('two').boundingBox(), await text.getByText('Three').boundingBox()];
  if (!from || !to) throw new Error('The text doesn’t show');
  await text.getByText('two').dblclick();
  // Browsers start a drag only once the pointer has moved some way with the button down, hence the
  // steps. The boxes are measured from the window, even for text in a frame, so the mouse can use
  // them.
  await page.mouse.move(from.x + 8, from.y + 8);
  await page.mouse.down();
  await page.mouse.move(from.x + 20, from.y + 20, { steps: 4 });
  await page.mouse.move(to.x + 1, to.y + 8, { steps: 4 });
  await page.mouse.up();
  // The drop is one pixel into Three, thus in front of it. The bold word arrives bold, Three stays
  // plain, and the blank behind One may be kept as a fixed one.
  await expect.poll(read).toMatch(/^<p>One(&nbsp;)?<\/p><p><b>two<\/b>Three<\/p>$/);
});

test('a dragged picture moves, though browsers add it as a file', async () => {
  const { text, read } = await openText(
    '<p><img src="/media/image/upload/tram.webp" width="90"></p><p>One</p>',
  );
  await text.locator('img').evaluate((picture) => {
    const dataTransfer = new DataTransfer();
    const drag = { dataTransfer, bubbles: true, cancelable: true };
    picture.dispatchEvent(new DragEvent('dragstart', drag));
    // Puts a file into the transfer between start and drop, as browsers do for pictures. The
    // editor must still see its own drag and move the element, so tram.webp stays and tram.png
    // doesn't appear.
    dataTransfer.items.add(new File(['a'], 'tram.png', { type: 'image/png' }));
    const line = picture.ownerDocument.querySelectorAll('p')[1];
    const { left, top } = line.getBoundingClientRect();
    line.dispatchEvent(new DragEvent('drop', { ...drag, clientX: left + 1, clientY: top + 9 }));
  });
  expect(await read()).toMatch(/^<p><img [^>]*tram.webp"[^>]*>One<\/p>$/);
});

test('a key empties no cell beside the one that is written in', async () => {
  const { page, text, read } = await openText(
    '<table><tbody><tr><td>One</td><td>Two</td></tr></tbody></table>',
  );
  // Dragging marks across both cells and ends in the second. There x, y and Backspace leave x,
  // while One stays.
  await text.getByText('One').dragTo(text.getByText('Two'));
  for (const key of ['x', 'y', 'Backspace']) await page.keyboard.press(key);
  expect(await read()).toContain('<td>One</td><td>x</td>');
});

test('what is marked together with a widget goes only after a question', async () => {
  const stored = `<ul><li>One</li></ul><p>a</p>${button}<p>Two</p><p>End</p>`;
  const { page, text, read } = await openText(stored);
  await text.getByText('Two').click();
  for (const key of ['Control+a', 'Delete']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Keep it' }).click();
  await page.locator('.dialog').waitFor({ state: 'detached' });
  expect(await read()).toBe(stored);

  await text.getByText('Two').click();
  // End and Shift+Home mark Two, Shift+ArrowUp stretches this over the widget to the line above.
  // After the question, the lines a and Two and the button between them become a single empty
  // paragraph; the list and End aren't touched.
  for (const key of ['End', 'Shift+Home', 'Shift+ArrowUp', 'Delete']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect.poll(read).toBe('<ul><li>One</li></ul><p>&nbsp;</p><p>End</p>');
});

test('a quote that ends leaves the table in it whole, and the caret in its cell', async () => {
  const table = '<table><tbody><tr><td>x</td><td>y</td></tr></tbody></table>';
  const { page, text, read } = await openText(`<blockquote><p>a</p>${table}</blockquote>`);
  await text.getByText('x').click();
  await page.keyboard.press('End');
  // The caret is in a cell, so the quote ends for the whole table and not for a part of its
  // content; the paragraph before stays quoted. The z behind x tells that the caret hasn't moved.
  await page.getByRole('button', { name: 'Blockquote' }).click();
  await page.keyboard.type('z');
  expect(await read()).toBe(`<blockquote><p>a</p></blockquote>${table.replace('x', 'xz')}`);
});

test('Enter leads from the title of a panel to its text', async () => {
  const panel = '<div data-panel=""><div data-title="">Menu</div><div data-content=""></div></div>';
  const { page, text, read } = await openText(widget('Accordion', panel));
  await text.getByText('Menu').click();
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Bread');
  await expect.poll(read).toContain('<div data-title="">Menu</div><div data-content=""><p>Bread</p></div>');
});

test('the keyboard leads from the text to widgets, toolbar and windows, and back', async () => {
  const { page, text, read } = await openText(`<p>One</p>${button}`);
  await text.getByText('One').click();
  // From the end of the line, the arrows lead on to the widget, Tab to its buttons, and Enter
  // presses the one in focus, which opens the settings.
  for (const key of ['End', 'ArrowRight', 'ArrowRight', 'Tab', 'Enter']) await page.keyboard.press(key);
  await page.getByLabel('Label').waitFor();
  await page.keyboard.press('Escape');
  await page.getByLabel('Label').waitFor({ state: 'detached' });

  // The paragraph is as wide as the text, so a click in its middle sets the caret behind One. That
  // is where the words go that are typed after the way through the toolbar.
  await text.getByText('One').click();
  await page.mouse.move(5, 800);
  await page.keyboard.press('Shift+Tab');
  await expect
    .poll(() => page.getByRole('button', { name: 'Bold' }).and(page.locator(':focus')).count())
    .toBe(1);
  await page.getByRole('button', { name: 'Sections' }).press('Tab');
  await page.keyboard.type(' more');
  const table = page.getByRole('button', { name: 'Table', exact: true });
  await table.press('Enter');
  for (const key of ['ArrowRight', 'Enter']) await page.keyboard.press(key);
  await expect.poll(read).toMatch(/^<p>One more<\/p><table/);
  await table.press('Enter');
  await page.getByRole('menuitem', { name: 'Table properties' }).press('Enter');
  await expect.poll(() => page.locator('.tox-dialog input:focus').count()).toBe(1);
});

test('the keyboard doesn’t get caught in a widget, neither in its links nor in its menu', async () => {
  const pages = widget('Navigation', '<a href="/one">First</a> <a href="/two">Second</a>');
  const { page, text } = await openText(`<p>One</p>${pages}<p>Two</p>`);
  await page.evaluate(() => {
    const end = Object.assign(document.createElement('button'), { textContent: 'End', tabIndex: 1 });
    document.querySelector('.rich-text-field')?.after(end);
  });
  await text.getByText('One').click();
  // One Tab goes past both links of the widget: they are content here and no stops on the way.
  await page.keyboard.press('Tab');
  const end = page.getByRole('button', { name: 'End', exact: true }).and(page.locator(':focus'));
  await end.waitFor();
  await page.keyboard.press('Shift+Tab');
  await expect.poll(() => text.locator('body:focus').count()).toBe(1);
  await text.getByText('One').click();
  for (const key of ['End', 'ArrowRight', 'ArrowRight', 'Tab']) await page.keyboard.press(key);
  expect(await text.locator('[data-operation-type]:focus').count()).toBe(1);
  // The menu may take several presses, but their number is limited, so that a focus that goes in
  // circles makes the test fail instead of running on.
  for (let presses = 0; presses < 9 && !(await end.count()); presses++) await page.keyboard.press('Tab');
  expect(await end.count()).toBe(1);
});

/**
 * Makes a real PNG, so that a browser can decode it and read its size. Tests that need another
 * kind of file override the type and keep the bytes.
 */
const picture = (name: string) => {
  const buffer = createCanvas(640, 360).toBuffer('image/png');
  return { name, mimeType: 'image/png', buffer };
};

async function choose(page: Page, button: string, files: ReturnType<typeof picture>[]): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).click();
  await (await chooser).setFiles(files);
}

test('what arrives of three files stands in one gallery, whatever is written and undone meanwhile', async () => {
  const { page, text, read } = await openText('<p>One</p><p>Two</p>', 'article_post');
  let sent = 0;
  const release = await holdBack(page, '**/api/media', 'POST');
  // The route that was set last is asked first. It fails the second upload at once and passes the
  // others on to holdBack, which keeps them until release is called. So two of three files arrive,
  // after the writing and undoing below.
  await page.route('**/api/media', (route) =>
    ++sent === 2 ? route.fulfill({ status: 500 }) : route.fallback(),
  );
  await text.getByText('One').click();
  await choose(page, 'Add pictures', ['a.png', 'b.png', 'c.png'].map(picture));
  await text.locator('.placeholder').waitFor();
  await text.getByText('Two').click();
  await page.keyboard.press('End');
  await page.keyboard.type(' more');
  await page.getByRole('button', { name: 'Undo' }).click();
  await page.keyboard.type(' words');
  // While files are on their way, the form is blocked, and what would be stored shows no trace of
  // the placeholder.
  expect(await page.evaluate(() => window.editedForm.isBlocked())).toBe(true);
  expect(await read()).toBe('<p>One</p><p>Two words</p>');

  release();
  await expect.poll(read).toMatch(/<div class="picture-gallery[^>]*>(<figure[^>]*><\/figure>){2}<\/div>/);
  expect(await page.evaluate(() => window.editedForm.isBlocked())).toBe(false);
  await page.locator('.growl').first().waitFor();
  expect(await text.locator('.placeholder').count()).toBe(0);
  // The failed upload was intended; left in the list, its error would fail the hook at the end.
  app.errors.splice(0);
});

test('the pictures of a gallery are put into order by keyboard, and nothing else joins them', async () => {
  const { page, text, read } = await openText('<p>One</p>');
  await text.getByText('One').click();
  await choose(page, 'Add pictures', ['a.png', 'b.png'].map(picture));
  // The engine keeps a copy of what is selected.
  await text.locator('.picture-gallery').first().click();
  await page.getByRole('button', { name: 'Picture gallery' }).press('Enter');
  await choose(page, 'Drop pictures here', [{ ...picture('Plan.pdf'), mimeType: 'application/pdf' }]);
  await page.getByText('not allowed').waitFor();
  await moveEntry(page.getByRole('button', { name: 'Move entry 1' }), 1, 2);
  await page.getByRole('button', { name: 'OK', exact: true }).press('Enter');
  await expect.poll(read).toMatch(/data-label="b.png".*data-label="a.png"/);
  expect(await read()).not.toContain('Plan.pdf');
});

test('fingers open a gallery, too', async () => {
  const figure = '<figure data-src="/media/image/upload/tram.webp"></figure>';
  const gallery = `<div class="picture-gallery">${figure}</div>`;
  const { page, text } = await openText(gallery, 'article_post', { size: 'phone' });
  await text.locator('figure').scrollIntoViewIfNeeded();
  // Measured after scrolling, because the taps need coordinates in the window. Two of them in a
  // row do what a double click does with a mouse.
  const { x = 0, y = 0 } = (await text.locator('figure').boundingBox()) ?? {};
  for (const _ of [1, 2]) await page.touchscreen.tap(x + 40, y + 40);
  await page.getByRole('heading', { name: 'Picture gallery' }).waitFor();
});

test('a name in the text stays unique, and goes with the words that it names', async () => {
  const { page, text, read } = await openText('<h2>One</h2><p>Two</p>');
  await text.getByText('One').click();
  await page.getByRole('button', { name: 'Name this place' }).click();
  await page.getByRole('dialog').getByRole('textbox').first().fill('start');
  await page.keyboard.press('Enter');
  // While the dialog still fades away.
  await page.keyboard.type(' day');
  // Copies the whole heading with its name. The pasted heading must lose it, as an ID may occur
  // only once in a document, and a message says so.
  for (const key of ['Home', 'Shift+End', 'Control+c']) await page.keyboard.press(key);
  await text.getByText('Two').click();
  for (const key of ['End', 'Enter', 'Control+v']) await page.keyboard.press(key);
  await page.getByText('the copy has lost its own: start').waitFor();
  expect(await read()).toBe('<h2 id="start">One day</h2><p>Two</p><h2>One day</h2>');
  await text.locator('#start').click();
  for (const key of ['Home', 'Shift+End', 'Delete']) await page.keyboard.press(key);
  expect(await read()).not.toContain('start');
});

test('a short post keeps its pictures and files in a box of their own', async () => {
  const box =
    '<div class="media-box"><img src="/media/image/upload/tram.webp" width="1120" height="630"></div>';
  const { page, read } = await openText(`<p>One</p>${box}`, 'update_post');
  expect(await read()).toBe(`<p>One</p>${box}`);
  await choose(page, 'Add a file', [{ ...picture('Plan.pdf'), mimeType: 'application/pdf' }]);
  await page.locator('.type-attachment').waitFor();
  // The first button belongs to the picture, the one in the dialog confirms. The file alone is
  // left in the box then.
  await page.getByRole('button', { name: 'Remove' }).first().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect
    .poll(read)
    .toMatch(/^<p>One<\/p><div class="media-box"><a class="attachment [^>]*>.*Plan\.pdf.*<\/a><\/div>$/);
});

test('nothing that is pasted or typed as markup runs script', async () => {
  const { page, text, read } = await openText('<p>One</p>');
  const script = widget('ExternalScript', '', ' data-widget-conf-src="/attack.js"');
  // The image can't load, so its handler would run if it got through. It marks the top window,
  // since the text stands in a frame, and there the test looks for the mark.
  const attack = `<p>new <b>words</b><img src="x" onerror="top.wasAttacked = true"></p>`;
  await page.getByRole('button', { name: 'Source code' }).click();
  await page.locator('.tox-dialog textarea').fill(attack);
  await page.locator('.tox-dialog').getByRole('button', { name: 'Save' }).click();
  await text.getByText('words').click();
  await page.keyboard.press('Control+End');
  await page.evaluate((markup) => {
    const clipboardData = new DataTransfer();
    // As if the editor had copied it.
    for (const type of ['text/html', 'x-hugerte/html']) clipboardData.setData(type, markup);
    const event = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true });
    window.editedField.editor?.getBody().dispatchEvent(event);
  }, attack + script);
  // One of the two comes from the source dialog, the other from the paste. Both have to be there
  // first, or the checks for what is missing would pass on a text that hasn't arrived.
  await expect.poll(async () => (await read()).match(/words/g)).toHaveLength(2);
  // That something doesn't happen can't be waited for, so a late handler gets some time.
  await page.waitForTimeout(300);
  expect(await read()).not.toMatch(/onerror|data-widget-src/);
  expect(await page.evaluate(() => 'wasAttacked' in window)).toBe(false);
  app.errors.splice(0);
});

test('Escape closes the innermost menu, window or dialog and nothing else', async () => {
  const page = await app.open('/', { as: 'maria' });
  const [id] = app.world.pages.keys();
  await page.evaluate(async (installationID) => {
    await (await window.zarn.load('corvane.ui.editor')).show({ contentType: 'page', installationID });
  }, id);
  const dialog = page.locator('.editor-dialog');
  const text = page.frameLocator('.rich-text-field iframe');
  await text.locator('body.edited-text').click({ position: { x: 5, y: 5 } });
  for (const [opener, opened] of [
    ['Table', '.tox-menu'],
    ['Source code', '.tox-dialog'],
    ['Link', '.modal-dialog'],
    ['Add a video', '.video-dialog'],
  ]) {
    await page.getByRole('button', { name: opener, exact: true }).first().click();
    await page.locator(opened).waitFor();
    await page.keyboard.press('Escape');
    await page.locator(opened).waitFor({ state: 'detached' });
    expect(await dialog.isVisible()).toBe(true);
  }
  await text.locator('body:focus').waitFor();
  // With the focus in the toolbar, the first Escape doesn't close the editor yet; only the second
  // one does.
  await text.locator('body').press('Shift+Tab');
  await page.keyboard.press('Escape');
  expect(await dialog.isVisible()).toBe(true);
  await page.keyboard.press('Escape');
  await dialog.waitFor({ state: 'detached' });
});

test('on a phone, toolbar and caret stay in view in the middle of a long page', async () => {
  const paragraphs = Array.from({ length: 60 }, (_, index) => `<p>Line ${index}.</p>`).join('');
  const { page, text } = await openText(paragraphs, 'static_page', { size: 'phone' });
  await text.getByText('Line 30.').scrollIntoViewIfNeeded();
  await text.getByText('Line 30.').tap();
  // Twenty new lines carry the caret far below the tapped line, so the page has to scroll along.
  for (let line = 0; line < 20; line++) await page.keyboard.press('Enter');
  await page.keyboard.type('Here');
  const { y = 0 } = (await text.getByText('Here').boundingBox()) ?? {};
  const toolbar = await page.getByRole('button', { name: 'Bold' }).boundingBox();
  expect(y).toBeGreaterThan((toolbar?.y ?? 0) + (toolbar?.height ?? 0));
  expect(y).toBeLessThan(844);
  expect(toolbar?.y).toBeGreaterThanOrEqual(0);
});

test('on a phone, a tap above a widget begins a new line, also after something was written', async () => {
  const { page, text, read } = await openText(`${button}<p>Below</p>`, 'static_page', { size: 'phone' });
  await text.getByText('Below').tap();
  await page.keyboard.press('End');
  await page.keyboard.type(' it');
  // Write here marks the place above the widget where a line can begin. It is a hint and not part
  // of the text: what is read holds just the words typed there.
  await text.getByText('Write here').first().tap();
  await page.keyboard.type('Above');
  expect(await read()).toBe(`<p>Above</p>${button}<p>Below it</p>`);
});
