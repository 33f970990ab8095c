/*
 * Collects from the sheets below src the folders in which each class is styled alone, and fails
 * with the names of those found in more than one.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { expect, test } from 'vitest';

const sheets = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
  file.endsWith('.css'),
);

test('two folders never style the same class, for all sheets apply to the whole client', () => {
  const folders = new Map<string, Set<string>>();
  for (const file of sheets) {
    // A rule for the class alone begins its line.
    for (const [, name] of readFileSync(`src/${file}`, 'utf8').matchAll(/^\.([\w-]+)(?=,$| \{$)/gm)) {
      folders.set(name, (folders.get(name) ?? new Set()).add(dirname(file)));
    }
  }
  // Without a match the map would be empty and the next check would pass.
  expect(folders.size).toBeGreaterThan(100);
  expect([...folders].filter(([, { size }]) => size > 1).map(([name]) => name)).toEqual([]);
});
