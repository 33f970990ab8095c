/*
 * Works the widget dialogs of the editor by keyboard, mouse and files, and checks the markup they
 * hand back. Most tests open a dialog with openDialog, which gathers each code it stores in a list
 * on the window, then confirm it and poll that list with readCodes, as saving may take a while. A
 * few go through the whole editor and look into its text or the stored page. One app serves all
 * tests; its switches are cleared after each.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { groupID } from '../backend/data/groups';
import type { ModuleName } from '../src/core/registry/modules';
import { widgetDialogs } from '../src/widget-config/dialogs/widgetDialogs';
import { holdBack } from './harness/holdBack';
import { moveEntry } from './harness/moveEntry';
import { openTextIn } from './harness/openText';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/**
 * Two IDs joined by a comma; the string has to come back as it is, even if a name behind it can't
 * be shown.
 */
const restricted = { widgetTitle: 'Plan', groupVisibility: `${groupID('kassel')},${groupID('choir')}` };
/**
 * Titles are stored as markup, so the first reads "R&D <alt>" in its field and the second is bold.
 */
const panels = ['R&amp;D &lt;alt&gt;', '<b>Two</b>', 'Three'].map((title) => ({ title, content: 'x' }));

/** Opens the dialog of a widget twice, as a double click does; what it stores is added to `codes`. */
async function openDialog(page: Page, type: string, values?: object) {
  await page.evaluate(
    async ([name, stored]) => {
      // Each opening starts a new list, so codes from a dialog opened earlier on the same page
      // don't count.
      const codes: string[] = [];
      const renderDialog = await window.zarn.load('renderDialog');
      const request = { values: stored, onCode: (code: string) => void codes.push(code) };
      renderDialog(name, request);
      // Follows at once, before the first call can have finished much. A second dialog would show
      // up below as a second "OK", which the locator refuses.
      renderDialog(name, request);
      Object.assign(window, { codes });
    },
    [`corvane.content.widgets.${type}` as ModuleName, values] as const,
  );
  await page.getByRole('button', { name: 'OK', exact: true }).waitFor();
}

/**
 * The exact name keeps out other buttons whose names contain these letters.
 */
const confirm = (page: Page) => page.getByRole('button', { name: 'OK', exact: true }).click();
const readCodes = (page: Page) => page.evaluate(() => (window as unknown as { codes: string[] }).codes);
const isOpen = (page: Page) => page.getByRole('heading', { name: 'widget' }).isVisible();

test.each([
  ['their names can’t be had', 'maria', 'none', true],
  ['the author doesn’t know them', 'stefan', undefined, false],
] as const)('a widget keeps its groups when %s', async (_, login, answer, isAsked) => {
  const page = await app.open('/', { as: login });
  // One of the two groups gets no answer, so its name is missing while its ID is still stored.
  if (answer) app.switches.set({ call: `GET /api/groups/${groupID('choir')}`, answer });
  await openDialog(page, 'Button', { ...restricted, label: 'Go', href: 'tel:112' });
  // An author who doesn't know the groups isn't offered the choice, but must not lose them by
  // saving.
  expect(await page.getByText('For selected groups').count()).toBe(isAsked ? 1 : 0);
  if (isAsked) await page.getByText('Not Available').waitFor();
  await page.getByLabel('Title:').fill('New plan');
  // The second click may meet a dialog that is already closing and must not store a second code.
  await page.getByRole('button', { name: 'OK', exact: true }).dblclick();
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  const [code] = await readCodes(page);
  expect(code).toContain('data-widget-title="New plan"');
  expect(code).toContain(`-groups="${restricted.groupVisibility}"`);
});

test('people who double-click everything put one widget into a page', async () => {
  const record = [...app.world.pages.values()].find(({ contents }) => contents?.en_US?.content);
  if (!record?.contents?.en_US) throw new Error('There is no page');
  // Replaces the content by a text without widgets, so that whatever is counted at the end was
  // added here.
  record.contents.en_US.content = '<p>One</p>';
  const page = await app.open('/', { as: 'maria' });
  await page.evaluate(async (installationID) => {
    await (await window.zarn.load('corvane.ui.editor')).show({ contentType: 'page', installationID });
  }, record.id);
  await page.frameLocator('.rich-text-field iframe').getByText('One').click();
  await page.getByRole('button', { name: 'Add a widget' }).dblclick();
  await page.getByRole('button', { name: 'Button', exact: true }).dblclick();
  await page.getByLabel('Label').fill('Go');
  await page.getByLabel('Target').last().fill('/profile');
  await page.getByRole('button', { name: 'OK', exact: true }).dblclick();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.locator('.editor-dialog').waitFor({ state: 'detached' });
  // Reads the saved page from the world. A second widget from any of the double clicks would be a
  // second entry in this list.
  expect(record.contents.en_US.content.match(/data-widget-type="\w+"/g)).toEqual([
    'data-widget-type="Button"',
  ]);
});

test('a dialog that can’t be had says so, and opens at the next try', async () => {
  const page = await app.open('/', { as: 'maria' });
  const texts = '**/editor/js/resources/*';
  await page.route(texts, (route) => route.abort());
  // Not awaited: it waits for an "OK" button that comes with the second try, and ends there as
  // well.
  const opening = openDialog(page, 'Button');
  await page.locator('.growl').first().waitFor();
  // The failed try must leave no empty dialog behind.
  await expect.poll(() => page.locator('.modal-dialog').count()).toBe(0);
  await page.unroute(texts);
  await openDialog(page, 'Button');
  await opening;
});

test('Escape closes what is open in a dialog, and the dialog last, after a question', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'Accordion', { ...restricted, panels });
  const handle = page.getByRole('button', { name: 'Move entry 1', exact: true });
  await page.getByRole('combobox').click();
  // With the list open, Escape has to close the list and leave the dialog alone.
  await page.getByRole('option', { name: 'Works council' }).waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(() => page.getByRole('option').count()).toBe(0);

  const removeGroup = page.getByRole('button', { name: /^Remove group/ });
  await removeGroup.first().press('Enter');
  // One group is left, so the locator matches a single button and needs no first().
  await removeGroup.press('Enter');
  // With the last button gone, the focus must find a new place in the dialog, here the search box.
  await expect.poll(() => page.locator(':focus').getAttribute('role')).toBe('combobox');

  await handle.press('Space');
  await page.locator('[data-lifted="true"]').waitFor();
  await page.keyboard.press('ArrowDown');
  // Escape takes back the move: the lifted row returns to the top, which the title below confirms.
  await page.keyboard.press('Escape');
  await expect.poll(() => page.locator('[data-lifted="true"]').count()).toBe(0);
  expect(await page.getByLabel('Panel title').first().inputValue()).toBe('R&D <alt>');
  expect(await isOpen(page)).toBe(true);

  // A change makes Escape ask first; without one there would be nothing to lose.
  await page.getByLabel('Panel title').first().fill('R&D');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Keep editing' }).click();
  expect(await page.getByLabel('Panel title').first().inputValue()).toBe('R&D');
  // Neither of the ways out of the parts, nor the question, may have stored anything.
  expect(await readCodes(page)).toEqual([]);
});

test('the keyboard stays in the dialog of a picture’s part, which closes alone and opens again', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'HeroImage', { backgroundImageUrl: '/media/image/upload/heat-pump.webp' });
  const crop = page.getByRole('button', { name: 'Crop image' });
  const dialogs = page.locator('.modal-dialog');
  // The second round shows that the button works again after the upper dialog was closed by
  // Escape.
  for (let opened = 0; opened < 2; opened++) {
    await crop.press('Enter');
    await dialogs.nth(1).getByRole('button', { name: 'OK' }).waitFor();
    for (let step = 0; step < 3; step++) await page.keyboard.press('Tab');
    // Dialog 1 is the upper one, dialog 0 that of the widget. After three Tabs the focus must not
    // have slipped into the lower one.
    expect(await dialogs.nth(1).locator(':focus').count()).toBe(1);
    await page.keyboard.press('Escape');
    // One dialog left means that Escape closed the upper one and stopped there.
    await expect.poll(() => dialogs.count()).toBe(1);
  }
});

test('an accordion is written, sorted and saved by keyboard alone', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'Accordion', { panels });
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await page.getByRole('button', { name: 'Add panel' }).focus();
  await press('Enter');
  // Typed without choosing a field: adding a panel has to put the focus into its title.
  await page.keyboard.type('New & <i>');
  // From the title back to the handle of its row.
  await press('Shift+Tab');
  // The new panel goes from the fourth place to the second, which makes "Three" the fourth.
  await moveEntry(page.locator(':focus'), 4, 2);
  await page.getByRole('button', { name: 'Remove entry 4' }).focus();
  // The first Enter removes "Three". Three Tabs then lead from where the focus went to "OK", and
  // the last Enter saves.
  await press('Enter', 'Tab', 'Tab', 'Tab', 'Enter');
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  // Takes the text between the title's opening tag and the next closing div from each panel.
  const titles = [...(await readCodes(page))[0].matchAll(/data-title="">(.*?)<\/div>/g)].map(
    ([, title]) => title,
  );
  // What was typed is stored as text, so "<i>" is encoded, while the bold tag that was stored
  // before keeps working.
  expect(titles).toEqual(['R&amp;D &lt;alt&gt;', 'New &amp; &lt;i&gt;', '<b>Two</b>']);
});

test('"OK" goes to the first error, and a file that misses its place changes nothing', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'Button');
  // Choosing this without naming a group is the first error; the label and the target follow one
  // by one as each is put right.
  await page.getByText('For selected groups').click();
  await confirm(page);
  await page.getByText('You have to select at least one group').waitFor();
  const focused = page.locator(':focus');
  expect(await focused.getAttribute('role')).toBe('combobox');
  await page.getByText('For all users').click();
  await confirm(page);
  await expect.poll(() => focused.getAttribute('placeholder')).toBe('New button');
  // Bold is allowed in a label and stays a tag; a tag that isn't known becomes text.
  await page.keyboard.type('R&D <b>now</b> <alt>');
  await confirm(page);
  await expect.poll(() => focused.getAttribute('aria-label')).toBe('Target');
  // Has to be refused as a target, with the focus staying in the field so that it can be replaced.
  await page.keyboard.type('javascript:alert(1)');
  await confirm(page);
  await page.getByText('This address can’t be used').waitFor();
  await focused.fill('kesmo.example');

  const isKept = await page.getByRole('heading', { name: 'Button widget' }).evaluate((heading) => {
    const dataTransfer = new DataTransfer();
    dataTransfer.items.add(new File(['x'], 'plan.pdf'));
    // dispatchEvent returns false when a listener has cancelled the event. A real drop that nobody
    // cancels would make the browser open the file in place of the page.
    return !heading.dispatchEvent(new DragEvent('drop', { bubbles: true, cancelable: true, dataTransfer }));
  });
  expect(isKept).toBe(true);
  await confirm(page);
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  const [code] = await readCodes(page);
  expect(code).toContain('>R&amp;D <b>now</b> &lt;alt&gt;</div>');
  // A target typed without a protocol gets https in front.
  expect(code).toContain('href="https://kesmo.example"');
});

test('a picture that is slow to arrive follows its panel, and "OK" waits for it', async () => {
  const page = await app.open('/', { as: 'maria' });
  // Holds the upload, so that the row can be moved and "OK" pressed while the picture is still on
  // its way.
  const release = await holdBack(page, '**/api/media', 'POST');
  const stored = [{ title: 'Hall 1' }, { title: 'Hall 2', url: '/profile' }];
  await openDialog(page, 'Portfolio', { panels: stored });
  // The picture is meant for "Hall 1", the first row at this time.
  await page.locator('input[type="file"]').first().setInputFiles('public/img/icon_transparent_small.png');
  await page.getByRole('button', { name: 'Cancel the upload' }).waitFor();
  await moveEntry(page.getByRole('button', { name: 'Move entry 1', exact: true }), 1, 2);
  await confirm(page);
  // Long enough for a dialog that didn't wait to have stored its code.
  await page.waitForTimeout(200);
  expect(await readCodes(page)).toEqual([]);
  release();
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  // "Hall 2" is first now and has no picture; the picture has gone with "Hall 1" to the second
  // place.
  expect((await readCodes(page))[0]).toMatch(
    /data-panel-image="" data-panel-link="\/profile">.*Hall 2.*data-panel-image="http.*-origin-y="21">.*Hall 1/,
  );
});

test('uploads that hang or fail can be taken out, and the other files are saved', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'FileList', { files: [{ name: 'Old', url: '/old' }] });
  // Hands over a file of one byte; its name is what counts here.
  const drop = (name: string) =>
    page
      .locator('input[type="file"]')
      .setInputFiles({ name, mimeType: 'text/plain', buffer: Buffer.from('x') });
  await drop('Plan <alt>.TXT');
  // Index 1 is the file just added, as the old one has index 0.
  await page.getByLabel('Date of file').nth(1).fill('05/07/2026');
  // Comes after the first file, which has to arrive, and before the one that is to hang.
  const release = await holdBack(page, '**/api/media', 'POST');
  await drop('endless.txt');
  const remove = page.getByRole('button', { name: 'Remove entry 1' });
  // No entry can be removed while a file is on its way; cancelling the upload sets the buttons
  // free.
  await expect.poll(() => remove.isDisabled()).toBe(true);
  await page.getByRole('button', { name: 'Cancel the upload' }).click();
  await expect.poll(() => remove.isDisabled()).toBe(false);
  await page.route('**/api/media', (route) => route.fulfill({ status: 500 }));
  await drop('lost.txt');
  await page.getByText('File upload failed').waitFor();
  await confirm(page);
  const focused = page.locator(':focus');
  // The failed file is entry 3, after the old one and the plan, as the cancelled one has left no
  // row. "OK" leads to its bin, since taking it out is the way on.
  await expect.poll(() => focused.getAttribute('aria-label')).toBe('Remove entry 3');
  await focused.press('Enter');
  await confirm(page);
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  // The held request is let go after the code was stored, so saving can't have waited for it.
  release();
  const files = [...(await readCodes(page))[0].matchAll(/<li.*?<\/li>/g)].map(([file]) => file);
  expect(files).toHaveLength(2);
  // The old file comes back without a date or type that nobody entered.
  expect(files[0]).toBe('<li><a href="/old">Old</a></li>');
  // The type is in lower case though the file's name isn't, and 05/07 is read with the month
  // first, as 7 May.
  expect(files[1]).toContain('data-type="txt" data-update-time="2026-05-07T10:00:00.000Z"');
  expect(files[1]).toContain('>Plan &lt;alt&gt;.TXT</a>');
});

test.each([
  ['UserProfile', { userId: 'gone' }, 'user-id="gone"'],
  ['Plugin', { installationId: 'gone' }, 'installation-id="gone"'],
  ['NewsStage', { channelId: 'gone', showArrows: 'true' }, 'channel-id="gone"'],
])('%s keeps what its editor can’t read', async (type, values, stored) => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, type, values);
  // Waits until the editor has found out that it doesn't know the ID, as this is when it might
  // drop it.
  await page.getByText('Not Available').first().waitFor();
  // A change elsewhere makes the dialog write its code anew, with the unreadable ID still in it.
  await page.getByLabel('Title:').fill('New title');
  await confirm(page);
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  expect((await readCodes(page))[0]).toContain(stored);
});

test('a link list is written, sorted and saved by keyboard alone', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'QuickLinks', { type: 'list' });
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await page.getByRole('button', { name: 'Add link' }).focus();
  for (const [title, link] of [
    ['R&D', 'kesmo.example'],
    ['Anna', 'anna@kesmo.example'],
  ]) {
    // Adds a row: in the first round the focus was set on "Add link", in the second the Tabs at
    // the end of the loop have led back there.
    await press('Enter');
    await page.keyboard.type(title);
    await press('Tab');
    await page.keyboard.type(link);
    // Past the button that removes the link.
    await press('Tab', 'Tab');
  }
  await moveEntry(page.getByRole('button', { name: 'Move entry 2', exact: true }), 2, 1);
  await page.getByLabel('Link title').first().focus();
  // Enter in a plain text field confirms the dialog.
  await press('Enter');
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  // The second link now comes first. A mail address gets mailto in front, a bare host https, and
  // the ampersand of the title is encoded.
  expect((await readCodes(page))[0]).toMatch(
    /type="list"><ul><li><a href="mailto:anna@kesmo.example" .*>Anna<\/a><\/li><li><a href="https:\/\/kesmo.example" .*>R&amp;D</,
  );
});

test('Enter in a search box chooses what was found, and never saves the dialog', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'UserProfile');
  const box = page.getByRole('combobox');
  await box.fill('nobody');
  // Enter with nothing found must neither choose nor save; it is pressed again once the box says
  // so.
  await box.press('Enter');
  await page.getByText('Nothing found').waitFor();
  await box.press('Enter');
  await box.fill('ada');
  await page.getByRole('option').first().waitFor();
  // The first Enter takes the option, the second finds no open list and still must not save the
  // form.
  await box.press('Enter');
  await box.press('Enter');
  // Both are read together: no code was stored and the dialog is still there.
  expect([await readCodes(page), await isOpen(page)]).toEqual([[], true]);
  await confirm(page);
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  // Now the chosen person has to be in the code, which shows that Enter did choose somebody.
  expect((await readCodes(page))[0]).toMatch(/user-id="\w+"/);
});

test('a colour is typed, confirmed by Enter and taken away again', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'HeroImage', { backgroundImageUrl: '/media/image/upload/heat-pump.webp' });
  // The form has several buttons that unfold something; the one for the colour is the last.
  const colour = page.locator('form button[aria-expanded]').last();
  const type = async (label: string, text: string) => {
    // The label may belong to more than the text field, so the match is narrowed to inputs.
    // Selecting everything first makes the typing replace the old value.
    await page
      .locator('input')
      .and(page.getByLabel(label, { exact: true }))
      .press('ControlOrMeta+a');
    await page.keyboard.type(text);
  };
  await colour.click();
  // The first one lets the picture through.
  await type('Color as hexadecimal number', '#1e7fd0');
  // In hexadecimal, 1e is 30, 7f is 127 and d0 is 208. The 0.5 wasn't typed, but comes with the
  // first colour.
  await page.getByText('rgba(30, 127, 208, 0.5)').waitFor();
  await type('Opacity', '0.45');
  // Confirms the colour and closes its panel, but not the dialog around it.
  await page.keyboard.press('Enter');
  await page.getByText('rgba(30, 127, 208, 0.45)').waitFor();
  expect(await page.locator('.react-colorful').count()).toBe(0);

  // The focus is back on the colour's button, so Enter opens the panel again.
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'No color' }).click();
  await page.keyboard.press('Escape');
  await confirm(page);
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  // Without a colour the attribute is left out altogether, not stored empty.
  expect((await readCodes(page))[0]).not.toContain('overlay-color');
});

test('rows move by clicks on their handle, and a double click on a bin removes one', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'Accordion', { panels });
  const readTitles = () =>
    page
      .getByLabel('Panel title')
      .evaluateAll((fields: HTMLInputElement[]) => fields.map(({ value }) => value));
  // A click without dragging offers buttons for the move, for people who can't drag.
  await page.getByRole('button', { name: 'Move entry 1', exact: true }).click();
  await page.getByRole('button', { name: 'Move down' }).click();
  await page.getByRole('button', { name: 'Move down' }).click();
  // Two steps down: "R&D <alt>" passes "Two", then "Three".
  expect(await readTitles()).toEqual(['Two', 'Three', 'R&D <alt>']);
  // After the first click the next row moves up below the pointer, and the second click must not
  // remove it too.
  await page.getByRole('button', { name: 'Remove entry 1' }).dblclick();
  expect(await readTitles()).toEqual(['Three', 'R&D <alt>']);
});

test('a double click on the bin of a picture opens no file chooser', async () => {
  const page = await app.open('/', { as: 'maria' });
  let choosers = 0;
  // Counts from the start, so that a chooser opened by the double click would be found at the end.
  page.on('filechooser', () => void choosers++);
  await openDialog(page, 'HeroImage', { backgroundImageUrl: '/media/image/upload/heat-pump.webp' });
  // With the picture gone, the place to drop a new one may lie below the pointer when the second
  // click comes.
  await page.getByRole('button', { name: 'Remove image' }).dblclick();
  // A single click there does open a chooser, which shows that the count works.
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Drop your image here').click();
  await chooser;
  expect(choosers).toBe(1);
});

test('people who scroll on leave the number below the pointer as it is', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'NewsStage');
  const count = page.getByLabel('Number of posts');
  await count.click();
  // Browsers may change a focused number field by the wheel, so the field has to give up the
  // focus.
  await page.mouse.wheel(0, 100);
  await expect.poll(() => count.evaluate((field) => field === document.activeElement)).toBe(false);
  // The number it had at the start; one step of the wheel would make it 4 or 6.
  expect(await count.inputValue()).toBe('5');
});

test('"OK" waits for a banner’s picture, unless somebody closes the dialog meanwhile', async () => {
  const page = await app.open('/', { as: 'maria' });
  // In the first round the dialog is closed while it waits, in the second it is left to finish.
  for (const isClosed of [true, false]) {
    const release = await holdBack(page, '**/api/media', 'POST');
    await openDialog(page, 'HeroImage');
    await page.locator('input[type="file"]').setInputFiles('public/img/icon_transparent_small.png');
    await page.getByRole('button', { name: 'Cancel the upload' }).waitFor();
    // Pressed while the upload is held, so the dialog has to remember it and save later.
    await confirm(page);
    if (isClosed) {
      await page.keyboard.press('Escape');
      const discard = page.getByRole('button', { name: 'Discard' });
      await discard.waitFor();
      // The picture arrives while the question is open; the "OK" from before must not save behind
      // it.
      release();
      // Appears with the picture, so from here on the upload is known to be over.
      await page.getByText('Mobile zone').waitFor();
      expect(await readCodes(page)).toEqual([]);
      await discard.click();
    } else release();
    await expect.poll(() => page.locator('.modal-dialog').count()).toBe(0);
    // Discarding stores nothing, even though "OK" was pressed; without it the waiting "OK" stores
    // one code.
    expect(await readCodes(page)).toHaveLength(isClosed ? 0 : 1);
    // Clears the way for the next round, which sets up a hold of its own.
    await page.unroute('**/api/media');
  }
});

test('another maker’s block keeps its settings when its form is made of parts, and shows what has changed', async () => {
  const { page } = await openTextIn(app, '');
  await page.evaluate(async () => {
    // The default differs from the stored "Canteen", so falling back on it would be seen.
    const place = { type: 'string', title: 'Place', default: 'Hall' };
    const event = { type: 'string', title: 'Event' };
    window.defineBlock({
      blockDefinition: {
        name: 'party-block',
        attributes: ['event', 'place'],
        configurationSchema: {
          definitions: { place: { properties: { place } } },
          allOf: [{ properties: { event } }, { $ref: '#/definitions/place' }],
        },
        factory: (Block) =>
          class extends Block {
            override renderBlockInEditor(container: HTMLElement) {
              // Shows the attributes as text, which makes visible what the editor has stored in
              // them.
              container.textContent = `${this.getAttribute('event')} at ${this.getAttribute('place')}`;
            }
          },
      },
    });
    const EditorForm = await window.zarn.load('corvane.editor.Form');
    const content = '<party-block event="Lunch" place="Canteen"></party-block>';
    const parent = document.querySelector('.form.editor')?.parentElement as HTMLElement;
    // The form that came with the page makes room for one that starts with the block.
    parent.replaceChildren();
    window.editedForm = new EditorForm({
      contentType: 'static_page',
      contents: { en_US: { content } },
      parent,
    });
  });
  const block = page.frameLocator('.rich-text-field iframe').locator('party-block');
  await block.getByText('Lunch at Canteen').waitFor();
  await block.dblclick();
  await page.getByLabel('Event').fill('Dinner');
  await confirm(page);
  // "Canteen" is still there after the other field was changed, and the block has been drawn again
  // with the new text.
  await block.getByText('Dinner at Canteen').first().waitFor();
});

test('Escape asks before it ends the upload of a video', async () => {
  const { page } = await openTextIn(app, '<p>One</p>');
  // The hold isn't released, so the upload stays busy until the end.
  await holdBack(page, '**/api/media', 'POST');
  await page.getByRole('button', { name: 'Add a video' }).click();
  await page.getByRole('button', { name: 'Upload new video' }).click();
  // Listens before the click, since the chooser may open at once.
  const chooser = page.waitForEvent('filechooser');
  await page.locator('.video-upload').getByRole('button').first().click();
  await (await chooser).setFiles({ name: 'tour.mp4', mimeType: 'video/mp4', buffer: Buffer.from('x') });
  await page.locator('.video-upload[aria-busy]').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // Still busy after "Keep editing": neither Escape nor the question has ended the upload.
  expect(await page.locator('.video-upload[aria-busy]').count()).toBe(1);
});

/** Leaves no letter of a text, but its marks and what is filled in. */
const withoutLetters = (text: string) =>
  text.replace(/<[^>]*>|\{[^}]*\}|&\w+;|\p{L}/gu, (part) => (part.length > 1 ? part : '–'));

/** All that people read or hear in an element; icons are letters of a font of their own. */
function readTexts(element: Element): string[] {
  const names = ['aria-label', 'aria-roledescription', 'placeholder', 'title', 'alt'];
  // The element itself belongs to the list too. Whatever stands inside a hidden part is left out
  // with it.
  const parts = [element, ...element.querySelectorAll('*')].filter(
    (part) => !part.closest('[aria-hidden="true"]'),
  );
  // Takes the text nodes directly below each part, so a text isn't listed again for every element
  // around it.
  return parts.flatMap((part) => [
    ...names.map((name) => part.getAttribute(name) ?? ''),
    ...[...part.childNodes].map((node) =>
      node instanceof Text && !part.matches('.vel-icon') ? node.data : '',
    ),
  ]);
}

/**
 * One set of values for all dialogs; each takes what it knows. Titles and names are digits, as
 * letters from here would be taken for untranslated texts.
 */
const storedValues = {
  type: 'list',
  groupVisibility: 'gone',
  backgroundImageUrl: '/media/image/upload/heat-pump.webp',
  panels: [{ title: '1', content: '' }],
  files: [{ name: '1', url: '/1' }],
};

test.each([
  ['new', undefined],
  ['stored', storedValues],
])('whatever the dialogs of %s widgets say can be translated', async (_, values) => {
  const page = await app.open('/', { as: 'maria' });
  // Changes the texts on their way to the browser, so the dialogs themselves run as usual.
  await page.route('**/resources/ulva.*.json*', async (route) => {
    const response = await route.fetch();
    const texts = Object.entries<string>(await response.json());
    // "Add {count} <b>files</b>" becomes "––– {count} <b>–––––</b>": placeholders, tags and
    // entities stay, or filling in and drawing the texts would fail.
    const json = Object.fromEntries(texts.map(([key, text]) => [key, withoutLetters(text)]));
    await route.fulfill({ response, json });
  });
  // The page loaded its texts before the route was there, so it has to fetch them again.
  await page.reload();
  const dialog = page.locator('.modal-dialog');
  // Found by its place right before the submit button, as its name has no letters left to look
  // for.
  const cancel = dialog.locator('button:has(+ [type="submit"])');
  const untranslated: string[] = [];
  // Goes through the registry itself, so a dialog added there is checked without a change here.
  for (const name of Object.keys(widgetDialogs)) {
    await page.evaluate(
      async (request) => (await window.zarn.load('renderDialog'))(request.name, { ...request, onCode() {} }),
      { name, values },
    );
    await cancel.waitFor();
    const texts = await dialog.evaluate(readTexts);
    // A letter that is still there didn't come from the text files. The widget's name in front
    // tells where to look.
    untranslated.push(...texts.filter((text) => /\p{L}/u.test(text)).map((text) => `${name}: ${text}`));
    await cancel.press('Enter');
    // The next dialog may not open before this one is gone, or both would be read together.
    await dialog.waitFor({ state: 'detached' });
  }
  expect(untranslated).toEqual([]);
});
