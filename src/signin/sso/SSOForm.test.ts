/*
 * Tests the sign-on button: the address it starts from, when the terms are asked for, and how the
 * phone app handles the closing of the provider's tab. The app tests replace bridge.openTab with a
 * fake tab and keep its listener, so they can close the tab with a report of their choice. They
 * then check the session handed to vel.afterSignupStep or the error shown.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { bridge } from '../../core/bridge/bridge';
import type { TabClosedEvent } from '../../core/bridge/nativeBridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { SSOForm } from './SSOForm';

const show = vi.fn();

// vel is shared by all tests, so its fields are set afresh here; otherwise the 'ios' from
// signOnInApp would carry over to the next test.
beforeEach(() => {
  setGrowlAdapter({ show });
  Object.assign(vel, { version: '4.6.000', platform: 'web', native: false, afterSignupStep: vi.fn() });
});
afterEach(() => {
  vi.restoreAllMocks();
  show.mockReset();
  featureFlags.setDeployedFlags([]);
});

const returnURL = (form: SSOForm) => new URL(form.link).searchParams.get('returnURL');

test('the start address names the client and where it comes back to', () => {
  const origin = window.location.origin;
  // The second case below has a query of its own, so these parameters must follow with & instead
  // of a second question mark.
  const query = `deployedSlug=&returnURL=${encodeURIComponent(origin)}&clientVersion=4.6.000&platform=web`;
  const link = (baseURL: string) => new SSOForm({ baseURL }).link;
  expect(link('https://id.example/start')).toBe(`https://id.example/start?${query}`);
  expect(link('https://id.example/start?a=1')).toBe(`https://id.example/start?a=1&${query}`);
  const { baseURL } = appEnvironment.system;
  expect(new SSOForm({ type: 'SAML', id: 'c1' }).link).toBe(`${baseURL}/auth/saml/c1?${query}`);

  vel.component = 'admin';
  expect(returnURL(new SSOForm({}))).toBe(`${origin}/admin`);
  // beforeEach doesn't touch component, so the test sets it back itself.
  vel.component = 'client';
});

test('the terms come first, unless the branch asks for them later', () => {
  const confirm = vi.fn();
  new SSOForm({}, confirm).submit();
  expect(confirm).toHaveBeenCalledOnce();
  // The constructor reads the flag, so it must be set before the second form is made.
  featureFlags.setDeployedFlags(['no_pre_sso_legal_confirm']);
  expect(new SSOForm({}, confirm).showTermsConfirmation).toBeNull();
});

/** Signs on in the phone app; the result closes the provider's tab. */
async function signOnInApp() {
  Object.assign(vel, { platform: 'ios', native: 'ios' });
  let close: (report: TabClosedEvent) => void = () => {};
  const tab = {
    open: vi.fn(async () => {}),
    // Keeps the form's listener, so that calling close() later acts like the tab's 'closed' event.
    addListener: (_: string, listener: typeof close) => (close = listener),
  };
  vi.spyOn(bridge, 'openTab').mockResolvedValue(tab as unknown as BridgeTab);
  const form = new SSOForm({ name: 'Kesmo' });
  const button = form.getWidget().querySelector('button') as HTMLButtonElement;
  button.click();
  // nativeTab is set only after openTab has resolved, and the listener is added in the same step,
  // so close() works from here on.
  await vi.waitFor(() => expect(form.nativeTab).toBe(tab));
  return { form, button, tab, close: (report: TabClosedEvent) => close(report) };
}

test('in the phone app the session comes back with the address that closes the tab', async () => {
  const { form, button, tab, close } = await signOnInApp();
  expect(button.disabled).toBe(true);
  // With a tab still open, restart() loads the same link in it instead of opening another.
  form.restart();
  expect(tab.open).toHaveBeenCalledWith({ url: form.link });
  close({ url: `${appEnvironment.nativeSSOReturnURL}?sessionID=s1` });
  expect(vel.afterSignupStep).toHaveBeenCalledWith(null, 's1', undefined, expect.any(Function));
  expect(button.disabled).toBe(false);
});

// The reports stand for a user who closes the tab, an error sent as JSON whose type is kept, and
// one that isn't JSON and falls back to the general type.
test.each<[TabClosedEvent, string]>([
  [{ userCancelled: true }, 'SSOAuthenticationFailedException'],
  [{ url: '?error=%7B%22type%22%3A%22SSOCanceledException%22%7D' }, 'SSOCanceledException'],
  [{ url: '?error=broken' }, 'SSOAuthenticationFailedException'],
])('without a session (%j) the user can read why and try again', async ({ url, ...report }, type) => {
  const { button, close } = await signOnInApp();
  // A cancelled report has no url, and && keeps it undefined instead of joining the text
  // 'undefined' to the address.
  close({ ...report, url: url && appEnvironment.nativeSSOReturnURL + url });
  expect(show).toHaveBeenCalledWith({ type }, { type: 'error' });
  expect(vel.afterSignupStep).not.toHaveBeenCalled();
  expect(button.disabled).toBe(false);
});
