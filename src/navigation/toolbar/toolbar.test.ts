/*
 * Checks the toolbar in three parts: which entries it takes and in what order, how an entry is
 * titled and labelled, and how the entry of the current page is marked. Session and feature flags
 * are mocked, and each test gets a new toolbar. The mocked menu is read at the time of the call,
 * so a test assigns it before it calls init.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { linkStore } from '../../core/links/LinkStore';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { Toolbar } from './toolbar';

const node = (id: string, config: object, more: Partial<MenuNode> = {}): MenuNode => ({
  id,
  nodeType: 'folder',
  config: { localization: { en_US: { title: id } }, showInToolbar: true, ...config },
  ...more,
});
let menu: MenuNode[];
let toolbar: Toolbar;
const titles = () => [...(toolbar.widget?.children ?? [])].map(({ textContent }) => textContent);

beforeEach(() => {
  // Without this, init returns at once and no bar is built.
  vel.mobile = true;
  vi.spyOn(authMgr, 'refreshMenu').mockResolvedValue();
  vi.spyOn(authMgr, 'getMenu').mockImplementation(() => menu);
  vi.spyOn(authMgr, 'hasUser').mockReturnValue(true);
  vi.spyOn(featureFlags, 'has').mockReturnValue(true);
  toolbar = new Toolbar();
});

test('the bar shows the first five entries that are meant for it, by position and then as in the menu', () => {
  // Read as numbers, the positions are 7, 1, 3, 0, 2, 1 and 9. Sorted, that is n3 (0), n1 and n5
  // (both 1, in menu order), n4 (2) and n2 (3); n0 and n6 no longer fit among the five.
  const positions = [7, 1, 3, undefined, 2, '1', 9];
  menu = [
    ...positions.map((toolbarPosition, index) => node(`n${index}`, { toolbarPosition })),
    node('text', { showInToolbar: 'true' }),
  ];
  toolbar.init();
  expect(titles()).toEqual(['n3', 'n1', 'n5', 'n4', 'n2']);
  expect(document.documentElement.className).toContain('with-toolbar');
  menu = [];
  toolbar.refresh(menu);
  expect(document.documentElement.className).not.toContain('with-toolbar');
});

test('an entry has its short title, or none if that is empty, and is named in full', () => {
  const localization = (shortTitle: string | null) => ({ en_US: { title: 'Life <b>here</b>', shortTitle } });
  menu = [
    node('a', { localization: localization('Life') }),
    node('b', { localization: localization(''), icon: 'N' }),
    node('c', { localization: localization(null) }, { pluginID: 'people' }),
  ];
  toolbar.init();
  // The second entry's empty short title is kept, so its text is just that of its icon. The third
  // has null there and falls back to the full title, without its markup.
  expect(titles()).toEqual(['Life', 'N', 'Life here']);
  // The node's plugin decides the address here, although it has no restriction.
  expect(toolbar.widget?.lastElementChild?.getAttribute('href')).toBe('/content/people/c');
  const [, untitled] = toolbar.widget?.children ?? [];
  expect([untitled.className, untitled.ariaLabel]).toEqual([
    expect.stringContaining('no-title'),
    'Life here',
  ]);
});

test('the entry of the page is marked, and what is new there is read', async () => {
  const channel = { id: 'channel', pluginID: 'news', unreadMarker: { ref: 'new', number: 2 } };
  menu = [node('a', {}), node('b', {}, { nodeType: 'installation', installation: channel })];
  toolbar.init();
  const perform = vi.fn(() => ({ done: vi.fn() }));
  vi.spyOn(linkStore, 'getLink').mockReturnValue({ perform } as never);
  const widget = document.createElement('div');
  // The page has no menu entry's id, so its channel must lead to the entry. It needs a widget, as
  // the toolbar ignores pages without one.
  const page: PageObject = { id: 'archive', channelID: 'channel', widget, show: vi.fn() };
  navigationMgr.emit('onNavigate', { page });
  await Promise.resolve();
  expect(toolbar.widget?.querySelector('.selected')?.getAttribute('data-menu-item-id')).toBe('b');
  expect(perform).toHaveBeenCalledOnce();

  const [entry] = toolbar.widget?.children ?? [];
  // The copied page keeps the channel's id, so the second entry still matches as well; the first
  // is found by its address alone.
  navigationMgr.emit('onNavigate', { page: { ...page, id: 'page', url: entry.getAttribute('href') ?? '' } });
  await Promise.resolve();
  expect(entry.ariaCurrent).toBe('page');
});
