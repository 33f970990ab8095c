/*
 * Clicks links on a simulated desktop, iPhone and Android and checks where `openLink` sends them.
 * The bridge, `window.open` and `goTo` are replaced by fakes that write to one shared log, and
 * `click` returns that log as a string to compare. A test calls `runOn` first, because it sets the
 * platform, empties the log and installs the spies that the cleanup after the previous test
 * removed.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Deferred } from '../../core/deferred/Deferred';

/**
 * Mock factories are hoisted above the imports, so the state they use has to be hoisted too.
 */
const seen = vi.hoisted(() => ({ log: [] as string[], hasNativeSide: false }));
vi.mock('../../core/bridge/bridge', () => ({
  // A getter, so that each read sees what `runOn` set last; a plain value would stay as it was
  // when the module was first loaded.
  get hasNativeSide() {
    return seen.hasNativeSide;
  },
  bridge: {
    composeMail: (mail: object) => seen.log.push(`mail ${JSON.stringify(mail)}`),
    openTab: async ({ url }: { url: string }) => {
      seen.log.push(`tab ${url}`);
      // `openNativeTab` adds listeners as soon as the tab is there, so the fake needs this method.
      return { addListener: () => {} };
    },
  },
}));
const { api } = await import('../../core/api/api');
const { appEnvironment } = await import('../../core/environment/appEnvironment');
const { navigationMgr } = await import('../../core/navigation/navigationMgr');
const { vel } = await import('../../core/root/vel');
const { openLink } = await import('./openLink');

const systems = {
  desktop: { native: false, mobile: false },
  iPhone: { native: 'ios', mobile: true },
  android: { native: 'android', mobile: true },
} as const;

function runOn(system: keyof typeof systems): void {
  Object.assign(vel, systems[system]);
  seen.log = [];
  seen.hasNativeSide = vel.native !== false;
  window.nativeBridge = { utils: { openURL: (url) => seen.log.push(`system ${url}`), canOpenURL: () => {} } };
  vi.spyOn(window, 'open').mockImplementation((url) => {
    seen.log.push(`window ${url}`);
    return null;
  });
  vi.spyOn(navigationMgr, 'goTo').mockImplementation((path) => void seen.log.push(`page ${path}`));
}

/** Clicks a link to the address and tells what came of it. */
async function click(href: string, options = {}): Promise<string> {
  // The click lands on the inner element, so `openLink` has to find the link through `closest`.
  document.body.innerHTML = '<a><b>Link</b></a>';
  document.querySelector('a')?.setAttribute('href', href);
  // Assigning the property replaces the handler of an earlier click, so one click isn't logged
  // twice.
  document.body.onclick = (event) => {
    const isLeft = openLink(options, event);
    if (isLeft) seen.log.push('browser');
    // For a clicked link, the result and the event must agree: true leaves the default action
    // alone, false has prevented it.
    expect(event.defaultPrevented).toBe(!isLeft);
    event.preventDefault();
  };
  document.querySelector('b')?.click();
  // The code for tabs of the phone app comes when it is needed.
  await vi.dynamicImportSettled();
  return seen.log.join();
}

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  // This is a plain assignment and no spy, so restoring the mocks wouldn't remove it.
  navigationMgr.beforeNavigation = undefined;
});

const outside = 'https://elsewhere.example/a';
const byDefault = { useDefault: true };

// An empty result means that nothing opened: the script addresses come back empty from
// `sanitizeURL`, yet the click is still prevented. In the mail rows, "%26" becomes "&", "1+1"
// keeps its plus, and the malformed "100%" passes unchanged.
test.each([
  ['desktop', outside, {}, `window ${outside}`],
  ['desktop', outside, byDefault, 'browser'],
  ['desktop', '/settings/account', {}, 'page /settings/account'],
  ['desktop', 'mailto:a@b.example?subject=x', {}, 'window /mail/mail.html#mailto:a@b.example?subject=x'],
  ['desktop', 'CORVANE://Profile/7', {}, 'page /profile/7'],
  ['desktop', 'sip:123', {}, 'browser'],
  ['desktop', 'javascript:alert(1)', byDefault, ''],
  ['desktop', ' java\nscript:alert(1)', {}, ''],
  ['iPhone', 'javascript:alert(1)', {}, ''],
  ['iPhone', outside, {}, `tab ${outside}`],
  ['iPhone', outside, byDefault, `system ${outside}`],
  ['iPhone', 'tel:123', {}, 'system tel:123'],
  [
    'iPhone',
    'mailto:a@b.example?subject=Q%26A&body=1+1',
    {},
    'mail {"to":"a@b.example","subject":"Q&A","body":"1+1"}',
  ],
  ['iPhone', 'mailto:100%@b.example', {}, 'mail {"to":"100%@b.example","subject":"","body":""}'],
  ['android', 'mailto:a@b.example', {}, 'browser'],
  ['android', 'https://elsewhere.example/plan.pdf', {}, 'browser'],
  ['android', outside, {}, `tab ${outside}`],
] as const)('on %s, "%s" with %j: %s', async (system, address, options, result) => {
  runOn(system);
  expect(await click(address, options)).toBe(result);
});

test('an address without a link opens too', () => {
  runOn('desktop');
  expect(openLink(byDefault, outside)).toBe(false);
  expect(openLink(null, null)).toBe(false);
  expect(seen.log).toEqual([`window ${outside}`]);
});

test('the embedding host can take a link over', async () => {
  runOn('desktop');
  // `push` returns the new length, at least 1, so the comparison gives the false that vetoes the
  // navigation.
  navigationMgr.beforeNavigation = (address) => seen.log.push(`host ${address}`) === 0;
  expect(await click(outside, byDefault)).toBe(`host ${outside}`);
});

test('on Android protected media open with a token, which no other server sees', async () => {
  runOn('android');
  const tokens = vi
    .spyOn(api, 'getSecureMediaToken')
    .mockImplementation(() => new Deferred().resolve({ token: 'T', lifetime: 60 }) as never);
  const path = '/media/raw/secure/plan.txt';
  const own = appEnvironment.system.baseURL + path;

  // The address already has a query, so the token is joined with "&".
  expect(await click(`${own}?size=1`)).toBe(`tab ${own}?size=1&token=T`);
  const link = document.querySelector('a') as HTMLAnchorElement;
  // The token is in the link only during the second click; afterwards the old address is back.
  expect(link.href).toBe(`${own}?size=1`);

  runOn('android');
  expect(await click(`https://elsewhere.example${path}`)).toBe(`tab https://elsewhere.example${path}`);
  // The one call stems from the app's own server; the same path elsewhere asked for no token.
  expect(tokens).toHaveBeenCalledTimes(1);
});
