/*
 * Shows a small page on phones and desktops and checks its classes, the place of its header, and
 * what is left after its end. `navigationMgr.show` is stubbed, so the assertions see what the page
 * itself builds, not where navigation would put it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import '../dialog/Dialog';
import { ComponentPage, type PageData } from './ComponentPage';

class LikesPage extends ComponentPage {
  override readonly titleKey = 'Likes';
  isPageOnDesktop = true;
  /**
   * Read at each `show`, so one page object can be a plain page first and stand in a dialog the
   * next time.
   */
  override getDialog = () => (this.isPageOnDesktop ? null : { okButtonText: 'Close' });
  override render = () => <p>Ada</p>;
}

beforeEach(() => {
  vi.spyOn(navigationMgr, 'show').mockResolvedValue();
  window.scrollTo = vi.fn();
  vel.getHomeLink = () => '/home';
});
// This resets the spies but not the fields assigned to `vel`, so each test sets `mobile` and `os`
// itself.
afterEach(() => vi.restoreAllMocks());

const parts = (page: ComponentPage) => [...(page.widget?.children ?? [])].map(({ className }) => className);

// On Android, `asPage` alone doesn't stop a page from being an overlay; on iOS it does, unless
// `forceOverlay` is set too.
test.each<[string, PageData, string]>([
  ['ios', {}, 'page likes slide-right'],
  ['ios', { asPage: true }, 'page likes'],
  ['ios', { asPage: true, forceOverlay: true }, 'page likes slide-right'],
  ['android', { asPage: true }, 'page likes slide-bottom'],
])('on %s, asked for with %o, a page is "%s"', async (os, data, classes) => {
  Object.assign(vel, { mobile: true, os });
  const page = new LikesPage('likes');
  await page.show(data);
  expect(page.widget?.className).toBe(classes);
  expect(parts(page)).toEqual([expect.stringContaining('page-header'), 'page-body']);
  expect(page.scroller?.textContent).toBe('Ada');
  page.dispose();
  expect([page.widget, page.header, page.scroller]).toEqual([null, null, null]);
});

test('on desktops a page leaves its header to the navigation, or stands in a dialog that ends it', async () => {
  Object.assign(vel, { mobile: false, os: 'windows' });
  const page = new LikesPage('likes');
  await page.show();
  expect([page.header?.textContent, page.header?.parentElement]).toEqual(['Likes', null]);
  page.dispose();

  page.isPageOnDesktop = false;
  await page.show();
  const dialog = document.querySelector('.dialog');
  expect(dialog?.textContent).toBe('LikesAdaClose');
  // The one call is from the first `show`; the dialog takes the other path.
  expect(navigationMgr.show).toHaveBeenCalledOnce();
  dialog?.querySelector<HTMLElement>('.ok-button')?.click();
  await vi.waitFor(() => expect(page.widget).toBeNull());
});
