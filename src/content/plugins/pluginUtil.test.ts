/*
 * Pins down which permissions a plugin's frame gets, and which links a plugin may open, where and
 * in what order of steps. The cases depend on vel.native, which the tests set on the shared object
 * itself.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Plugin } from '../../core/records/installation';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { pluginUtil } from './pluginUtil';

afterEach(() => {
  // Restoring mocks doesn't undo a plain assignment, so the platform is reset by hand.
  vel.native = false;
  vi.restoreAllMocks();
});

// Downloads depend on the plugin and popups on the platform: "shifts" on iOS gets downloads but no
// popups, "embed" outside the app the reverse.
test.each([
  ['an unknown plugin', undefined, false, []],
  [
    'a tool on iOS',
    { id: 'shifts', sandboxed: true },
    'ios',
    ['same-origin', 'scripts', 'forms', 'downloads'],
  ],
  ['a website', { id: 'embed', sandboxed: true }, false, ['same-origin', 'scripts', 'forms', 'popups']],
] as const)('%s may do only that in its frame', (_, plugin, native, permissions) => {
  vel.native = native;
  vi.spyOn(authMgr, 'getPlugin').mockReturnValue(plugin as Plugin | undefined);
  const expected = permissions.map((permission) => `allow-${permission}`);
  expect(pluginUtil.getSandboxParams(plugin?.id ?? 'shifts')).toEqual(expected);
});

test('a frame gets only the permissions that the browser knows', () => {
  const added: string[] = [];
  // This sandbox has no supports method, so the decision falls to the list of known permissions,
  // which lacks allow-downloads.
  const frame = { sandbox: { add: (permission: string) => added.push(permission) } };
  pluginUtil.setSandboxParams(['allow-forms', 'allow-downloads'], frame as unknown as HTMLIFrameElement);
  expect(added).toEqual(['allow-forms']);
});

test.each([
  ['https://a.example/?q="b"', 'https://a.example/?q="b"'],
  ['www.example.com/plan', 'https://www.example.com/plan'],
])('a plugin opens %s outside the client', async (asked, opened) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  await pluginUtil.openLink(asked);
  expect(open).toHaveBeenCalledWith(opened, '_blank', 'noopener');
});

// The first two have "@" or ":" before any slash, "?" or "#", which rules them out as website
// names.
test.each(['a@example.com', 'javascript:alert(1)', 'see example.com'])(
  'a plugin can not open %s',
  async (text) => {
    await expect(pluginUtil.openLink(text)).rejects.toThrow('No valid url.');
  },
);

test('a plugin in a native tab goes on there, and leaves it for a page of the client', async () => {
  // On iOS the in-app browser is the default, so the given tab is sent to the address by script.
  // The quote in the address must arrive escaped, or it would end the string in that script.
  vel.native = 'ios';
  const run = vi.fn();
  const tab = { executeJS: run } as unknown as BridgeTab;
  await pluginUtil.openLink('https://a.example/"', { nativeTab: tab });
  expect(run).toHaveBeenCalledWith('window.location.href = "https://a.example/\\""');

  // Both spies write into one list, which proves the order: tabs are hidden before the client
  // navigates.
  const steps: string[] = [];
  vi.spyOn(navigationMgr, 'hideAllTabs').mockImplementation(() => void steps.push('close'));
  vi.spyOn(navigationMgr, 'goTo').mockImplementation((path) => void steps.push(path));
  await pluginUtil.openLink('/profile/7', { nativeTab: tab });
  expect(steps).toEqual(['close', '/profile/7']);
});
