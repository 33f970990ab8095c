/*
 * Drives a small concrete page through the loading of its menu item, with the server call and
 * `showPage` replaced. `open` returns while the request is still pending; a test then settles
 * `answer`, lets the waiting code run with `settle`, and reads the page's element. The cases cover
 * success, failure, a page disposed early and an address with just an installation.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { Header } from '../header/Header';
import { MenuItemComponentPage } from './MenuItemComponentPage';

class DirectoryPage extends MenuItemComponentPage {
  override id = 'network';
  render = () => <p>People of {this.installation?.id}</p>;
  override renderError = () => <p>Nobody</p>;
}

const item: MenuNode = {
  id: 'menu-1',
  installation: {
    id: 'people',
    pluginID: 'network',
    config: { localization: { en_US: { title: 'People' } } },
  },
};
let answer: PendingCall<MenuNode>;

// Restoring comes first, so that a spy on `Header.prototype.dispose` doesn't carry over into the
// next test. The replaced `showPage` just builds the element; without one, `loadMenuItem` would
// stop before `init`.
beforeEach(() => {
  vel.mobile = true;
  vel.os = 'ios';
  vi.restoreAllMocks();
  vi.spyOn(navigationMgr, 'showPage').mockImplementation(async (page) => void page?.getWidget?.());
  answer = new PendingCall();
  vi.spyOn(api, 'getMenuItem').mockReturnValue(answer);
});

async function open(): Promise<DirectoryPage> {
  const page = new DirectoryPage();
  await page.show({ menuItemID: item.id });
  return page;
}

/**
 * A timer runs after the queued promise callbacks, so the awaits in `loadMenuData` and
 * `loadMenuItem` are over by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

test('a page waits for its menu item with an empty body and disposes the header that it replaces', async () => {
  const dispose = vi.spyOn(Header.prototype, 'dispose');
  const page = await open();
  expect(page.widget?.querySelector('p')).toBeNull();
  answer.resolve(item);
  await settle();
  expect(page.widget?.textContent).toBe('PeoplemPeople of people');
  expect(page.widget?.querySelectorAll('header')).toHaveLength(1);
  expect(dispose).toHaveBeenCalledOnce();
});

// In the second case the call succeeds, but `loadMenuData` throws for an item without an
// installation.
test.each([
  ['can’t be loaded', () => answer.reject({ type: 'NotFoundException' })],
  ['leads to nothing', () => answer.resolve({ id: 'menu-1' })],
])('a menu item that %s shows the page’s error', async (_, respond) => {
  const page = await open();
  respond();
  await settle();
  expect(page.widget?.querySelector('p')?.textContent).toBe('Nobody');
});

// Before the answer, `dispose` aborts the call, which ends as rejected. After it, the call stays
// resolved, but `dispose` still runs ahead of the code that awaits it, which then finds no
// `widget`.
test.each(['before', 'after'])('a page that is gone %s its menu item comes stays gone', async (moment) => {
  const page = await open();
  if (moment === 'after') answer.resolve(item);
  page.dispose();
  await settle();
  expect([page.widget, answer.state()]).toEqual([null, moment === 'after' ? 'resolved' : 'rejected']);
});

test('an address that names only the installation leads to its first menu item', async () => {
  const items = new PendingCall<{ data: MenuNode[] }>();
  vi.spyOn(api, 'getInstallationMenuItems').mockReturnValue(items);
  const page = new DirectoryPage();
  await page.show({ installationID: 'people' });
  items.resolve({ data: [item] });
  await settle();
  expect([page.menuItemID, page.title]).toEqual(['menu-1', 'People']);
});
