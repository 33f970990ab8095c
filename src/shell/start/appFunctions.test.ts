/*
 * Checks which address counts as home for visitors and users, and what happens when a public area
 * loses its menu. The answers of the session and the environment are spied on for each case, while
 * vel is the real shared object and is set directly.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getHomeLink } from './appFunctions';
import { checkPublicArea } from './checkPublicArea';

afterEach(() => vi.restoreAllMocks());

const visitor = null;
const ada = { id: 'ada' };
const folder: MenuNode = { id: '5', nodeType: 'folder' };

// Each row holds the expected link, the user, the first menu entry and the options. The first one
// shows that a visitor outside a public area gets '/' even though a folder exists.
test.each<[string, typeof ada | null, MenuNode?, { isPublic?: boolean; disableProfile?: boolean }?]>([
  ['/', visitor, folder],
  ['/content/menu/5', ada, folder],
  ['/content/news/5', ada, { ...folder, restrictedPluginID: 'news' }],
  ['/content/page/6', ada, { id: '6', installation: { id: '7', pluginID: 'page' } }],
  ['/about', visitor, undefined, { isPublic: true }],
  ['/about', ada, undefined, { disableProfile: true }],
  ['/profile/ada', ada],
])(
  'home is %s for %o with the first menu entry %o',
  (link, user, home, { isPublic, disableProfile } = {}) => {
    // Rows without options write undefined here, which also wipes what an earlier row has set.
    vel.isPublic = isPublic;
    vi.spyOn(authMgr, 'getUser').mockReturnValue(user as ReturnType<typeof authMgr.getUser>);
    vi.spyOn(authMgr, 'getUserId').mockReturnValue(user?.id);
    vi.spyOn(authMgr, 'getHomeMenuItem').mockReturnValue(home);
    vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue(disableProfile as never);
    expect(getHomeLink()).toBe(link);
  },
);

test('a public area whose menu is gone is left', () => {
  vel.isPublic = true;
  vel.mobile = false;
  const disable = vi.spyOn(appEnvironment, 'disablePublicArea');
  // A menu with one entry keeps the area open, so disablePublicArea is first called by the empty
  // answer below.
  expect(checkPublicArea({ token: { menuNodes: { data: [folder] } } })).toBe(true);
  expect(checkPublicArea({})).toBe(false);
  expect(disable).toHaveBeenCalledOnce();
  // The property is deleted, not set to false.
  expect(vel).not.toHaveProperty('isPublic');
});
