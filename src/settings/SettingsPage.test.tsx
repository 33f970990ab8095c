/*
 * Checks which links the settings page shows to users, to visitors and on devices that sign in by
 * themselves, and which notification toggles different users get. Each test applies its session to
 * the shared `authMgr`, sets `options` where the edition matters, and compares links in page order
 * or a text built from `getSections`. The spies are renewed for each test, but the session stays
 * in `authMgr`, so a test has to apply its own first.
 */
import { render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { WhitelabelOptions } from '../core/environment/appConfig';
import { appEnvironment } from '../core/environment/appEnvironment';
import type { LegalItem } from '../core/records/branch';
import type { SessionInfo } from '../core/records/session';
import { authMgr } from '../core/session/authMgr';
import { getSections } from './notificationSections';
import { SettingsPage } from './SettingsPage';

/**
 * Inside this module the name hides the global `document`. The cast is needed because the record
 * has only some of the fields of a `LegalItem`.
 */
const document = (slug: string, visibility = 'all') =>
  ({ id: slug, slug, visibility, localization: {} }) as unknown as LegalItem;
const branch = {
  id: 'b1',
  slug: 'kesmo',
  config: {
    availableLocales: ['en_US', 'de_DE'],
    whitelabelConfig: { legal: { items: [document('privacy'), document('licences', 'none')] } },
  },
};
const ada: SessionInfo = {
  user: { id: 'ada', branch, config: {}, emails: { primary: { value: 'ada@kesmo.example' } } },
  plugins: { data: ['news', 'chat'].map((id) => ({ id })) },
};
let options: WhitelabelOptions = {};

beforeEach(() => {
  options = {};
  // The mock reads `options` when it is called, so a test can still assign other options after
  // this setup.
  vi.spyOn(appEnvironment, 'getWhitelabelOption').mockImplementation((name) => options[name]);
  vi.spyOn(appEnvironment, 'branchSnapshot', 'get').mockReturnValue(branch);
});
afterEach(() => vi.restoreAllMocks());

const listEntries = async () => {
  render(new SettingsPage().render());
  // The legal documents may appear late, so this waits for one of them. With automatic sign-in
  // they are left out, and the second operand ends the wait.
  await vi.waitFor(() =>
    expect(screen.queryByText('privacy') ?? appEnvironment.autoLoginEnabled).toBeTruthy(),
  );
  return screen.getAllByRole('link').map((link) => link.getAttribute('href'));
};

// The licences are missing because their visibility is `none`. Recommending, mail and support page
// make three offers, more than two, so the single feedback entry stands for them. Signing out is a
// button and therefore not among the links.
test('users find their settings, the documents listed for them, and one entry for all help', async () => {
  authMgr._applySessionInfo(ada);
  const own = ['/settings/notifications', '/settings/language', '/settings/account'];
  expect(await listEntries()).toEqual([...own, '/legal/privacy', '/settings/feedback', '/about/app']);
});

// Without support by mail two offers remain, which is not more than two, so the entries are listed
// singly. The helpdesk address comes from the translations, hence any string will do.
test('visitors find every document, and the ways to get help when there are few', async () => {
  authMgr._applySessionInfo({});
  options = { disableSupportEmail: true };
  const helpdesk = expect.any(String);
  expect(await listEntries()).toEqual(['/legal/privacy', '/legal/licences', helpdesk, '/about/app']);
  screen.getByText('helpdesk');
});

test('on a device that signs in by itself nobody reaches the account', async () => {
  authMgr._applySessionInfo(ada);
  vi.spyOn(appEnvironment, 'autoLoginEnabled', 'get').mockReturnValue(true);
  expect(await listEntries()).toEqual(['/settings/notifications', '/settings/language']);
});

// The columns are the name in the title, the fields that replace those of the user, the options of
// the edition, and the expected sections, each written as its id followed by its toggles.
test.each<[string, Partial<NonNullable<SessionInfo['user']>>, WhitelabelOptions, string]>([
  ['everybody', {}, {}, 'posts push email, comments push, chat push'],
  [
    'who signed up with a code',
    { credentials: { simpleCode: true } },
    {},
    'posts push, comments push, chat push',
  ],
  ['who has left the chat', { config: { chatOptOut: true } }, {}, 'posts push email, comments push'],
  ['a reduced edition', {}, { quenlorAdjustments: true }, 'posts push'],
])('%s can be notified of some things', (_, change, edition, expected) => {
  options = edition;
  authMgr._applySessionInfo({ ...ada, user: { ...ada.user, ...change } as SessionInfo['user'] });
  expect(
    getSections()
      .map(({ id, toggles }) => [id, ...toggles].join(' '))
      .join(', '),
  ).toBe(expected);
});
