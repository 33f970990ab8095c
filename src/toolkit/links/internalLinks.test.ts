/*
 * Checks which addresses lead to a page inside the app, which point into the page now shown, and
 * how addresses become absolute or shareable. The answers depend on shared state: the component,
 * the browser's address, the mobile flag and the menu item on the document's root. Tests set these
 * directly, so the order of steps within a test matters.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getAbsoluteURL, getShareURL } from './addresses';
import { isLocalAnchorLink, parseInternalLink } from './internalLinks';

vi.spyOn(authMgr, 'getWebURL').mockReturnValue('https://news.example');

afterEach(() => {
  vel.component = 'client';
  window.history.replaceState(null, '', '/');
});

// Paths come back in lower case, while query and fragment keep theirs, as in ?code=AbC#Top. Extra
// slashes after the app's scheme shrink to one, so the result stays a path and names no other
// host. An incomplete escape such as 100% comes back unchanged instead of throwing.
test.each([
  ['CORVANE://Content/News/42', '/content/news/42'],
  ['corvane:////elsewhere.example/page', '/elsewhere.example/page'],
  ['/openlink/content/news/article/7', '/content/news/article/7'],
  ['https://news.example/openlink/Content/News/7?code=AbC#Top', '/content/news/7?code=AbC#Top'],
  ['HTTPS://News.Example', '/'],
  ['https://news.example.elsewhere.example/content', null],
  ['https://news.example/media/raw/upload/plan.pdf', null],
  ['/media/raw/upload/plan.pdf', null],
  ['https://elsewhere.example/content/news/42', null],
  ['//elsewhere.example/content', null],
  ['/\\elsewhere.example/content', null],
  ['/openlink//elsewhere.example/content', null],
  ['/content/external/page', null],
  ['/admin/users', null],
  ['/search/100%', '/search/100%'],
  ['javascript:alert(1)', null],
  ['mailto:ada@news.example', null],
  ['', null],
])('the in-app path of "%s" is %s', (address, path) => {
  expect(parseInternalLink(null, address)).toBe(path);
});

test('the areas stay apart unless the caller allows more', () => {
  expect(parseInternalLink(null, '/admin/users', true)).toBe('/admin/users');
  expect(parseInternalLink(null, '//elsewhere.example', true)).toBeNull();
  // From here on the same call without the third argument accepts /admin/users and refuses
  // /content/news/42.
  vel.component = 'admin';
  expect(parseInternalLink(null, '/admin/users')).toBe('/admin/users');
  expect(parseInternalLink(null, '/content/news/42')).toBeNull();
  expect(parseInternalLink(null, '//elsewhere.example')).toBeNull();
});

test('a link marked as internal needs no leading slash', () => {
  const link = document.createElement('a');
  link.className = 'internal-link';
  link.setAttribute('href', 'Profile/7');
  expect(parseInternalLink(link)).toBe('profile/7');
});

test.each([
  ['#team', true],
  ['/content/page/7#team', true],
  [`${window.location.origin}/content/page/7#team`, true],
  ['/content/page/8#team', false],
  ['/content/page/7', false],
])('"%s" is an anchor into the page: %s', (address, isLocal) => {
  // The link's path is compared with this one; without a fragment, even the page's own address is
  // no anchor.
  window.history.replaceState(null, '', '/content/page/7');
  expect(isLocalAnchorLink(address)).toBe(isLocal);
});

test('on mobile the shown menu item tells the page, if there is one', () => {
  vel.mobile = true;
  expect(isLocalAnchorLink('/content/page/8#team')).toBe(false);
  document.documentElement.dataset.menuId = '';
  expect(isLocalAnchorLink('/content/page/8#team')).toBe(false);
  // The browser's address is / here, so the match comes from the menu item's 8 and the 8 in the
  // link.
  document.documentElement.dataset.menuId = '8';
  expect(isLocalAnchorLink('/content/page/8#team')).toBe(true);
  vel.mobile = false;
});

test('addresses become absolute, and posts have one to share', () => {
  expect(getAbsoluteURL('/legal/terms')).toBe(`${window.location.origin}/legal/terms`);
  expect(getAbsoluteURL('mailto:ada@news.example')).toBe('mailto:ada@news.example');
  // This can't be parsed as an address, so it is returned as it stands.
  expect(getAbsoluteURL('//')).toBe('//');
  const channel = { id: 'c', pluginID: 'news', contentType: 'updates' as const };
  // The kind in the path is the content type without its last letter: updates becomes update.
  expect(getShareURL({ entityType: 'post', id: '7', channel })).toBe(
    'https://news.example/openlink/content/news/update/7',
  );
  expect(getShareURL({ entityType: 'installation', id: '7' })).toBeUndefined();
});
