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

test('words stand where they are written, and look as their author wants them to', async () => {
  const { page, text, read } = await openTextIn(app, '');
  const marking = 'Shift+ArrowRight Shift+ArrowRight Shift+ArrowRight';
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
  ]) {
    await page.evaluate((content) => window.editedField.refreshContents({ en_US: content }), stored);
    await text.locator('body').focus();
    for (const key of keys.split(' ')) await page.keyboard.press(key);
    await page.keyboard.type('x');
    expect(await read()).toBe(result);
  }
});

test('a list with one entry stays a list when the quote around it ends', async () => {
  const { page, text, read } = await openTextIn(
    app,
    '<blockquote><ul><li>a</li></ul><ol><li>b</li></ol></blockquote>',
  );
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
  for (const key of ['End', 'Delete']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'Keep it' }).click();
  expect(await read()).toBe(file + gallery);
});
