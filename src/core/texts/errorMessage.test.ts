/*
 * Runs errors of many shapes through getErrorMessage and compares the result with the real English
 * texts. The texts are read from the build and put into the shared dictionary while the module
 * loads; the expected sentences come from the same source, so rewording a text breaks nothing
 * here. What is under test is therefore the choice of key, variant and placeholder values.
 */
import { afterEach, expect, test } from 'vitest';
import { readTexts } from '../../../build/texts/texts';
import type { ApiError } from '../errors/ApiError';
import { HttpStatusError } from '../requests/errors';
import { vel } from '../root/vel';
import { set } from './dictionary';
import { getErrorMessage } from './errorMessage';

/**
 * Read at the top and not in a hook, because the rows of the table below call fill while the tests
 * are still being collected.
 */
const texts = readTexts('en_US');
for (const [key, text] of Object.entries(texts)) set(key, text);

// The platform flag is shared state; left on "ios", it would steer later tests to the iOS
// variants.
afterEach(() => {
  vel.native = false;
});

const policy = { minimumLength: 8 };
/**
 * Replaces the first occurrence of each placeholder only, while the dictionary replaces every one,
 * so it suits texts that name each number once.
 */
const fill = (key: string, ...values: unknown[]) =>
  values.reduce<string>((text, value, position) => text.replace(`{${position}}`, String(value)), texts[key]);

// The policy in the weak password row has no minimum complexity, so the second value is the
// default 1.
test.each<[string, ApiError | undefined, string]>([
  ['nothing', undefined, fill('error.unknown-error')],
  ['an empty record', {}, fill('error.unknown-error')],
  ["a failure of the client's own code", { message: 'x is undefined' }, fill('error.unknown-error')],
  [
    "a refused request, whose own message is the developer's",
    new HttpStatusError('GET', '/', 400, '{"type":"QuotaException","message":"No room left"}') as ApiError,
    'No room left',
  ],
  ['another name of a type', { type: 'OpenIDCanceledException' }, fill('error.SSOCanceledException')],
  [
    'a cause that says more',
    { type: 'LoginFailedException', cause: { type: 'OpenIDUserCreationNotAllowedException' } },
    fill('error.SSOUserCreationNotAllowedException'),
  ],
  [
    'a taken address',
    { type: 'ConflictException', identifier: 40305, extended: { conflictingProperty: 'Emails' } },
    fill('error.api.40305.emails'),
  ],
  [
    'a weak password',
    { identifier: 40002, extended: { passwordPolicy: policy } },
    fill('error.api.40002.custom', 8, 1),
  ],
  [
    'a big file',
    { identifier: 4130071, extended: { limit: 1024 * 1024, supplied: 3 * 1024 * 1024 } },
    fill('error.api.4130071.detailed', '1.0 MB', '3.0 MB'),
  ],
  [
    'what a gateway holds back',
    new HttpStatusError('POST', '/', 413, '<html>') as ApiError,
    fill('error.too-big'),
  ],
  ['a number without a type', { identifier: 40003, message: 'server' }, fill('error.api.40003')],
  ['a type without a text', { type: 'OddException', message: 'Told by the server' }, 'Told by the server'],
  [
    'a failure on return to the app',
    { type: 'req-abort-bad-connection', afterAppResume: true },
    fill('error.req-abort-bad-connection.resume'),
  ],
  [
    'a company that is not known',
    { type: 'BranchDoesNotExistException', input: 'acme' },
    fill('error.BranchDoesNotExistException', 'acme'),
  ],
])('%s reads as it should', (_, error, expected) => {
  expect(getErrorMessage(error)).toBe(expected);
});

test('the iOS app does not send people to another web site', () => {
  vel.native = 'ios';
  const message = getErrorMessage({ type: 'UnknownDomainException', input: 'acme.example' });
  expect(message).toBe(fill('error.UnknownDomainException.ios', 'acme.example'));
});
