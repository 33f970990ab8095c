/*
 * Renders ages counted back from now and compares the whole text, in the language that the
 * document's `lang` names.
 */
import { render } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { RelativeTime } from './RelativeTime';

const MINUTE = 60_000;

afterEach(() => {
  document.documentElement.lang = '';
});

// A negative age lies in the future and counts as zero. Units round down: 30 hours are 1.25 days,
// so '1 day ago'.
test.each([
  ['en', -5 * MINUTE, 'this minute'],
  ['en', 29.5 * MINUTE, '29 minutes ago'],
  ['en', 30 * 60 * MINUTE, '1 day ago'],
  ['ro', 29.5 * MINUTE, 'acum 29 de minute'],
  ['cs', 3.5 * 60 * MINUTE, 'před 3 hodinami'],
])('says in %s how long ago something happened', (language, age, expected) => {
  document.documentElement.lang = language;
  const { container } = render(<RelativeTime timestamp={new Date(Date.now() - age).toISOString()} />);
  expect(container.textContent).toBe(expected);
});

test('says nothing where the time is unknown', () => {
  expect(render(<RelativeTime timestamp="" />).container.textContent).toBe('');
});
