/*
 * Drives the sign-in page as a user would and checks what it shows, sends and remembers. A test
 * hands made-up views to openPage, which puts the page's widget into the document; press and input
 * then act on real elements, while fakeServer answers the requests. The page, the storage and the
 * growl mock are shared by the tests, so the hooks have to reset them. The first test needs no
 * page and calls createViewFromError directly.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import type { OnboardingField, OnboardingView } from '../../core/records/onboarding';
import { fakeServer } from '../../core/requests/fakeServer';
import { vel } from '../../core/root/vel';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { storageMgr } from '../../core/storage/storageMgr';
import { createViewFromError } from './createViewFromError';
import page from './OnboardingSigninPage';

/**
 * Stands in for the growl messages. Its calls pile up across tests until mockReset, and the checks
 * for a single call rely on that reset.
 */
const show = vi.fn();

beforeEach(() => {
  Object.assign(vel, { platform: 'web', native: false, mobile: false });
  setGrowlAdapter({ show });
});
afterEach(() => {
  page.dispose();
  storageMgr.clear();
  // Gives back the onboarding getter that openPage replaces, and api.discover.
  vi.restoreAllMocks();
  show.mockReset();
});

/**
 * The action is called submit because a followed link submits a view under that name. The extras
 * are spread last and may replace the type or the links.
 */
const form = (id: string, fields: OnboardingField[], more: Partial<OnboardingView> = {}): OnboardingView => ({
  id,
  type: 'form',
  links: { submit: { href: `https://a.example/api/${id}`, method: 'POST', form: fields } },
  ...more,
});
const identifier: OnboardingField = { id: 'identifier', format: 'mixed', required: true };
const secret: OnboardingField = { id: 'secret', format: 'password', required: true };

function openPage(...views: OnboardingView[]): HTMLElement {
  // Replaces the getter itself, so each read during a test gets these views. This has to come
  // before the widget is first asked for.
  vi.spyOn(appEnvironment, 'onboarding', 'get').mockReturnValue({ views });
  document.body.append(page.getWidget());
  return page.getWidget();
}
/**
 * Looks the element up anew on each call, since rendering views again creates new inputs.
 */
const input = (name: string) => document.querySelector<HTMLInputElement>(`[name="${name}"]`);
/**
 * A selector without a match presses nothing; the mistake then shows in a later expectation.
 */
const press = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();
const shownViews = () =>
  [...document.querySelectorAll<HTMLElement>('.signin-view')].map(({ dataset }) => dataset.viewId);

test.each([
  [
    ['secret', 'badge', 'firstName', 'team'],
    ['firstName', 'team', 'badge', 'secret'],
  ],
  [
    ['badge', 'emails.primary', 'userName'],
    ['userName', 'emails.primary', 'badge'],
  ],
])('a demand for %j asks in the order %j', (names, order) => {
  // The parameters all get the same definition, so only their names can decide the order.
  const parameters = Object.fromEntries(names.map((name) => [name, { required: true }]));
  const error = { type: 'InputRequiredException', links: { update: { href: '/', parameters } } };
  // In the first case badge is demanded before team but asked after it, and secret moves from
  // first to last.
  expect(createViewFromError(error).links?.update?.form?.map(({ id }) => id)).toEqual(order);
});

test('each way opens alone and leads back to all of them', () => {
  const embedded = form('signin', [identifier, secret], { display: 'embedded' });
  openPage(embedded, form('accesscode', [secret], { display: 'button' }), form('access', [secret]));
  // The view access is missing because getAllViews leaves out that id.
  expect(shownViews()).toEqual(['signin', 'accesscode']);
  press('[data-view-link="accesscode"]');
  // Its display is still button, but a view opened through its link carries previousViews and
  // therefore expands.
  expect(shownViews()).toEqual(['accesscode']);
  // Two views lie behind, so the general text appears instead of one view's label.
  expect(document.querySelector('.back-link')?.textContent).toBe('new-signin.other-signin-options');
  press('.back-link');
  expect(shownViews()).toEqual(['signin', 'accesscode']);
});

// The id mixed becomes recovery_mixed, one of the views with two steps: planFields holds the code
// back until the identifier is known, then fixes the identifier and requires the code. Going back
// deletes the params of that view, so the identifier can be edited again.
test('a recovery asks for the code once it knows whose it is, and forgets both on the way back', async () => {
  fakeServer(() => ({ body: { identifier: 'emails/primary' } }));
  const recovery = form('mixed', [identifier, { id: 'recoveryCode', format: 'text' }]);
  openPage(form('signin', [identifier, secret], { display: 'embedded', recovery }));
  press('.recovery');
  expect(input('recoveryCode')).toBeNull();
  (input('identifier') as HTMLInputElement).value = 'ada@kesmo.example';
  press('.type-submit');
  await vi.waitFor(() => expect(input('recoveryCode')?.required).toBe(true));
  expect([input('identifier')?.value, input('identifier')?.disabled]).toEqual(['ada@kesmo.example', true]);
  expect(show).toHaveBeenCalledWith('new-signin.recovery.sent-email', { type: 'warning' });
  press('.back-link');
  press('.recovery');
  expect(input('identifier')?.disabled).toBe(false);
});

test.each([
  ['a name alone', { action: 'signin', identifier: 'ada', password: 'true' }, ['ada', '']],
  ['a recovery', { action: 'recovery', identifier: 'ada', recoveryCode: 'true' }, ['ada', '']],
])('a link with %s fills it in and leaves the rest to its user', (_, parameters, values) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const server = fakeServer(() => ({ body: {} }));
  // The code must be marked as required here: recovery_code is not among the views with two steps,
  // so planFields wouldn't add that, and a form without gaps would be submitted.
  const code = { id: 'recoveryCode', format: 'text', required: true };
  const recovery = form('code', [identifier, code], { display: 'embedded' });
  openPage(form('signin', [identifier, secret], { display: 'embedded', recovery }));
  page.handleURLAction(parameters);
  // Passes both waits of a followed link, 500 ms for opening and 10 ms before submitting, so a
  // wrong submission would show up in the requests.
  vi.advanceTimersByTime(1000);
  expect([...document.querySelectorAll('input')].map(({ value }) => value)).toEqual(values);
  expect(server.requests).toEqual([]);
});

// Empty optional fields are skipped, so secret and team don't appear in the body. The address
// starts as null and would be overwritten only by a typed value.
test('what may stay empty is left out, but for the address, which is removed', async () => {
  const server = fakeServer(() => ({ status: 400, body: { type: 'Any' } }));
  const email = { id: 'emails/primary', format: 'email' };
  openPage(form('profile', [email, { ...secret, required: false }, { id: 'team', format: 'text' }]));
  press('.type-submit');
  await vi.waitFor(() => expect(show).toHaveBeenCalledExactlyOnceWith({ type: 'Any' }, { type: 'error' }));
  expect(server.requests.map(({ body }) => body)).toEqual([{ 'emails/primary': null, locale: 'en_US' }]);
});

test('a session without a user is asked for once, and no password is remembered', async () => {
  fakeServer(() => ({ body: { sessionID: 's1' } }));
  const discover = vi
    .spyOn(api, 'discover')
    .mockImplementation(() => new PendingCall<ApiError>().resolve({}) as never);
  openPage(form('signin', [identifier, secret]));
  (input('identifier') as HTMLInputElement).value = 'ada';
  (input('secret') as HTMLInputElement).value = 'good-morning';
  press('.type-submit');
  await vi.waitFor(() => expect(show).toHaveBeenCalledOnce());
  expect(discover).toHaveBeenCalledOnce();
  // A submission from signin starts with an empty record and copies just the known names, which
  // don't include secret.
  expect(storageMgr.getItem('signin_credentials')).toEqual({ identifier: 'ada' });
  expect(document.querySelector('.type-submit')?.hasAttribute('disabled')).toBe(false);
});
