/*
 * Fakes a device by user agent, touch, screen width and address hash, then checks the classes on
 * the document root and the fields on vel. The detect helper sets all four before it runs
 * detectPlatform, which reads them anew on each call. The hook undoes the fakes, since the window
 * outlives a case.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { vel } from '../root/vel';
import { detectPlatform } from './detectPlatform';

const mac =
  'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 Version/17.0 Safari/605.1.15';
const windows = 'Mozilla/5.0 (Windows NT 10.0) AppleWebKit/537.36 Chrome/130.0.0.0 Safari/537.36';
const firefox = 'Mozilla/5.0 (Android 14; Mobile; rv:130.0) Gecko/130.0 Firefox/130.0';
const androidTablet =
  'Mozilla/5.0 (Linux; Android 14; SM-X200) AppleWebKit/537.36 Chrome/130.0.0.0 Safari/537.36';

function detect(userAgent: string, { touch = false, width = 1400, hash = '' } = {}) {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  vi.stubGlobal('screen', { width });
  // detectPlatform asks only whether the property exists, so null counts as touch, and without
  // touch it has to be deleted.
  if (touch) vi.stubGlobal('ontouchstart', null);
  else Reflect.deleteProperty(window, 'ontouchstart');
  window.location.hash = hash;
  // detectPlatform only adds classes; those of the case before would otherwise still be there.
  document.documentElement.className = '';
  expect(detectPlatform()).toBe(true);
  return document.documentElement.className;
}

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  window.location.hash = '';
});

// With touch, a width of 599 is just under the limit of 600 and makes even Windows compact and
// mobile. The laptop's 341 changes nothing, because width counts only with touch.
test.each([
  ['a Mac', mac, {}, 'not-android web mouse desktop wide non-retina browser safari design-v2', 'mac'],
  ['an iPad that poses as a Mac', mac, { touch: true }, 'not-android web touch mobile wide', 'ios'],
  [
    'an Android phone',
    firefox,
    { touch: true, width: 400 },
    'not-android web touch mobile compact',
    'android',
  ],
  [
    'an Android tablet',
    androidTablet,
    { touch: true, width: 900 },
    'not-android web touch mobile wide',
    'android',
  ],
  ['a narrow screen', windows, { touch: true, width: 599 }, 'not-android web touch mobile compact', 'win'],
  ['a laptop at 400 %', windows, { width: 341 }, 'not-android web mouse desktop wide', 'win'],
])('describes %s', (_, userAgent, device, classes, os) => {
  expect(detect(userAgent, device)).toContain(classes);
  expect(vel.os).toBe(os);
});

// The unknown device adds nothing to the Windows user agent and so stays a desktop, yet its hash
// is still kept as simulated.
test.each([
  ['#__simulate_android_phone_public', 'mobile compact', true],
  ['#__simulate_ios_phone', 'mobile compact iphone', false],
  ['#__simulate_ios_tablet', 'mobile wide', false],
  ['#__simulate_fridge', 'desktop wide', false],
])('simulates %s', (hash, layout, isPublic) => {
  const classes = detect(windows, { hash });
  expect(classes).toContain(layout);
  expect(classes).toContain('simulated');
  expect(vel.simulated).toBe(hash);
  expect(vel.publicMode).toBe(isPublic);
});

test('knows the phone app by its native bridge', () => {
  vi.stubGlobal('nativeBridge', { is: { ios: () => true } });
  // The Mac user agent names no iPhone: compact comes from touch at a width of 390, and iphone
  // follows from ios and compact.
  const classes = detect(mac, { touch: true, width: 390 });
  expect(classes).toBe('not-android ios touch mobile compact iphone non-retina native design-v2');
  expect(vel.native).toBe('ios');
});
