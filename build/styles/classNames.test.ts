import { dirname } from 'node:path';
import { expect, test } from 'vitest';

const sheets = import.meta.glob<string>('/src/**/*.css', { query: '?raw', import: 'default', eager: true });

test('two folders never style the same class, for all sheets apply to the whole client', () => {
  const folders = new Map<string, Set<string>>();
  for (const [file, sheet] of Object.entries(sheets)) {
    // A rule for the class alone begins its line.
    for (const [, name] of sheet.matchAll(/^\.([\w-]+)(?=,$| \{$)/gm)) {
      folders.set(name, (folders.get(name) ?? new Set()).add(dirname(file)));
    }
  }
  expect([...folders].filter(([, { size }]) => size > 1).map(([name]) => name)).toEqual([]);
  expect(folders.size).toBeGreaterThan(100);
});
