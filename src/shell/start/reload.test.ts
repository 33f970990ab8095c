import { afterEach, expect, test, vi } from 'vitest';
import { startAddress } from '../../core/environment/startAddress';
import { reload } from './reload';

afterEach(() => {
  Object.assign(startAddress, { embedMode: false, openSSOFlowInTeamsPopup: false });
  window.history.replaceState(null, '', '/');
});

test.each([
  [{}, ''],
  [{ embedMode: 'sharepoint' }, '?embedMode=sharepoint'],
  [{ openSSOFlowInTeamsPopup: true }, '?openSSOFlowInTeamsPopup=true'],
])('a client that starts again with %j finds it in its address', (surroundings, search) => {
  vi.spyOn(console, 'error').mockReturnValue();
  Object.assign(startAddress, surroundings);
  window.history.replaceState(null, '', '/bookmarks');
  reload();
  expect(window.location.pathname + window.location.search).toBe(`/bookmarks${search}`);
});
