/*
 * Runs the loaders of the provided tables and checks that no code calls i18n.get while it is
 * evaluated.
 */
import { expect, test, vi } from 'vitest';
import { type ModuleLoaders, zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';

test('no page asks for a text while its code loads, for texts may come later', async () => {
  const tables: ModuleLoaders[] = [];
  // Has to come before the import of ./index, which hands over its tables as it runs.
  vi.spyOn(zarn, 'provide').mockImplementation((table) => void tables.push(table));
  const get = vi.spyOn(i18n, 'get');
  await import('./index');
  // The editor brings texts of its own.
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json({}));
  await Promise.all(tables.flatMap(Object.values).map((load) => load()));
  expect(get.mock.calls).toEqual([]);
}, 120_000);
