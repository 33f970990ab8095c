/*
 * Checks when the menu store takes over new data, from its own requests and from the session's
 * event. Small nodes stand in for the server's answers, and titles show which version the store
 * holds.
 */
import { expect, test, vi } from 'vitest';
import type { MenuNode } from '../../core/records/menu';
import { fakeServer } from '../../core/requests/fakeServer';
import { sessionEvents } from '../../core/session/sessionEvents';
import { MenuStore } from './menuStore';

/**
 * What is passed in "more" comes last and so replaces the defaults.
 */
const node = (id: string, title: string, more: Partial<MenuNode> = {}): MenuNode => ({
  id,
  nodeType: 'folder',
  config: { localization: { en_US: { title } } },
  ...more,
});
/**
 * The total matters as well as the data, since MenuItem derives hasChildren from it.
 */
const withChildren = (...data: MenuNode[]) => ({ children: { data, total: data.length } });

test('the top level is taken over with each new etag, and folders are then loaded anew', async () => {
  let root = node('root', '', { etag: 'a', ...withChildren(node('f', 'Folder', withChildren())) });
  // Reads root at each request, so assigning it anew below changes the next answer.
  fakeServer(({ url }) => ({
    body: String(url).endsWith('/f') ? node('f', 'Folder', withChildren(node('x', 'Inside'))) : root,
  }));
  const store = new MenuStore();
  const onChange = vi.fn();
  store.on('menuChanged', onChange);
  const titles = () => store.getRootMenuItems()?.map(({ title }) => title);

  expect(titles()).toBeUndefined();
  await store.fetchRootMenuItems();
  await store.fetchSubMenuItems('f');
  expect([titles(), store.getSubMenuItems('f')?.[0].title, onChange.mock.calls.length]).toEqual([
    ['Folder'],
    'Inside',
    1,
  ]);

  // The children change but the etag stays "a", so the store keeps the old title.
  root = { ...root, ...withChildren(node('g', 'Renamed')) };
  await store.fetchRootMenuItems();
  expect(titles()).toEqual(['Folder']);
  root = { ...root, etag: 'b' };
  await store.fetchRootMenuItems();
  // The new etag also drops what was loaded for folder "f", and listeners hear of a change for the
  // second time.
  expect([titles(), store.getSubMenuItems('f'), onChange.mock.calls.length]).toEqual([
    ['Renamed'],
    undefined,
    2,
  ]);
});

test('callers share a load that is under way; after a failure the next one tries again', async () => {
  // Read at each request, so the later load succeeds with the same server.
  let status = 500;
  const server = fakeServer(() => ({ status, body: node('f', 'Folder', withChildren(node('x', 'Inside'))) }));
  const store = new MenuStore();
  // Both calls start before either is awaited, which is what lets them share one request.
  const loads = [store.fetchSubMenuItems('f'), store.fetchSubMenuItems('f')];
  expect((await Promise.allSettled(loads)).map((load) => load.status)).toEqual(['rejected', 'rejected']);
  expect(server.requests).toHaveLength(1);
  status = 200;
  expect(await store.fetchSubMenuItems('f')).toHaveLength(1);
});

test('the store follows the menu that the session loads, and fills even without an etag', () => {
  const store = new MenuStore();
  const titles = () => store.getRootMenuItems()?.map(({ title }) => title);
  const load = (title: string, etag?: string) =>
    sessionEvents.emit('menuRefreshed', node('root', '', { etag, ...withChildren(node('f', title)) }));
  load('First');
  expect(titles()).toEqual(['First']);
  // Without an etag a menu fills an empty store, but doesn't replace what is there.
  load('Second');
  expect(titles()).toEqual(['First']);
  load('Third', 'a');
  expect(titles()).toEqual(['Third']);
});
