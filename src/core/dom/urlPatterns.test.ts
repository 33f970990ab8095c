/*
 * Tries the patterns on addresses that must match and on near misses that must not.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../environment/appEnvironment';
import { appSchemePattern, imageUrlPattern, urlInTextPattern } from './urlPatterns';

afterEach(() => vi.restoreAllMocks());

test.each([
  ['corvane-acme://content/1', true],
  ['corvane://content/1', true],
  ['corvane-other://content/1', false],
  ['see corvane://content/1', false],
])('knows whether %s opens in the app', (address, isOwn) => {
  // Works because the pattern is built on each call and reads the slug then; a constant would have
  // missed the mocked value.
  vi.spyOn(appEnvironment, 'branchSlug', 'get').mockReturnValue('acme');
  expect(appSchemePattern().test(address)).toBe(isOwn);
});

// The ending must close the address, so a query after it prevents the match.
test.each([
  ['/a/photo.JPG', true],
  ['/a/photo.jpg?w=1', false],
])('knows whether %s is a picture', (address, isImage) => {
  expect(imageUrlPattern().test(address)).toBe(isImage);
});

// Punctuation that ends a sentence stays outside an address. "Done.Next" and "report.pdf" have no
// known domain ending, and match gives null instead of an empty list.
test.each([
  [
    'See example.com/a?b=1, or https://x.example/ü (www.acme.travel)!',
    ['example.com/a?b=1', 'https://x.example/ü', 'www.acme.travel'],
  ],
  ['Write to max.muster@firma.de.', ['max.muster@firma.de']],
  ['corvane-acme://content/news/1', ['corvane-acme://content/news/1']],
  ['Done.Next, 3.5 kg, z.B. report.pdf', null],
])('finds the addresses in "%s"', (text, addresses) => {
  expect(text.match(urlInTextPattern)).toEqual(addresses);
});
