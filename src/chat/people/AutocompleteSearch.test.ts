/*
 * Checks which requests the search field sends, and what clearing and cancelling leave behind,
 * against a fake server that finds nobody. Server and flag are set anew before each test, so
 * `asked` lists only the paths of the running one, in order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { fakeServer } from '../../core/requests/fakeServer';
import { AutocompleteSearch } from './AutocompleteSearch';

let server: ReturnType<typeof fakeServer>;
const hasFlag = vi.spyOn(featureFlags, 'has');
beforeEach(() => {
  hasFlag.mockReturnValue(false);
  server = fakeServer(() => ({ body: { data: [], total: 0 } }));
});

const open = (options = {}) => {
  const box = new AutocompleteSearch({ installationID: 'chat', activeByDefault: true, ...options });
  document.body.replaceChildren(box.getWidget());
  return box;
};
const asked = () => server.requests.map(({ path }) => path);

test('only those are offered who can use the chat, where the server tells them apart', async () => {
  open();
  // With the flag off the type map is empty, so this field knows no such type and sends nothing.
  // The one request expected below belongs to the first field.
  open({ types: ['groups_with_chat_access'] });
  await vi.waitFor(() => expect(asked()).toEqual(['/api/users?enabled=true&limit=10&offset=0']));
  hasFlag.mockImplementation((flag) => flag === 'preview_chat_accessors_handling');
  open();
  const path = '/api/installations/chat/chat-accessors/users?limit=25&offset=0';
  // `slice(1)` skips the request from before. The limit of 25 is the one that `queryOpts` sets for
  // users with access.
  await vi.waitFor(() => expect(asked().slice(1)).toEqual([path]));
});

test('Escape clears the field and keeps it, cancelling hides it; a hidden field searches for nothing', async () => {
  const [clearFn, cancelFn] = [vi.fn(), vi.fn()];
  const box = open({ term: 'ann', clearFn, cancelFn });
  expect(box.content.classList).toContain('with-user-input');
  box.input.focus();
  box.input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  expect([box.input.value, document.activeElement === box.input]).toEqual(['', true]);
  expect(box.content.classList).not.toContain('with-user-input');
  box.search('bert');
  box.cancel();
  // The second call meets a field that is already hidden and must not report again.
  box.cancel();
  expect([clearFn.mock.calls.length, cancelFn.mock.calls.length]).toEqual([1, 1]);
  expect([box.term, box.getWidget().classList.contains('visible')]).toEqual(['', false]);
  expect(box.autocomplete.getSearchTerm()).toBe('');
});
