/*
 * Checks that a directory's search and filter survive the way into the address and back, that
 * unusable addresses are ignored, and how the filter is worded for the server.
 */
import { expect, test } from 'vitest';
import { type DirectorySearch, readDirectoryAddress, writeDirectoryAddress } from './directoryAddress';
import { buildProfileFieldFilter } from './directoryFilter';

test.each<[string, DirectorySearch]>([
  ['?filter=%7B%7D', { search: '', filter: {} }],
  [
    '?filter=%7B%22department%22%3A%5B%22R%26D%20%2B%201%22%5D%7D&search=%22ann%22',
    { search: 'ann', filter: { department: ['R&D + 1'] } },
  ],
  ['?filter=%7B%22department%22%3A%5B%5D%7D', { search: '', filter: { department: [] } }],
])('%s leads back to the same people', (address, search) => {
  // An empty search is left out of the address, but an empty filter is written.
  expect(writeDirectoryAddress(search)).toBe(address);
  expect(readDirectoryAddress(address)).toEqual(search);
});

// Both parameters have to be JSON of the right shape: ann lacks its quotes, 5 is no text, and a
// field needs a list and a name without spaces.
test.each([
  '',
  '?search=ann',
  '?search=%',
  '?search=5&filter=null',
  '?filter=[]',
  '?filter={"a":"b"}',
  '?filter={"a b":[]}',
])('the address "%s" asks for nothing', (address) => {
  expect(readDirectoryAddress(address)).toEqual({ search: '', filter: {} });
});

// Quotes and backslashes are escaped, a field without values is dropped, and an empty text counts
// as a value.
test('the server gets what one of the values must be for each field, whatever stands in them', () => {
  const { filter } = buildProfileFieldFilter({
    location: ['Kassel', 'Say "C:\\"'],
    team: [],
    languages: [''],
  });
  expect(filter).toBe(
    '(profile.location eq "Kassel" or profile.location eq "Say \\"C:\\\\\\"") and (profile.languages eq "")',
  );
});
