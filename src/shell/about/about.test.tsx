/*
 * Checks what the support learns about the app: the diagnostic lines below a feedback mail, the
 * details that repeated taps on the version reveal, and the page with the packages' licences. The
 * mail body is compared as a whole string, whereas the components are rendered and clicked. Fetch,
 * the commit hash and the session are replaced by spies, which are put back after each test.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { authMgr } from '../../core/session/authMgr';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { AppVersionItem } from './AppVersionItem';
import { buildFeedbackMailBody } from './buildFeedbackMailBody';
import { DependenciesPage } from './DependenciesPage';
import type { Diagnostics } from './Diagnostics';

/**
 * The base case is a phone whose two locales differ; the rows below override just the fields they
 * are about.
 */
const phone: Diagnostics = {
  version: '4.6.000',
  slug: 'kesmo',
  platform: 'android',
  osVersion: '15',
  device: 'Pixel',
  locale: 'de_DE',
  clientLocale: 'en_US',
  userAgent: 'a browser',
  user: { id: '42' },
};

afterEach(() => {
  vi.restoreAllMocks();
});

test.each<[Partial<Diagnostics>, string[]]>([
  [
    {},
    [
      'App version: 4.6.000 (kesmo)',
      'Device OS: Android 15',
      'Device model: Pixel',
      'Account info: 42',
      'Language: de_DE/en_US',
    ],
  ],
  [
    { platform: 'ios', device: undefined, clientLocale: 'de_DE' },
    ['App version: 4.6.000 (kesmo)', 'Device OS: iOS 15', '', 'Account info: 42', 'Language: de_DE'],
  ],
  [
    { platform: 'web', slug: undefined, user: null, clientLocale: 'de_DE' },
    ['App version: 4.6.000', 'Browser info: a browser', 'Account info: -', 'Language: de_DE'],
  ],
])('a mail to the support describes the app and the device: %o', (changes, lines) => {
  // Overrides win even when they are undefined: a missing device leaves an empty line on a phone,
  // while a browser has no device lines at all.
  expect(buildFeedbackMailBody({ ...phone, ...changes })).toBe(`\n\n----------\n${lines.join('\n')}`);
});

test('the fifth tap on the version shows what the support needs', () => {
  vi.spyOn(appEnvironment, 'commitHash', 'get').mockReturnValue('abc');
  vi.spyOn(authMgr, 'getSessionInfo').mockReturnValue({});
  const { container } = render(<AppVersionItem />);
  const item = () => container.querySelector('.app-version') as Element;
  for (let tap = 0; tap < 4; tap++) fireEvent.click(item());
  expect(screen.queryByTestId('copyButton')).toBeNull();
  // These are taps five to seven: the fifth reveals the button, and the two after it must neither
  // hide nor double it.
  for (let tap = 0; tap < 3; tap++) fireEvent.click(item());
  expect(screen.getAllByTestId('copyButton')).toHaveLength(1);
  expect(item().textContent).toContain('(abc; Backend unavailable)');
});

test('packages show their licence on request, those without one stay closed', async () => {
  const packages = [{ name: 'with', licenseText: 'Do as you like' }, { name: 'without' }];
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response(JSON.stringify(packages)));
  render(<DependenciesPage />);
  fireEvent.click(await screen.findByRole('button', { name: 'with' }));
  expect(screen.getByText('Do as you like')).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: 'without' }));
  expect(screen.getByRole('button', { name: 'without' }).getAttribute('aria-expanded')).toBe('false');
});

test('only a lost connection is reported, not leaving the page', async () => {
  const show = vi.fn();
  setGrowlAdapter({ show });
  // The promise settles only when the signal aborts, which unmounting the page brings about.
  vi.spyOn(window, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', () => reject(options.signal?.reason));
      }),
  );
  render(<DependenciesPage />).unmount();
  // The rejection is handled in microtasks, so a wrong message would have appeared by the next
  // timer.
  await new Promise((resolve) => setTimeout(resolve));
  expect(show).not.toHaveBeenCalled();

  // Now nothing aborts the signal, so the same rejection path has to report the failure.
  vi.mocked(window.fetch).mockRejectedValue(new TypeError('offline'));
  render(<DependenciesPage />);
  await vi.waitFor(() => expect(show).toHaveBeenCalledOnce());
});
