/*
 * Leads one store through a failure, a success, a repeated call and a change of the menu, and
 * notes the titles it holds at each event.
 */
import { expect, test, vi } from 'vitest';
import type { MenuNode } from '../../core/records/menu';
import { fakeServer } from '../../core/requests/fakeServer';
import { menuStore } from '../menu/menuStore';
import { QuicklinksStore } from './QuicklinksStore';

const answer = (...titles: string[]) => ({
  data: titles.map(
    (title): MenuNode => ({ id: title, nodeType: 'folder', config: { localization: { en_US: { title } } } }),
  ),
});

test('quick links follow the menu, the newest answer counts, and after a failure the next call asks again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The server reads this variable with each request, so assigning to it changes the next answer.
  let reply = { status: 500, body: answer() };
  const server = fakeServer(() => reply);
  const store = new QuicklinksStore();
  const heard: string[] = [];
  store.on('quicklinksChanged', () => {
    heard.push((store.getQuicklinks() ?? []).map(({ title }) => title).join());
  });

  expect(await store.fetchQuicklinks()).toEqual([]);
  reply = { status: 200, body: answer('Chat') };
  await store.fetchQuicklinks();
  await store.fetchQuicklinks();
  // Three calls led to two requests: the failed one and its successor, whose promise the third
  // call reused. The failure emitted nothing.
  expect([heard, server.requests.length]).toEqual([['Chat'], 2]);

  reply = { status: 200, body: answer('Chat', 'Canteen') };
  // Nobody gets the promise of this forced load, hence the waiting below.
  menuStore.emit('menuChanged');
  await vi.waitFor(() => expect(heard).toEqual(['Chat', 'Chat,Canteen']));
});
