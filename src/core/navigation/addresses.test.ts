/*
 * Search words that resemble path steps, markers or several segments must survive toSegment, URL
 * parsing and withoutMarkers unchanged.
 */
import { expect, test } from 'vitest';
import { toSegment, withoutMarkers } from './addresses';

test.each(['.', '..', 'photo-view', 'a/b'])('"%s" can be searched for', (word) => {
  const { pathname } = new URL(`/search/${toSegment(word)}`, 'https://kesmo.example');
  const [, , term = ''] = withoutMarkers(pathname).split('/');
  expect(decodeURIComponent(term).trim()).toBe(word);
});
