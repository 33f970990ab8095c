/*
 * Renders the card against a fake server and checks what ends up in the document. One test lets
 * the first request fail and presses the button that then appears, so the same card has to
 * recover. The other turns on the shared public flag and expects no request at all.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import type { ProfileField } from '../../../core/records/branch';
import { fakeServer } from '../../../core/requests/fakeServer';
import { vel } from '../../../core/root/vel';
import * as profileFields from '../../../core/session/profileFields';
import { UserProfileCard } from './UserProfileCard';

afterEach(() => {
  // A plain assignment to a shared object isn't undone by restoring mocks, so the flag is reset by
  // hand.
  vel.isPublic = false;
  vi.restoreAllMocks();
});

test('a colleague who couldn’t be loaded comes with another try, with what the profile says', async () => {
  const fields: ProfileField[] = [
    { slug: 'roomNumber', type: 'string', visible: true },
    { slug: 'salary', type: 'string', visible: false },
    { slug: 'birthday', type: 'date', visible: true },
  ];
  vi.spyOn(profileFields, 'getSortedBranchProfileFields').mockReturnValue(fields);
  const profile = { department: 'IT', location: 'Kassel', roomNumber: '3\r\n4', salary: '1', birthday: '2' };
  let status = 500;
  fakeServer(() => ({ status, body: { id: 'u1', firstName: 'Ada', lastName: 'Okafor', profile } }));
  render(<UserProfileCard userId="u1" />);
  // The handler reads the status at each request: the one sent while rendering got 500, the one
  // after the click gets 200.
  status = 200;
  fireEvent.click(await screen.findByRole('button'));
  expect((await screen.findByRole('link')).getAttribute('href')).toBe('/profile/u1');
  const summary = screen.getByText('IT - Kassel').parentElement;
  // The spread makes a plain object to compare, so an extra field fails too: the invisible salary
  // and the date stay out, and the line break in "3\r\n4" becomes one space.
  expect({ ...summary?.dataset }).toEqual({ fieldRoomnumber: '3 4' });
});

test('in the public area nobody is asked for', () => {
  vel.isPublic = true;
  const server = fakeServer();
  render(<UserProfileCard userId="u2" />);
  expect(server.requests).toEqual([]);
  expect(screen.queryByRole('button')).toBeNull();
});
