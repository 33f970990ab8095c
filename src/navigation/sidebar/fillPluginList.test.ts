/*
 * Fills a detached list with small menus and checks what it shows: channels that arrive after an
 * empty cached list, and the title of a nameless first page.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { MenuNode } from '../../core/records/menu';
import type { Channel } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { fillPluginList } from './fillPluginList';

const list = document.createElement('div');
const channel = (total: number) => ({ id: 'c1', articles: { total, data: [] } }) as unknown as Channel;

beforeEach(() => {
  // Takes back the spies, so that the answers faked in one test don't reach the next.
  vi.restoreAllMocks();
  vel.isPublic = true;
});

test('channels that had no posts show as soon as they have some', async () => {
  const news: MenuNode = { id: 'news', nodeType: 'folder', restrictedPluginID: 'news' };
  const load = new PendingCall<{ data: Channel[] }>();
  vi.spyOn(api, 'getMenuItemNewsfeed').mockReturnValue(load as never);
  // The cached channel has a total of 0 and is filtered out, so the list starts without links
  // until the answer brings the same channel with 3 posts.
  cacheMgr.saveChannelList('news', [channel(0)]);
  fillPluginList(list, [news], () => {});
  load.resolve({ data: [channel(3)] });
  await vi.waitFor(() => expect(list.querySelectorAll('.channel-list a')).toHaveLength(1));
});

test("visitors' first page bears the app's name when it has none, also beside a subtitle", () => {
  // The subtitle is found by the id of the entry, 'start'.
  vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue({ start: 'For everybody' });
  fillPluginList(list, [{ id: 'start', nodeType: 'folder' }], () => {});
  // The entry has no title of its own, so the key of the app's name must come directly before the
  // subtitle.
  expect(list.firstElementChild?.textContent).toMatch(/app\.titleFor everybody$/);
});
