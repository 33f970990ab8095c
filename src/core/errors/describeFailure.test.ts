/*
 * Checks that the log text still identifies each kind of failure while the session and token of a
 * server's record stay out of it.
 */
import { expect, test } from 'vitest';
import { HttpStatusError } from '../requests/errors';
import { describeFailure } from './describeFailure';

const record = { type: 'PasswordRequiredException', sessionID: 'secret', csrfToken: 'secret' };

// The status error is given the whole record as text, and the TypeError is recognised by this
// file's name in its stack.
test.each([
  ['a server’s record', record, 'PasswordRequiredException'],
  ['an answer', new HttpStatusError('GET', '/api/menu', 403, JSON.stringify(record)), 'GET /api/menu'],
  ['a fault of the code', new TypeError('x is undefined'), 'describeFailure.test.ts'],
  ['nothing', undefined, 'undefined'],
])('%s is told without its secrets', (_, failure, told) => {
  const text = describeFailure(failure);
  expect(text).toContain(told);
  expect(text).not.toContain('secret');
});
