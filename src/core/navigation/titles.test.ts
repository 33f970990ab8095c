/*
 * Checks how titles are composed from page, area, unread count and branch, with texts, count and
 * branch stubbed through spies. The area is real shared state on `vel`, so a test sets it before
 * it asks for a title.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { unreadCountService } from '../links/UnreadCountService';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { i18n } from '../texts/i18n';
import { getPageTitles, getTitle } from './titles';

// The table below leaves `vel.component` at its last area, so it is reset here. Keys outside
// `texts` give undefined.
beforeEach(() => {
  const texts: Record<string, string> = { 'app.title': 'Kesmo One', 'admin.prefix': 'Admin' };
  vi.spyOn(i18n, 'get').mockImplementation((key) => texts[key]);
  vel.component = 'client';
});

// 'News ' also proves the trimming, and 'Kesmo One' that a title equal to the app's isn't
// repeated.
test.each([
  ['client', undefined, 'News ', 'News - Kesmo One'],
  ['client', undefined, 'Kesmo One', 'Kesmo One'],
  ['client', '3', undefined, '(3) Kesmo One'],
  ['control', undefined, 'Users', '[Corvane Control] Users - Kesmo One'],
  ['admin', '99+', 'Users', '[Admin] (99+) Users - Kesmo One'],
] as const)(
  'in the area "%s", with %s unread, the title of "%s" is "%s"',
  (area, unread, title, expected) => {
    vel.component = area;
    vi.spyOn(unreadCountService, 'getGlobalUnreadCount').mockReturnValue(unread);
    expect(getTitle({ title })).toBe(expected);
  },
);

test('titles are plain texts, and the main page is named after the branch', () => {
  const localization = { en_US: { title: 'Q&amp;A <b>1 &lt; 2</b>' } };
  expect(getPageTitles(null, localization).headerTitle).toBe('Q&A 1 < 2');

  const branch = { id: 'b', slug: 'b', name: 'Northwind', config: { displayName: 'Hello' } };
  vi.spyOn(authMgr, 'getBranch').mockReturnValue(branch);
  authMgr.overwriteMenu({ id: 'root', children: { total: 1, data: [{ id: 'h', nodeType: 'folder' }] } });
  // All three ids share the menu entry 'h', yet 'profile' keeps its own title: the entry alone
  // doesn't make a main page.
  const titles = (id: string) => getPageTitles({ id, menuItemID: 'h' }, localization).title;
  expect([titles('feed'), titles('staticPage'), titles('profile')]).toEqual(['Hello', 'Hello', 'Q&A 1 < 2']);
});
