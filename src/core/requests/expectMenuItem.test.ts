/*
 * Checks that getMenuItem and the method of that name on menuApi reject with the same
 * NotFoundException record when a successful answer holds no menu item.
 */
import { expect, test } from 'vitest';
import { getMenuItem } from '../api/menu';
import { menuApi } from './clients/MenuApi';
import { fakeServer } from './fakeServer';

test.each(['', 'null', '{}', '{"data":[]}', '{"id":null}'])(
  'an answer without a menu item, "%s", means that there is none',
  async (body) => {
    fakeServer(() => ({ body }));
    const missing = { type: 'NotFoundException' };
    await expect(getMenuItem('lunch')).rejects.toEqual(missing);
    await expect(menuApi.getMenuItem('lunch')).rejects.toEqual(missing);
  },
);
