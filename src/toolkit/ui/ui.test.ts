/*
 * Checks the toolkit through its assembled object, as callers of that object reach it: loading
 * buttons, accept lists, the cookie decision for sign-in views and the texts of failures. The
 * button tests work on real elements and compare the markup before and after. The failure test
 * draws real toasts and reads the newest one, so its steps build on each other.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { Growl } from '../toast/Growl';
import { ui } from './ui';

afterEach(() => vi.restoreAllMocks());

test('a button loads once at a time and looks as before afterwards', () => {
  const button = document.createElement('button');
  button.innerHTML = '<b>Save</b>';
  // Whatever isn't exactly false starts the loading, even a text.
  expect(ui.setBtnLoading(button, 'yes', 'Saving …', true)).toBe(button);
  // The disabled attribute from the first call turns this one away before it can change the text
  // or add a second spinner.
  expect(ui.setBtnLoading(button, true, 'Again', true)).toBeNull();
  expect(button.textContent).toBe('Saving …');
  expect(button.querySelectorAll('.loader-wrapper')).toHaveLength(1);
  ui.setBtnLoading(button, false);
  expect(button.outerHTML).toBe('<button><b>Save</b></button>');
});

test('a button that loads under its own name keeps what it holds, or is given meanwhile', () => {
  const button = document.createElement('button');
  button.innerHTML = '<i aria-hidden="true">K</i> Like';
  const icon = button.firstChild;
  // With its own markup as the text nothing is stored for later, so the end takes out just the
  // spinner and the icon remains the same node.
  ui.setBtnLoading(button, true, button.innerHTML, true);
  expect(button.textContent).toBe('K Like');
  ui.setBtnLoading(button, false);
  expect(button.firstChild).toBe(icon);
  ui.setBtnLoading(button, true, button.innerHTML, true);
  // This also throws out the spinner; removing it once more at the end does no harm, and no stored
  // content overwrites the new text.
  button.textContent = 'Liked';
  ui.setBtnLoading(button, false);
  expect(button.outerHTML).toBe('<button>Liked</button>');
});

test.each([
  ['image/*', true],
  ['*', true],
  ['', true],
  ['image/png, video/*', true],
  ['image', false],
  ['video/*', false],
])('a PNG picture in the accept list "%s": %s', (accept, isAccepted) => {
  expect(ui.checkMimeType({ type: 'image/png' }, accept)).toBe(isAccepted);
  expect(ui.checkMimeType({}, accept)).toBe(false);
});

// For "bonding" the key's presence counts, whatever its value, while "recovery_mixed" needs a
// filled identifier.
test.each([
  ['signin', {}, 'web', true],
  ['signin', {}, 'android', false],
  ['recovery_mixed', {}, 'ios', false],
  ['recovery_mixed', { recovery_mixed: { identifier: 'ada' } }, 'ios', true],
  ['bonding', { bonding: { 'emails/primary': '' } }, 'web', true],
  ['welcome', {}, 'web', false],
] as const)(
  'the view %s with %j on %s signs in with a cookie: %s',
  (id, parameters, platform, usesCookie) => {
    vi.spyOn(featureFlags, 'has').mockReturnValue(true);
    vel.platform = platform;
    expect(ui.useCookieHandlingForView({ id }, parameters)).toBe(usesCookie);
  },
);

test('failures say what the user can understand, and cancelled calls say nothing', () => {
  setGrowlAdapter({ show: (message, options) => void new Growl(message, options) });
  const shown = () => [...document.querySelectorAll('.growl')].at(-1)?.textContent;
  i18n.set('error.unknown-error', 'Something went wrong.');
  i18n.set('error.req-abort-bad-connection', 'You are offline.');
  i18n.set('error.FileUpload.possibly-too-big', 'At most {0}.');
  ui.defaultOnError({ type: 'req-abort-by-user' });
  expect(shown()).toBeUndefined();
  // The type makes the error speak for itself; without it the message "Failed to fetch" would be
  // shown.
  ui.defaultOnError(Object.assign(new Error('Failed to fetch'), { type: 'req-abort-bad-connection' }));
  expect(shown()).toBe('You are offline.');
  ui.defaultOnError(new Error('The file is empty'));
  expect(shown()).toBe('The file is empty');
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const mistake = new TypeError("Cannot read properties of null (reading 'id')");
  for (const unknown of [undefined, mistake]) {
    ui.defaultOnError(unknown);
    expect(shown()).toBe('Something went wrong.');
  }
  // A missing error is no Error object, so it gets the general text without a log entry.
  expect(log).toHaveBeenCalledExactlyOnceWith(mistake);
  ui.defaultOnUploadError({ type: 'RequestEntityTooLargeException' });
  expect(shown()).toBe('At most 25.0 MB.');
  // This type is among the reasons unrelated to size, so the limit of 1024 bytes never reaches the
  // text.
  ui.defaultOnUploadError({ type: 'req-abort-bad-connection' }, 1024);
  expect(shown()).toBe('You are offline.');
});
