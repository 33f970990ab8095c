/*
 * Builds headers for a chosen device and checks both forms that `Header` can produce. Without a
 * deployed flag the tests read the plain elements of `createLegacyHeader`; with
 * `accessibility_header` they read the components that `PageHeaderWrapper` renders. The flag has
 * to be set before the constructor runs, because the form is chosen there. Device, flags and
 * unread count live outside the header and outlast a test, so the tests set the device first and
 * clear the unread count themselves.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { Header } from './Header';
import type { HeaderOptions } from './HeaderOptions';
import { getMenuButtons } from './pageButtons';

type Device = 'desktop' | 'ios' | 'android';

function use(device: Device): void {
  vel.mobile = device !== 'desktop';
  vel.os = device;
}

function build(options: HeaderOptions): HTMLElement {
  const element = new Header(options).getWidget();
  // Replaces the header of the test before, so that the document holds one at a time.
  document.body.replaceChildren(element);
  return element;
}

/** The header as text: its classes, then its elements in their order. */
function describe(element: HTMLElement): string {
  // `textContent` joins nested texts without a space: a title "News" and a subtitle "12 people" in
  // one button read "News12 people".
  const parts = [...element.children].map((child) => `${child.tagName.toLowerCase()}:${child.textContent}`);
  return [element.className, ...parts].join(' | ');
}

const save = { type: 'save right custom', text: 'Save' };
const title = { text: 'News' };

beforeEach(() => {
  vel.getHomeLink = () => '/home';
});

// The device is not reset here, so a new test has to call `use` before it builds a header.
afterEach(() => {
  featureFlags.setDeployedFlags([]);
  vel.isPublic = false;
});

// An empty object in first place asks for the default back button, null for none. On phones
// `buttons-N` counts what is shown: back, Save and the logo make 3, while a left button drops the
// logo and leaves 1. The desktop rows have no such class.
test.each<[string, Device, HeaderOptions, string]>([
  [
    'a desktop has no back button',
    'desktop',
    { title, buttons: [{}, save] },
    'page-header | h1:News | button:Save',
  ],
  ['a phone has one', 'ios', { title, buttons: [{}] }, 'page-header buttons-1 | h1:News | button:back'],
  [
    'null takes it away',
    'ios',
    { title, buttons: [null, save] },
    'page-header buttons-1 | h1:News | button:Save',
  ],
  ['no buttons at all', 'ios', { title, buttons: [] }, 'page-header buttons-0 | h1:News'],
  [
    'the logo counts as a button',
    'ios',
    { title, buttons: [{}, save], withLogo: true },
    'page-header with-logo buttons-3 | h1:News | button:back | button:Save | span:',
  ],
  [
    'a left button leaves no room for the logo',
    'ios',
    { title, buttons: [{ type: 'left custom', text: 'Close' }], withLogo: true },
    'page-header buttons-1 | h1:News | button:Close',
  ],
  [
    'Android has the title in the back button',
    'android',
    { title, subtitle: '12 people', buttons: [{}, save] },
    'page-header with-subtitle title-first buttons-2 | button:News12 people | button:Save',
  ],
  [
    'a list of choices stays beside it',
    'android',
    { title, type: 'dropdown-title-header', buttons: [{}] },
    'page-header dropdown-title-header title-first buttons-1 | div:News | button:',
  ],
  [
    'titles are plain text',
    'desktop',
    { title: { text: '<b>R&amp;D</b>' } },
    'page-header | h1:<b>R&amp;D</b>',
  ],
])('%s', (_, device, options, expected) => {
  use(device);
  expect(describe(build(options))).toBe(expected);
});

test('the menu button is marked while something is unread', () => {
  use('ios');
  const header = build({ title, buttons: getMenuButtons() });
  // The older header keeps the badge in place and hides it by a class, so its mere presence proves
  // nothing.
  const isMarked = () => header.querySelector('.menu-button .unread-count:not(.hidden)') !== null;
  expect(isMarked()).toBe(false);
  unreadCountService.refreshGlobalUnreadCount({ id: 'root', unreadMarker: { label: '3' } });
  expect(isMarked()).toBe(true);
  // A root without a marker counts as read. This also clears the shared service for the tests that
  // follow.
  unreadCountService.refreshGlobalUnreadCount({ id: 'root' });
  expect(isMarked()).toBe(false);
});

test.each(['older', 'newer'])(
  'on Android, the %s header leads visitors to what the app says of itself',
  (form) => {
    if (form === 'newer') featureFlags.setDeployedFlags(['accessibility_header']);
    const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
    // Returns the number of calls so far, not those of this press, so the expected values run 0,
    // 0, 1.
    const press = (device: Device) => {
      use(device);
      const header = new Header({ buttons: getMenuButtons(), asOverlay: false }).getWidget();
      const buttons = header.querySelectorAll('button');
      // In the newer header the Android button for the menu or the app's own page comes last; on
      // iOS the sidebar's button does.
      buttons[buttons.length - 1].click();
      return goTo.mock.calls.length;
    };
    // Users who are not in the public area get their menu at this place, which does not go through
    // `goTo`.
    expect(press('android')).toBe(0);
    vel.isPublic = true;
    expect(press('ios')).toBe(0);
    expect(press('android')).toBe(1);
    expect(goTo).toHaveBeenCalledWith('/about');
    goTo.mockRestore();
  },
);

test('the newer header follows what is unread until it is disposed', () => {
  use('ios');
  featureFlags.setDeployedFlags(['accessibility_header']);
  // The constructor throws, before any element is built: a header of components cannot choose
  // between menus and a way back without this option.
  expect(() => new Header({ title })).toThrow('The header option `asOverlay` must not be empty!');

  const header = new Header({ title, asOverlay: false });
  // `getWidget` starts the listening, so it must come before the refresh below. The assertions do
  // not wait, so the new rendering has to be in place when the refresh returns.
  const element = header.getWidget();
  const isMarked = () => element.querySelector('.header-button-sidebar .unread-count') !== null;
  expect(isMarked()).toBe(false);
  unreadCountService.refreshGlobalUnreadCount({ id: 'root', unreadMarker: { label: '3' } });
  expect(isMarked()).toBe(true);
  header.dispose();
  // A wrapper that still listened would render into the element again; that it stays empty shows
  // that `dispose` both unsubscribes and unmounts.
  unreadCountService.refreshGlobalUnreadCount({ id: 'root' });
  expect(element.innerHTML).toBe('');
});

test('a back button of the newer header goes back in its page’s own way', () => {
  use('ios');
  featureFlags.setDeployedFlags(['accessibility_header']);
  let closed = 0;
  const back = { action: () => closed++ };
  const buttonsFor = (buttons: HeaderOptions['buttons']) =>
    new Header({ title, asOverlay: true, buttons }).getWidget().querySelectorAll('button');
  // An overlay has no sidebar or menu button, so the back button is the first one found, and with
  // null there is none left.
  buttonsFor([back])[0].click();
  expect(closed).toBe(1);
  expect(buttonsFor([null])).toHaveLength(0);
});
