/*
 * Types, clicks, taps and pastes in a rich text editor in a browser, then compares the markup read
 * back from it with exact strings. Each test opens its text through one helper, which returns the
 * page around the editor for buttons and keys, the text itself for clicks, and a function that
 * reads the result. The tests share one app, and its list of errors must still be empty when they
 * have all run.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openTextIn } from './harness/openText';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => {
  expect(app?.errors).toEqual([]);
  return app?.close();
});

const file = '<a class="attachment" href="/a.pdf"><span class="title">a.pdf</span></a>';
/**
 * The options follow the last attribute directly, so a caller has to begin them with a space.
 */
const widget = (type: string, content: string, options = '') =>
  `<div data-widget-src="internal://corvane.content.widgets.${type}" data-widget-type="${type}" data-widget-title="" data-widget-on-card="false"${options}>${content}</div>`;
const button = widget('Button', 'Go');
const picture = '<p><img src="/media/image/upload/tram.webp" width="90"></p>';
const centered = (words: string) => `<p style="text-align: center;">${words}</p>`;
const table = (...cells: string[]) =>
  `<table><tbody><tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr></tbody></table>`;

test('words stand where they are written, and look as their author wants them to', async () => {
  // One editor serves all rows; its contents are swapped for each instead of opening it anew.
  const { page, text, read } = await openTextIn(app, '');
  const marking = 'Shift+ArrowRight Shift+ArrowRight Shift+ArrowRight';
  // Each row holds the stored text, the keys, and the result once an x is typed after them. In the
  // heading row, two arrows put the caret behind "A ", and the marking then covers "b", the border
  // between the blocks and "C". The x replaces all three, so "d" and the red word move up into the
  // heading and keep their colour.
  for (const [stored, keys, result] of [
    ['<p><b>A</b> b</p>', 'ArrowRight Shift+Enter', '<p><b>A<br>x</b> b</p>'],
    ['<p><a href="/a">A</a> b</p>', 'ArrowRight ArrowRight Shift+Enter', '<p><a href="/a">A</a><br>xb</p>'],
    ['<p><a id="a">A</a>b</p>', 'ArrowRight Shift+Enter', '<p><a id="a">A<br></a>xb</p>'],
    ['<p>A b</p>', 'ArrowRight Control+b Shift+Enter', '<p>A<br><strong>x</strong> b</p>'],
    ['<p>A b</p>', 'ArrowRight Control+b Enter', '<p>A</p><p><strong>x</strong> b</p>'],
    ['', 'Control+b Enter', '<p>&nbsp;</p><p><strong>x</strong></p>'],
    [
      '<h2>A b</h2><p>Cd <span style="color: #ff0000;">red</span></p>',
      `ArrowRight ArrowRight ${marking}`,
      '<h2>A xd <span style="color: #ff0000;">red</span></h2>',
    ],
    ['<p>A b</p>', 'Shift+ArrowRight Shift+ArrowRight Control+c End Control+v', '<p>A bA x</p>'],
    [table('A', '', 'B'), 'Tab', table('A', 'x', 'B')],
    [`<p>A${file}</p>`, 'ArrowRight Enter', `<p>A</p><p>x${file}</p>`],
    [`<p>A</p><p>${file}</p>`, 'Shift+End Shift+ArrowRight', `<p>x${file}</p>`],
    [picture, 'Shift+ArrowRight Enter', `<p>x</p>${picture}`],
    [
      `${centered('A')}${centered('B')}<p>C</p>`,
      'Shift+ArrowDown Control+c Control+End Control+v',
      `${centered('A')}${centered('B')}<p>C</p>${centered('Ax')}`,
    ],
  ]) {
    await page.evaluate((content) => window.editedField.refreshContents({ en_US: content }), stored);
    // Keys go to whatever has the focus, and the rows count their arrows from the start of the
    // text: one ArrowRight in "A b" leads behind the "A".
    await text.locator('body').focus();
    // Spaces part the keys, so a combination is written with plus signs only. Rows that paste copy
    // first, and so don't depend on the clipboard of an earlier row.
    for (const key of keys.split(' ')) await page.keyboard.press(key);
    // The x reveals both where the caret stands and which format it would write in.
    await page.keyboard.type('x');
    expect(await read()).toBe(result);
  }
});

test('a list with one entry stays a list when the quote around it ends', async () => {
  const { page, text, read } = await openTextIn(
    app,
    '<blockquote><ul><li>a</li></ul><ol><li>b</li></ol></blockquote>',
  );
  // The caret decides which list leaves the quote: here the numbered one goes, and the other stays
  // inside with its single entry.
  await text.getByText('b', { exact: true }).click();
  await page.getByRole('button', { name: 'Blockquote' }).click();
  expect(await read()).toBe('<blockquote><ul><li>a</li></ul></blockquote><ol><li>b</li></ol>');
});

test('a key right behind a file asks before it removes what stands below', async () => {
  const file = '<p>Plan: <a class="attachment" href="/a.pdf"><span class="title">a.pdf</span></a></p>';
  const figure = '<figure class="gallery-image" data-src="/media/image/upload/tram.webp"></figure>';
  const gallery = `<div class="picture-gallery">${figure}</div>`;
  const { page, text, read } = await openTextIn(app, file + gallery);
  await text.getByText('Plan').click();
  // End puts the caret behind the file, where Delete would reach for the gallery in the next
  // block.
  for (const key of ['End', 'Delete']) await page.keyboard.press(key);
  // This click also proves that the question came up: without the button it would time out.
  await page.getByRole('button', { name: 'Keep it' }).click();
  expect(await read()).toBe(file + gallery);
});

test('what is pasted joins the line that it comes into, and keeps its form in an empty one', async () => {
  const { page, read } = await openTextIn(app, '');
  // A single cell counts as its words: the table around it and the space at its end are gone from
  // both results, while the bold number stays.
  const cell = '<table><tr><td>4 <b>200</b> </td></tr></table>';
  // One pasted block loses its own form in a line with words, so the heading becomes part of "A bC
  // d". Two paragraphs stay blocks of their own, and in an empty text a heading or list is kept.
  for (const [stored, pasted, result] of [
    ['<p>A b</p>', '<h2>C <a href="/d">d</a></h2>', '<p>A bC <a href="/d">d</a></p>'],
    ['<p>A b</p>', '<article><p>C</p></article>', '<p>A bC</p>'],
    ['<p>A b</p>', '<p>C</p><p>D</p>', '<p>A b</p><p>C</p><p>D</p>'],
    [table('A b', 'c'), cell, table('A b4 <b>200</b>', 'c')],
    ['', cell, '<p>4 <b>200</b></p>'],
    ['', '<h2>C</h2>', '<h2>C</h2>'],
    ['', '<ul><li>C</li></ul>', '<ul><li>C</li></ul>'],
  ]) {
    // The paste event is built by hand, so the markup reaches the editor without passing through
    // the system's clipboard.
    await page.evaluate(
      async ([content, markup]) => {
        window.editedField.refreshContents({ en_US: content });
        const body = window.editedField.editor?.getBody();
        body?.focus();
        // Marks the contents of the first cell or paragraph, then collapses the marking to its
        // end, so the paste lands behind "A b".
        window.editedField.editor?.selection.select(body?.querySelector('td, p') as Node, true);
        window.editedField.editor?.selection.collapse(false);
        const clipboardData = new DataTransfer();
        clipboardData.setData('text/html', markup);
        // It bubbles to reach listeners above the body, and can be cancelled so that a handler may
        // replace the browser's own paste.
        const event = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true });
        body?.dispatchEvent(event);
      },
      [stored, pasted],
    );
    // Polls because the result may arrive after the event has been dispatched.
    await expect.poll(read).toBe(result);
  }
});

test('a widget that stands alone in a column is cut and pasted, and a line below it stays there', async () => {
  const columns = (first: string) =>
    widget('Section', `<div>${first}</div><div><p>A</p></div>`, ' data-widget-conf-grid-type="50-50"');
  const { page, text, read } = await openTextIn(app, `${columns(button)}<p>B</p>`);
  await text.getByText('Go').click();
  await page.keyboard.press('Control+x');
  // The emptied column has to remain, or the grid of two halves would lose its first half.
  await expect.poll(read).toBe(`${columns('')}<p>B</p>`);
  await text.getByText('B', { exact: true }).click();
  await page.keyboard.press('Control+v');
  // The widget comes below the paragraph with the caret and doesn't split it.
  await expect.poll(read).toContain(`<p>B</p>${button}`);

  await text.getByText('A', { exact: true }).click();
  await page.getByRole('button', { name: 'Horizontal line' }).click();
  await page.keyboard.type('x');
  // Both the line and the paragraph for further writing belong inside the second column, not below
  // the section.
  expect(await read()).toContain('<div><p>A</p><hr><p>x</p></div>');
});

test.each(['x', 'Enter', 'Control+v'])(
  '%s asks before it takes the place of a marked widget',
  async (key) => {
    const stored = `<p>A</p>${button}<p>B</p>`;
    const { page, text, read } = await openTextIn(app, stored);
    await text.getByText('B', { exact: true }).click();
    // "B" is copied before everything is marked, so Control+v has words to paste that differ from
    // the marked text. The last key then meets a marking that includes the widget.
    for (const pressed of ['Home', 'Shift+End', 'Control+c', 'Control+a', key])
      await page.keyboard.press(pressed);
    await page.getByRole('button', { name: 'Keep it' }).click();
    expect(await read()).toBe(stored);
  },
);

test('who takes back what stood between two widgets can write there again', async () => {
  const { page, text, read } = await openTextIn(app, button + widget('StaticContent', '<p>Below</p>'));
  await text.getByText('Below').click();
  // Nothing stands between the two widgets yet; the arrow leads into the gap, where typing makes a
  // paragraph.
  await page.keyboard.press('ArrowUp');
  await page.keyboard.type('Wrong');
  // One undo must take back the whole word, as leftover letters would stand before "Right" and
  // break the pattern.
  await page.keyboard.press('Control+z');
  await page.keyboard.type('Right');
  expect(await read()).toMatch(/Go<\/div><p>Right<\/p><div/);
});

test('a horizontal line comes behind a marked widget, not in its place', async () => {
  const stored = `<p>A</p>${button}<p>B</p>`;
  const { page, text, read } = await openTextIn(app, stored);
  await text.getByText('A', { exact: true }).click();
  // The marking spans the text and the widget, yet the line is added after all of it and the x
  // goes below the line.
  await page.keyboard.press('Control+a');
  await page.getByRole('button', { name: 'Horizontal line' }).click();
  await page.keyboard.type('x');
  expect(await read()).toBe(`${stored}<hr><p>x</p>`);
});

test('no tools lie over the text below a table, and a click on its edge changes nothing', async () => {
  const stored = `${table('A', 'B')}<p>C</p>`;
  const phone = await openTextIn(app, stored, 'static_page', { size: 'phone' });
  const tool = phone.page.getByRole('button', { name: 'Insert row after' });
  // The upper edge of the text shifts if tools above it take up room, so it is compared before the
  // table is entered and after it is left.
  const top = async () => (await phone.text.locator('body').boundingBox())?.y;
  const before = await top();
  await phone.text.getByText('A').tap();
  await phone.text.getByText('C').tap();
  expect(await top()).toBe(before);
  expect(await phone.read()).toBe(stored);
  await phone.text.getByText('A').tap();
  // Adding a row first shows that the tools can be reached by touch; deleting the table must then
  // remove them along with it.
  await tool.tap();
  await phone.page.getByRole('button', { name: 'Delete table' }).tap();
  expect(await phone.read()).toBe('<p>C</p>');
  expect(await tool.isVisible()).toBe(false);

  const { page, text, read } = await openTextIn(app, stored);
  const cell = await text.getByText('A').boundingBox();
  if (!cell) throw new Error('The table doesn’t show');
  // With a cell at x = 100 and 200 wide, the edge is at 300: the mouse comes from 280, and the
  // later drag ends at 240.
  const [edge, middle] = [cell.x + cell.width, cell.y + cell.height / 2];
  await page.mouse.move(edge - 20, middle);
  // Moving in steps sends several mouse events on the way, as a hand would, instead of one jump.
  await page.mouse.move(edge, middle, { steps: 5 });
  await text.locator('.ephox-snooker-resizer-bar').first().waitFor({ state: 'attached' });
  await page.mouse.down();
  await page.mouse.up();
  // Pressing and releasing without a move must not write widths into the table.
  expect(await read()).toBe(stored);
  await page.mouse.down();
  await page.mouse.move(edge - 60, middle, { steps: 5 });
  await page.mouse.up();
  // The counterpart: a real drag from the same spot does store a width, which shows that the click
  // before it had met the edge.
  await expect.poll(read).toContain('width');
});
