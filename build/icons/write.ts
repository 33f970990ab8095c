/** Writes the icon font and its table of names: `npx tsx build/icons/write.ts`, after a change of the pictures. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { fontFiles, iconGlyphSource } from './font';

const folder = new URL('../../src/toolkit/icons/', import.meta.url);
mkdirSync(new URL('font/', folder), { recursive: true });
for (const [ending, content] of Object.entries(await fontFiles())) {
  writeFileSync(new URL(`font/corvane-icons.${ending}`, folder), content);
}
writeFileSync(new URL('IconGlyph.ts', folder), iconGlyphSource());
