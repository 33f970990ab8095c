/*
 * Checks the links that lead to the editor and to a plugin's administration by building the real
 * elements, clicking them and looking at what comes of it. The editor itself is replaced by
 * `show`, registered as a module before each test, so a call of `show` means that the editor would
 * have opened. Requests are answered by a Deferred that the test resolves when it chooses, which
 * lets it look at the state in between. `show`, `vel.native` and the document's body are shared
 * and put back after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { Deferred } from '../../core/deferred/Deferred';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Channel } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import '../dialog/Dialog';
import { getAdminLink } from './getAdminLink';
import { type CreatePostOptions, getCreatePostButton } from './getCreatePostButton';
import { _showAdminDialog } from './showAdminDialog';

const show = vi.fn();
/**
 * The mock reads this variable when it is called, not when it is set up, so a test can put a
 * pending promise here and hold the editor back.
 */
let editorTexts = Promise.resolve();
vi.mock('../../core/texts/editorTexts', () => ({ loadEditorTexts: () => editorTexts }));
/**
 * Without rights the channel takes no posts from the user; with "CONTRIBUTE" it does.
 */
const channel = (id: string, ...rights: string[]): Channel => ({
  id,
  pluginID: 'news',
  contentType: 'articles',
  rights,
  config: { localization: { en_US: { title: `Channel ${id}` } } },
});
const mine = channel('a', 'CONTRIBUTE');
const closed = channel('b');

beforeEach(() => {
  zarn.setModule('corvane.ui.editor', { id: 'editor', show });
  // The Deferred never settles, so no usage event leaves the test and nothing waits for its
  // answer.
  vi.spyOn(api, 'trackEvent').mockImplementation(() => new Deferred() as never);
  i18n.set('feed.create.long', 'Create post');
});
afterEach(() => {
  vi.restoreAllMocks();
  show.mockClear();
  // A plain assignment, which `restoreAllMocks` doesn't undo.
  vel.native = false;
  document.body.replaceChildren();
});

// The lone "e" in the expected texts is the icon. Only a side of exactly "right" puts a space
// before it, so "right right-2" gives "Edite".
test.each([
  [{}, 'Edit e'],
  [{ side: 'left' }, 'eEdit'],
  [{ side: 'right right-2' }, 'Edite'],
  [{ noIcon: true }, 'Edit'],
  [{ asButton: true }, 'e'],
])('the admin link with %j reads "%s"', (options, text) => {
  const link = getAdminLink({ link: '/admin/plugin/page/7', text: 'Edit', ...options });
  expect(link?.textContent).toBe(text);
  expect(link?.getAttribute('href')).toBe('/admin/plugin/page/7');
});

test('a link that shows only its icon is one control, named after what it does', () => {
  const link = getAdminLink({ link: '/admin/plugin/page/7', text: 'Edit', asButton: true });
  expect(link?.getAttribute('aria-label')).toBe('Edit');
  // A control inside the link would be a second stop for the keyboard.
  expect(link?.querySelector('a, button, [tabindex]')).toBeNull();
});

test('from the phone app the link leads to the web, signed in', () => {
  vel.native = 'ios';
  vi.spyOn(authMgr, 'getWebURL').mockReturnValue('https://news.example');
  vi.spyOn(authMgr, 'getSessionID').mockReturnValue('s&1');
  // The session's "&" has to arrive as "%26", or it would end the parameter early.
  expect(getAdminLink({ link: '/admin/plugin/page/7' })?.getAttribute('href')).toBe(
    'https://news.example/admin/plugin/page/7?sessionID=s%261',
  );
  expect(getAdminLink({})).toBeUndefined();
});

// One closed channel resolves with nothing, while two closed ones reject. "null" stands where the
// button has no address because a click opens the choice.
test.each<[string, Partial<CreatePostOptions>, string]>([
  ['the only channel', { channels: [mine] }, 'create-link /admin/plugin/news/a/new'],
  ['a closed channel', { channels: [closed] }, 'nothing'],
  ['closed channels', { channels: [closed, closed] }, 'rejected'],
  ['several channels', { channels: [mine, closed] }, 'create-link open-selection null'],
  ['channels to be loaded later', { menuItemID: 'm', isAllowed: true }, 'create-link open-selection null'],
  ['no channels', {}, 'rejected'],
])('the button for a new post with %s: %s', async (_case, options, result) => {
  // Turns the three outcomes, a button, nothing and a rejection, into one text that the table can
  // compare.
  const button = getCreatePostButton({ asOverlay: false, ...options }).then(
    (element) => (element ? `${element.className} ${element.getAttribute('href')}` : 'nothing'),
    () => 'rejected',
  );
  expect(await button).toBe(result);
});

test('a click loads the channels, and the choice among them opens the editor', async () => {
  const answer = new Deferred<{ data: Channel[] }>();
  vi.spyOn(api, 'getMenuItemNewsfeed').mockReturnValue(Object.assign(answer, { abort: () => {} }) as never);
  const options = { asOverlay: false, menuItemID: 'm', isAllowed: true };
  (await getCreatePostButton(options, document.body))?.click();
  await vi.waitFor(() => expect(document.querySelector('.dialog .loading')).toBeTruthy());

  // The items are read right after this without waiting, so the list has to be drawn while the
  // answer resolves. Channel b is missing from it, which makes c the second item.
  answer.resolve({ data: [closed, mine, channel('c', 'CONTRIBUTE')] });
  const items = [...document.querySelectorAll<HTMLElement>('.dialog .item')];
  expect(items.map((item) => item.textContent)).toEqual(['Channel a', 'Channel c']);
  items[1].click();
  await vi.waitFor(() => expect(show).toHaveBeenCalled());
  expect(show.mock.calls[0][0]).toMatchObject({
    link: '/admin/plugin/news/c/new?minimalUI=true',
    channelID: 'c',
    pluginID: 'news',
  });
});

test.each([
  ['opens the editor when it has come', 'news', 1],
  ['opens nothing over the page where people are by then', 'chat', 0],
])('a click on "Edit" %s', async (_, path, times) => {
  // Still pending during the click, so that the page can change between the click and the arrival
  // of the texts.
  const loaded = new Deferred<void>();
  editorTexts = loaded as never;
  navigationMgr._currentUrl = 'news';
  getAdminLink({ link: '/admin/plugin/page/7' })?.click();
  navigationMgr._currentUrl = path;
  loaded.resolve();
  // A timer runs after the promise callbacks that are already queued. The case that expects no
  // call needs this, as there is nothing to wait for.
  await new Promise((resolve) => setTimeout(resolve));
  expect(show).toHaveBeenCalledTimes(times);
});

test('a plugin’s administration is told to begin once it has loaded, and nobody else hears it', async () => {
  await _showAdminDialog({ link: 'https://plugin.example/settings', headerText: 'Shift plan' });
  const frame = document.querySelector<HTMLIFrameElement>('.dialog iframe');
  const post = vi.fn();
  // Replaces the frame's window to record its messages; this has to happen before "load" is
  // dispatched.
  Object.defineProperty(frame, 'contentWindow', { value: { postMessage: post } });
  expect(post).not.toHaveBeenCalled();
  frame?.dispatchEvent(new Event('load'));
  // The target is the origin alone, without "/settings", so the browser would deliver the message
  // only to a page from there.
  expect(post).toHaveBeenCalledExactlyOnceWith('init', 'https://plugin.example');
});
