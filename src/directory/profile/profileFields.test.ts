/*
 * Checks which profile fields somebody sees, which of them they may change, and what link a
 * field's text leads to. The mocked session hands out one fixed list of fields, and the mocked
 * feature flags answer from a set that each test fills before it asks. The results are joined into
 * one string, so order, presence and the right to edit are compared at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ProfileField } from '../../core/records/branch';
import { authMgr } from '../../core/session/authMgr';
import { getFieldLink } from './fieldLinks';
import { getShownFields } from './profileFields';

const field = (slug: string, more?: Partial<ProfileField>): ProfileField => ({
  slug,
  type: 'string',
  ...more,
});
/**
 * Apart from plain ones, the list has a field for each rule: team is optional, grade is read-only
 * and secret is hidden.
 */
const fields = [
  field('avatar', { type: 'image', format: 'userAvatar' }),
  field('firstName'),
  field('lastName'),
  field('team', { optional: true }),
  field('grade', { readOnly: true }),
  field('secret', { visible: false }),
  field('site'),
];
/**
 * Shared by the tests of this module, so it has to be emptied after each of them.
 */
const flags = new Set<string>();

beforeEach(() => {
  vi.spyOn(authMgr, 'getSortedBranchProfileFields').mockReturnValue(fields);
  vi.spyOn(featureFlags, 'has').mockImplementation((flag) => flags.has(flag));
});
afterEach(() => {
  flags.clear();
  vi.restoreAllMocks();
});

/** The fields, those that can be changed with a pencil. */
const show = (isMyself: boolean, profile = {}) =>
  getShownFields({ id: 'ada', profile }, isMyself)
    .map((shown) => shown.field.slug + (shown.isEditable ? '✎' : ''))
    .join(' ');

test.each<[string, string, string?]>([
  ['all that isn’t read-only', 'avatar✎ firstName✎ lastName✎ team✎ grade site✎'],
  ['optional fields alone', 'avatar firstName team✎ grade', 'preview_profile_readonly'],
  ['the picture', 'avatar✎ firstName team✎ grade', 'preview_profile_texts_readonly'],
])('people can change %s', (_, shown, flag) => {
  // The flag has to be set before show runs, because the fields look it up at that moment.
  if (flag) flags.add(flag);
  // Grade is filled in, or it would vanish as an empty field that can't be changed. Secret is
  // filled in too, so it can be missing for no other reason than its visibility.
  expect(show(true, { grade: '4', secret: 'x' })).toBe(shown);
});

test('others see name and picture, and of the rest what is filled in', () => {
  expect(show(false)).toBe('avatar firstName');
  // The last name stays away although it has a value, because it isn't a field of its own unless
  // it can be edited.
  expect(show(false, { lastName: 'Okafor', site: 'Kassel' })).toBe('avatar firstName site');
});

// The second uri has a scheme inside its query, which must not count as its own: https is still
// put in front.
test.each([
  ['phone', '+49 (561) 55', 'tel:+4956155'],
  ['email', 'a@kesmo.example', 'mailto:a@kesmo.example'],
  ['uri', 'www.kesmo.example?to=https://x.de', 'https://www.kesmo.example?to=https://x.de'],
  ['uri', 'http://kesmo.example', 'http://kesmo.example'],
  ['uri', 'javascript://x.de/%0aalert(1)', undefined],
  ['address', 'Halle 3 & 4', 'https://maps.example/?q=Halle%203%20%26%204'],
  ['slack', 'ada o', 'https://chat.example/team/ada%20o'],
  ['linkedin', 'ada', undefined],
  ['simpleString', 'www.kesmo.example', undefined],
])('%s: "%s" leads to %s', (format, text, href) => {
  const webURLs = { maps: 'https://maps.example', slackProfiles: 'https://chat.example/team/' };
  // The spread reads the system while the spy still passes through to the real getter, so all
  // settings but webURLs are kept.
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({ ...appEnvironment.system, webURLs });
  expect(getFieldLink(format, text)?.href).toBe(href);
});
