import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { groupID } from '../backend/data/groups';
import type { ModuleName } from '../src/core/registry/modules';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const restricted = { widgetTitle: 'Plan', groupVisibility: `${groupID('kassel')},${groupID('choir')}` };
const panels = ['R&amp;D &lt;alt&gt;', '<b>Two</b>', 'Three'].map((title) => ({ title, content: 'x' }));

/** Opens the dialog of a widget twice, as a double click does; what it stores is added to `codes`. */
async function openDialog(page: Page, type: string, values?: object) {
  await page.evaluate(
    async ([name, stored]) => {
      const codes: string[] = [];
      const renderDialog = await window.zarn.load('renderDialog');
      const request = { values: stored, onCode: (code: string) => void codes.push(code) };
      renderDialog(name, request);
      renderDialog(name, request);
      Object.assign(window, { codes });
    },
    [`corvane.content.widgets.${type}` as ModuleName, values] as const,
  );
  await page.getByRole('button', { name: 'OK', exact: true }).waitFor();
}

const confirm = (page: Page) => page.getByRole('button', { name: 'OK', exact: true }).click();
const readCodes = (page: Page) => page.evaluate(() => (window as unknown as { codes: string[] }).codes);
const isOpen = (page: Page) => page.getByRole('heading', { name: 'widget' }).isVisible();

test.each([
  ['their names can’t be had', 'maria', 'none', true],
  ['the author doesn’t know them', 'stefan', undefined, false],
] as const)('a widget keeps its groups when %s', async (_, login, answer, isAsked) => {
  const page = await app.open('/', { as: login });
  if (answer) app.switches.set({ call: `GET /api/groups/${groupID('choir')}`, answer });
  await openDialog(page, 'Button', { ...restricted, label: 'Go', href: 'tel:112' });
  expect(await page.getByText('For selected groups').count()).toBe(isAsked ? 1 : 0);
  if (isAsked) await page.getByText('Not Available').waitFor();
  await page.getByLabel('Title:').fill('New plan');
  await page.getByRole('button', { name: 'OK', exact: true }).dblclick();
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  const [code] = await readCodes(page);
  expect(code).toContain('data-widget-title="New plan"');
  expect(code).toContain(`-groups="${restricted.groupVisibility}"`);
});

test('a dialog that can’t be had says so, and opens at the next try', async () => {
  const page = await app.open('/', { as: 'maria' });
  const texts = '**/editor/js/resources/*.json';
  await page.route(texts, (route) => route.abort());
  const opening = openDialog(page, 'Button');
  await page.locator('.growl').first().waitFor();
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
  await page.getByRole('option', { name: 'Works council' }).waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(() => page.getByRole('option').count()).toBe(0);

  const removeGroup = page.getByRole('button', { name: /^Remove group/ });
  await removeGroup.first().press('Enter');
  await removeGroup.press('Enter');
  await expect.poll(() => page.locator(':focus').getAttribute('role')).toBe('combobox');

  await handle.press('Space');
  await page.locator('[data-lifted="true"]').waitFor();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Escape');
  await expect.poll(() => page.locator('[data-lifted="true"]').count()).toBe(0);
  expect(await page.getByLabel('Panel title').first().inputValue()).toBe('R&D <alt>');
  expect(await isOpen(page)).toBe(true);

  await page.getByLabel('Panel title').first().fill('R&D');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Keep editing' }).click();
  expect(await page.getByLabel('Panel title').first().inputValue()).toBe('R&D');
  expect(await readCodes(page)).toEqual([]);
});

test('an accordion is written, sorted and saved by keyboard alone', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'Accordion', { panels });
  const press = async (...keys: string[]) => {
    for (const key of keys) {
      await page.keyboard.press(key);
      await page.waitForTimeout(100);
    }
  };
  await page.getByRole('button', { name: 'Add panel' }).focus();
  await press('Enter');
  await page.keyboard.type('New & <i>');
  // From the title back to the handle of its row.
  await press('Shift+Tab', 'Space', 'ArrowUp', 'ArrowUp', 'Space');
  await page.getByRole('button', { name: 'Remove entry 4' }).focus();
  await press('Enter', 'Tab', 'Tab', 'Tab', 'Enter');
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  const titles = [...(await readCodes(page))[0].matchAll(/data-title="">(.*?)<\/div>/g)].map(
    ([, title]) => title,
  );
  expect(titles).toEqual(['R&amp;D &lt;alt&gt;', 'New &amp; &lt;i&gt;', '<b>Two</b>']);
});

test('"OK" goes to the first error, and a file that misses its place changes nothing', async () => {
  const page = await app.open('/', { as: 'maria' });
  await openDialog(page, 'Button');
  await page.getByText('For selected groups').click();
  await confirm(page);
  await page.getByText('You have to select at least one group').waitFor();
  const focused = page.locator(':focus');
  expect(await focused.getAttribute('role')).toBe('combobox');
  await page.getByText('For all users').click();
  await confirm(page);
  await expect.poll(() => focused.getAttribute('placeholder')).toBe('New button');
  await page.keyboard.type('R&D <b>now</b> <alt>');
  await confirm(page);
  await expect.poll(() => focused.getAttribute('aria-label')).toBe('Target');
  await page.keyboard.type('javascript:alert(1)');
  await confirm(page);
  await page.getByText('This address can’t be used').waitFor();
  await focused.fill('kesmo.example');

  const isKept = await page.getByRole('heading', { name: 'Button widget' }).evaluate((heading) => {
    const dataTransfer = new DataTransfer();
    dataTransfer.items.add(new File(['x'], 'plan.pdf'));
    return !heading.dispatchEvent(new DragEvent('drop', { bubbles: true, cancelable: true, dataTransfer }));
  });
  expect(isKept).toBe(true);
  await confirm(page);
  await expect.poll(() => readCodes(page)).toHaveLength(1);
  const [code] = await readCodes(page);
  expect(code).toContain('>R&amp;D <b>now</b> &lt;alt&gt;</div>');
  expect(code).toContain('href="https://kesmo.example"');
});
