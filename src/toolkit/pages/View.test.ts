/*
 * Checks the pages that `View.extend` makes of plain objects, and through them the base methods of
 * `ClassicPage`. Each test builds its own page with `createPage`, whose argument adds or replaces
 * members, and calls the methods directly. The state under test lives on the page object: its
 * element, header, spinner and pending call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PendingCall } from '../../core/api/PendingCall';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import type { ClassicPage } from './ClassicPage';
import { View } from './View';

function createPage(own: Partial<ClassicPage> = {}): ClassicPage {
  return View.extend({ id: 'post', ...own }) as ClassicPage;
}

beforeEach(() => {
  vel.mobile = true;
  vel.os = 'ios';
});

// `Object.assign` copies just own enumerable properties, so the copy has `getWidget` because
// `extend` defines the base's methods as enumerable ones of the page itself.
test('a page keeps its own members and gets the others, and so does its copy', () => {
  const dispose = vi.fn();
  const page = createPage({ dispose });
  page.dispose();
  expect(dispose).toHaveBeenCalledOnce();
  expect(Object.assign({}, page).getWidget()?.className).toBe('page post');
});

test('a page that goes on to another record keeps its frame and nothing else', () => {
  const page = createPage({ _asOverlay: true, headerTitle: 'First' });
  const widget = page.getWidget() as HTMLElement;
  page._renderHeader();
  page.scroller?.append('Text');
  const call = new PendingCall();
  page._apiCall = call;
  page._showLoading(widget);

  // With `true`, the page is emptied for its next record: the pending call is aborted and the
  // spinner, text and header buttons go, but the same element stays in use. Without it, the
  // element goes too.
  page.dispose(true);
  expect(call.state()).toBe('rejected');
  expect(widget.querySelector('.loader-wrapper')).toBeNull();
  expect([page.widget, page.scroller?.textContent, page.headerButtons]).toEqual([widget, '', undefined]);

  page.dispose();
  expect([page.widget, page.header, page.content]).toEqual([null, null, null]);
});

test('one spinner moves from place to place', () => {
  const page = createPage();
  const [first, second] = [document.createElement('div'), document.createElement('div')];
  page._showLoading(first);
  page._showLoading(second);
  expect([first.childElementCount, second.childElementCount]).toEqual([0, 1]);
  page._hideLoading();
  expect(second.childElementCount).toBe(0);
});

// The same call does nothing until `_asOverlay` is set; then the options reach `hideOverlay`
// unchanged.
test('only an overlay closes', () => {
  const hide = vi.spyOn(navigationMgr, 'hideOverlay').mockImplementation(() => {});
  const page = createPage();
  page._onClose();
  expect(hide).not.toHaveBeenCalled();
  page._asOverlay = true;
  page._onClose(null, { skipTransition: true });
  expect(hide).toHaveBeenCalledWith(page, { skipTransition: true });
});
