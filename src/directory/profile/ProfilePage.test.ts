/*
 * Runs the real page against stubbed navigation, session fields and user requests. Each call of
 * getUser leaves a pending call in `answer`, so a test decides when, and whether, the server
 * replies. Others sign in with showOwn, which takes the record from the session instead, and then
 * work on the real fields in the document. They cover switching persons, missing field settings, a
 * changing home page on Android, and how typed text survives updates.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { ProfileField } from '../../core/records/branch';
import type { SessionUser, User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { sessionEvents } from '../../core/session/sessionEvents';
import { ProfilePage } from './ProfilePage';

// The comments have a loader and requests of their own; here the list does nothing and ends with
// an empty function.
vi.mock('./fillCommentList', () => ({ fillCommentList: () => () => {} }));

/**
 * `visible` is set, so the page doesn't ask the server again which fields are shown.
 */
const name: ProfileField = { slug: 'firstName', type: 'string', visible: true };
let answer: PendingCall<User>;
let page: ProfilePage;

beforeEach(() => {
  vi.spyOn(navigationMgr, 'show').mockResolvedValue();
  vi.spyOn(authMgr, 'getSortedBranchProfileFields').mockReturnValue([name]);
  vi.spyOn(api, 'getUser').mockImplementation(() => {
    answer = new PendingCall<User>();
    return answer;
  });
  window.scrollTo = vi.fn();
  // Set directly and not through a spy, so restoring the mocks doesn't undo it; it is set anew
  // before each test instead.
  vel.getHomeLink = () => '/content/menu/news';
  page = new ProfilePage();
});
afterEach(() => {
  page.dispose();
  vi.restoreAllMocks();
});

/**
 * Longer than the 10 ms that the page waits before it goes back to the profile's own address.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

test('the page goes on to the next person, and nothing comes of the one before', async () => {
  await page.show({ userID: 'ada' });
  // Kept before the next call of show, which puts erik's pending call into `answer`.
  const first = answer;
  expect(page.title).toBe('profile.title');
  await page.show({ userID: 'erik' });
  // Loading erik aborts ada's call, and the page treats that as no failure.
  expect(first.state()).toBe('rejected');
  answer.resolve({ id: 'erik', firstName: 'Erik' });
  await vi.waitFor(() =>
    expect([page.title, page.widget?.querySelector('.fullName')?.textContent]).toEqual([
      'Erik',
      expect.stringContaining('Erik'),
    ]),
  );
});

test('fields are shown also if the server can’t say any more which ones', async () => {
  // An undefined `visible` on the first field is what makes the page call discover, which then
  // fails here with an ordinary error and not an abort.
  vi.spyOn(authMgr, 'getSortedBranchProfileFields').mockReturnValue([{ ...name, visible: undefined }]);
  vi.spyOn(api, 'discover').mockReturnValue(new PendingCall<never>().reject({ type: 'Oops' }));
  await page.show({ userID: 'ada' });
  answer.resolve({ id: 'ada', firstName: 'Ada' });
  await vi.waitFor(() => expect(page.widget?.querySelector('.fullName')).toBeTruthy());
});

test.each([
  [
    'was the home page makes way for the menu that comes',
    '/profile/ada',
    ['/content/menu/news', '/profile/ada'],
  ],
  ['was opened from the menu stays when that changes', '/content/menu/news', []],
])('on Android, a profile that %s', async (_, home, paths) => {
  vi.spyOn(appEnvironment, 'isAndroid', 'get').mockReturnValue(true);
  const goTo = vi.spyOn(navigationMgr, 'goTo').mockImplementation(() => {});
  // Has to be set before show: the page starts listening to the menu while it is first built, and
  // just if the home page is a profile at that moment.
  vel.getHomeLink = () => home;
  await page.show({ userID: 'ada' });
  // The stubbed navigation doesn't do this, and the page ignores the event unless it is the
  // current one.
  navigationMgr.page = page;
  // Changed before the event, since the page does nothing as long as the home link still leads to
  // a profile.
  vel.getHomeLink = () => '/content/menu/news';
  sessionEvents.emit('menuChanged', []);
  await settle();
  // With '/profile/ada' as home, the menu comes first and the profile after the pause; with the
  // menu as home, nobody listened and the list stays empty.
  expect(goTo.mock.calls.map(([path]) => path)).toEqual(paths);
});

/** Shows the own profile with these texts; returns its fields by name. */
async function showOwn(profile: Record<string, string>) {
  const fields = Object.keys(profile).map((slug) => ({ ...name, slug }));
  vi.spyOn(authMgr, 'getSortedBranchProfileFields').mockReturnValue(fields);
  // The id matches the one shown below, which makes this the own profile and its fields editable.
  authMgr._applySessionInfo({ user: { id: 'ada', profile } as unknown as SessionUser });
  await page.show({ userID: 'ada' });
  const find = ({ slug }: ProfileField) =>
    page.widget?.querySelector(`[name="${slug}"]`) as HTMLTextAreaElement;
  await vi.waitFor(() => expect(fields.every(find)).toBe(true));
  // A form that isn't in the document can't be submitted, and its fields can't get the focus.
  document.body.append(page.widget as HTMLElement);
  return Object.fromEntries(fields.map((field) => [field.slug, find(field)]));
}
const save = () => page.widget?.querySelector<HTMLElement>('[type="submit"]')?.click();

test('a field that is called like a part of the client looks like any other', async () => {
  const { menu } = await showOwn({ menu: 'Vegetarian' });
  // One label belongs to the field, and its slug appears neither as a class nor as an id.
  expect([menu.value, menu.labels?.length, document.querySelector('.menu, #menu')]).toEqual([
    'Vegetarian',
    1,
    null,
  ]);
});

test('on the own profile, fields follow what another window has saved, and only what was typed is sent', async () => {
  const update = vi.spyOn(api, 'updateUser').mockReturnValue(new PendingCall());
  const fields = await showOwn({ department: 'Sales', position: 'Clerk', location: 'Kassel' });
  // A trailing space doesn't count as typing: 'Sales ' still gives way to 'IT' below, and 'Kassel
  // ' isn't sent.
  for (const field of Object.values(fields)) field.value += ' ';
  fields.position.value = 'Head clerk';

  // The other window has changed the position too, but 'Head clerk' was typed here and wins.
  authMgr.updateUser({ id: 'ada', profile: { department: 'IT', position: 'Cook', location: 'Kassel' } });
  await vi.waitFor(() =>
    expect([fields.department.value, fields.position.value]).toEqual(['IT', 'Head clerk']),
  );
  save();
  // Checked right after the click, without waiting, so the request has to go out before the form's
  // first await gives way.
  expect(update).toHaveBeenCalledWith('me', { profile: { position: 'Head clerk' } });
});

test('after a save, fields show what the server has made of it, apart from what was typed meanwhile', async () => {
  const saved = new PendingCall<User>();
  vi.spyOn(api, 'updateUser').mockReturnValue(saved);
  const { phone, position } = await showOwn({ phone: '', position: 'Clerk' });
  phone.value = '0561-12';
  save();
  // Typed while the save is still pending, so it differs from the 'Clerk' that was sent.
  position.value = 'Cook';
  authMgr.updateUser({ id: 'ada', profile: { phone: '+49 561 12', position: 'Clerk' } });
  saved.resolve({ id: 'ada' });
  await vi.waitFor(() =>
    expect([phone.value, position.value, page.hasChanged()]).toEqual(['+49 561 12', 'Cook', true]),
  );
  // Back at the stored text, nothing counts as unsaved; so the phone field also takes '+49 561 12'
  // as its stored value.
  position.value = 'Clerk';
  expect(page.hasChanged()).toBe(false);
});
