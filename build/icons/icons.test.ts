import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { iconGlyphSource, svgFont } from './font';

const committed = (file: string) => readFileSync(`src/toolkit/icons/${file}`, 'utf8');

test('the committed icon font and its names are made from the table of pictures', () => {
  expect(committed('font/corvane-icons.svg') === svgFont(), 'run "npx tsx build/icons/write.ts"').toBe(true);
  expect(committed('IconGlyph.ts')).toBe(iconGlyphSource());
});
