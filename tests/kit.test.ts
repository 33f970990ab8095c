/*
 * Opens the kit at phone and at desktop size, runs axe inside the page and expects no violation of
 * the listed WCAG levels.
 */
import axe, { type AxeResults } from 'axe-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openKit } from './harness/openKit';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

const levelAA = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

test.each(['phone', 'desktop'] as const)(
  'everybody can use what pages are made of, on a %s',
  async (size) => {
    const page = await openKit(app, { size });
    const check = `axe.run({ runOnly: ${JSON.stringify(levelAA)} })`;
    const { violations, passes } = await page.evaluate<AxeResults>(`${axe.source}; ${check}`);
    // A run that had nothing to check would report no violations either; a passed contrast rule
    // shows that axe found something to measure.
    expect(passes.map(({ id }) => id)).toContain('color-contrast');
    expect(
      violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`)),
    ).toEqual([]);
  },
);
