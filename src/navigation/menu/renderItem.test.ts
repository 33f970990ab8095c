/*
 * Checks the element that renderItem builds from a menu node: where it leads, which page id it
 * carries, and what badge and title it shows. The cases hand over bare node records and read the
 * answer from the DOM element, without going through the menu store. Rendering depends on the
 * shared vel.mobile flag, so the desktop setting and a fake server are put in place before each
 * test.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { fakeServer } from '../../core/requests/fakeServer';
import { vel } from '../../core/root/vel';
import { renderItem } from './renderItem';

/**
 * The plugin's id stands on both the node and its installation, as renderItem's code reads either.
 * Because `more` is spread last, a case can replace fields of the installation but not of the node
 * around it.
 */
const installed = (pluginID: string, more: Partial<Installation> = {}): MenuNode => ({
  id: 'n',
  nodeType: 'installation',
  pluginID,
  installation: { id: 'i', pluginID, ...more },
});

// One test below switches the shared flag to phones; without this reset the result of later tests
// would depend on their order.
beforeEach(() => {
  vel.mobile = false;
  fakeServer();
});

describe('an entry leads', () => {
  const folder = { id: 'n', nodeType: 'folder' };
  // The page id's prefix follows the kind of node: "menu-" or "news-" for folders, "item-" for
  // installations, and the bare id for the client's own pages. The script's address has a line
  // break inside its scheme because browsers drop such breaks when they read an address, so a
  // plain look at its beginning would miss it.
  test.each<[string, MenuNode, href: string | null, pageID: string]>([
    ['to what a folder holds', folder, '/content/menu/n', 'menu-n'],
    ['to a news page', { ...folder, restrictedPluginID: 'news' }, '/content/news/n', 'news-n'],
    ['to a channel', installed('news'), '/content/news/channel/i/posts/0', 'item-n'],
    ['to the page of a plugin', installed('page'), '/content/page/n', 'item-n'],
    ['into the app', installed('link', { targetURL: '/profile/7' }), '/profile/7', 'item-n'],
    [
      'out of the app',
      installed('link', { targetURL: 'https://a.example/' }),
      'https://a.example/',
      'item-n',
    ],
    ['nowhere with a script', installed('link', { targetURL: 'java\nscript:alert(1)' }), '', 'item-n'],
    ['to a page of the client', { id: 'settings', link: '/settings' }, '/settings', 'settings'],
  ])('%s', (_, node, href, pageID) => {
    const entry = renderItem(node);
    // The attribute is read instead of the `href` property, which would give the address resolved
    // against the page's own.
    expect([entry.getAttribute('href'), entry.dataset.pageId]).toEqual([href, pageID]);
  });

  test('to a channel as a page of its own on phones', () => {
    vel.mobile = true;
    expect(renderItem(installed('news')).getAttribute('href')).toBe('/content/news/channel/i/posts/0/page');
  });
});

test('a link out of the app opens a window that knows nothing of the client', () => {
  const entry = renderItem(installed('link', { targetURL: 'https://a.example/', enforceNewWindow: true }));
  expect([entry.getAttribute('target'), entry.getAttribute('rel')]).toEqual([
    '_blank',
    'noopener noreferrer',
  ]);
  // Both classes are compared as one string, so they must stand next to each other in this order.
  expect(entry.className).toContain('link-external default-link-handling');
});

// A label given by the marker wins over one built from number and `hasMore`. Without a number
// above zero or without a `ref` there is no badge, and `present: false` suppresses it even with a
// number of 3.
test.each<[UnreadMarker, label: string | undefined]>([
  [{ ref: 'r', number: 3, hasMore: true }, '3+'],
  [{ ref: 'r', number: 3, hasMore: true, label: '99+' }, '99+'],
  [{ ref: 'r', number: 3, present: false }, undefined],
  [{ ref: 'r', number: 0 }, undefined],
  [{ number: 3 }, undefined],
])('the badge for %o', (unreadMarker, label) => {
  const entry = renderItem({ id: 'n', nodeType: 'folder', unreadMarker });
  // A missing attribute reads as null, which is turned into undefined here to match the table.
  expect(entry.querySelector('.unread-count')?.getAttribute('label') ?? undefined).toBe(label);
});

test('a title with markup is shown as plain text', () => {
  // The entity is decoded once and the title is appended as text, so `innerHTML` escapes the
  // ampersand again. A title that was never decoded would read "&amp;amp;" here.
  const localization = { en_US: { title: 'Time &amp; <b>pay</b><img src="x" onerror="alert(1)">' } };
  expect(renderItem({ id: 'n', nodeType: 'folder', config: { localization } }).innerHTML).toBe(
    'Time &amp; pay',
  );
});
