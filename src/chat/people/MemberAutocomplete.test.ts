/*
 * Checks how MemberAutocomplete loads, pages, retries and selects, and how titles are put
 * together. A fake server cuts pages out of fixed lists, and each test steers it through `groups`
 * and `failing`, which are set back beforehand together with the field and the server. Tests build
 * the autocomplete with `search`, wait until it has settled, and then look at the ids last handed
 * to `onRefresh`, the recorded requests or the elements.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../core/requests/fakeServer';
import { MemberAutocomplete } from './MemberAutocomplete';
import type { MemberAutocompleteOptions } from './MemberAutocompleteOptions';
import { getGroupTitle, getUserTitle } from './memberTypes';

const people = Array.from({ length: 25 }, (_, index) => ({
  id: `u${index}`,
  firstName: `Ann${index}`,
  enabled: true,
}));
const rnd = { id: 'g1', name: 'R&D', lastName: 'R&D', users: { total: 12 } };
let groups = [rnd];
/**
 * A piece of a URL; requests that contain it are answered with status 500.
 */
let failing = '';
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  groups = [rnd];
  failing = '';
  document.body.innerHTML = '<div><input></div>';
  server = fakeServer(({ url }) => {
    const { pathname, searchParams } = new URL(url);
    // The first check matters because every string includes the empty one, so without it all
    // requests would fail.
    if (failing && String(url).includes(failing)) return { status: 500, body: { type: 'Oops' } };
    // A parameter that is absent becomes 0, so a request without a limit would get an empty page.
    const [offset, limit] = ['offset', 'limit'].map((name) => Number(searchParams.get(name)));
    const all = pathname.includes('groups') ? groups : pathname.includes('users') ? people : [{ name: 'x' }];
    return { body: { data: all.slice(offset, offset + limit), total: all.length, offset, limit } };
  });
});

const field = () => document.querySelector('input') as HTMLInputElement;
function search(options: MemberAutocompleteOptions) {
  const onRefresh = vi.fn();
  // The options come last so that a test can turn `renderResults` on again.
  const found = new MemberAutocomplete(field(), { renderResults: false, onRefresh, ...options });
  const settled = () => vi.waitFor(() => expect(found.isLoading()).toBe(false));
  // Holds only what the latest refresh passed on, not everything loaded so far.
  const last = () => onRefresh.mock.lastCall?.[0].map(({ id }: { id: string }) => id);
  return { found, settled, last };
}
/**
 * Setting the value from a script fires no input event, so it is sent by hand.
 */
const type = (text: string) => {
  field().value = text;
  field().dispatchEvent(new Event('input'));
};

test('the last kind goes on page by page, and a page that failed comes again', async () => {
  const { found, settled, last } = search({ types: ['groups', 'users'] });
  await settled();
  expect(last()).toEqual(['g1', ...people.slice(0, 10).map(({ id }) => id)]);
  // Hits just the second page of users, since the first ten were loaded from offset 0.
  failing = 'offset=10';
  await found.getNextItems(true);
  expect([last(), found.hasFailed()]).toEqual([[], true]);
  failing = '';
  found.statusEl.querySelector('button')?.click();
  await settled();
  expect([last()?.[0], found.hasFailed(), found.statusEl.textContent]).toEqual(['u10', false, '']);
  await found.getNextItems(true);
  // Of 25 people, offset 20 leaves five.
  expect(last()).toHaveLength(5);
  expect([found.hasMore(), found.isEndlessScrollingSupported()]).toEqual([false, false]);
});

test('where other kinds have more as well, the list says so and ends', async () => {
  groups = people.map(({ id }) => ({ ...rnd, id }));
  const { found, settled } = search({ types: ['groups', 'users'] });
  await settled();
  expect(found.isEndlessScrollingSupported()).toBe(false);
  await found.getNextItems(true);
  // One request for each kind; asking for the next items sent no third.
  expect(server.requests).toHaveLength(2);
  expect(found.statusEl.textContent).toContain('autocomplete.has-more');
});

test('only another term asks again, and late answers to an earlier one are dropped', async () => {
  const { settled, last } = search({ types: ['users'] });
  await settled();
  // The first two entries come down to the same term, "ann", once trimmed and in lower case, so
  // three entries lead to two further requests.
  type('Ann');
  type(' ann ');
  type('ann1');
  await settled();
  expect(server.requests.map(({ path }) => new URLSearchParams(path).get('query'))).toEqual([
    null,
    'ann',
    'ann1',
  ]);
  expect(last()).toHaveLength(10);
});

test('a name completes the field without what stands behind it', async () => {
  const { settled } = search({ types: ['groups'] });
  await settled();
  field().dispatchEvent(new KeyboardEvent('keydown', { key: 'End' }));
  expect(field().value).toBe('R&D');
});

test('invitations that the server does not know are asked for once', async () => {
  failing = 'pending';
  const { found, settled } = search({ types: ['users', 'users_inactive'] });
  await settled();
  await found.reloadData();
  expect(found.hasFailed()).toBe(false);
  // Two requests at first, then one on reloading, as the kind that failed is left out.
  expect(server.requests).toHaveLength(3);
});

test('who is chosen can be taken back, and the field hides when nobody else can be', async () => {
  const onSelectionChanged = vi.fn();
  const { found, settled } = search({
    types: ['users'],
    selected: { users: [people[0]] },
    selectLimit: 1,
    renderResults: true,
    onSelectionChanged,
  });
  await settled();
  expect(field().parentElement?.className).toContain('hidden');
  document.body.append(found.selectedItemsEl);
  found.selectedItemsEl.querySelector('button')?.click();
  expect(document.activeElement).toBe(field());
  await settled();
  document.querySelector<HTMLElement>('.autocomplete-list [data-item-id="u1"]')?.click();
  // The change is measured against the initial selection: u0 was there at the start and u1 has
  // taken its place.
  expect(onSelectionChanged).toHaveBeenLastCalledWith({ added: ['u1'], removed: ['u0'] });
  expect(found.selectedItemsEl.querySelector('.single-result')?.textContent).toContain('Ann1');
});

test('titles tell what is special about an account or a group', () => {
  // Without `enabled`, the account counts as inactive unless it is pending.
  const invited = { id: 'x', firstName: 'Ann', pending: true };
  expect([invited, { ...invited, pending: false }, people[3]].map(getUserTitle)).toEqual([
    'Annplugin.add.add-user.pending',
    'Annplugin.add.add-user.inactive',
    'Ann3',
  ]);
  expect(getGroupTitle({ ...rnd, type: 'conditional' })).toBe(
    'R&D (users.groups.type.conditional)plugin.add.add-user.groupcount',
  );
});
