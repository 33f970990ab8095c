import { expect, test } from 'vitest';
import { holds } from './UnansweredSave';

const image = { original: { url: '/a.jpg' } };
const measured = { original: { url: '/a.jpg', width: 800 } };
const stored = { en_US: { title: 'One', teaser: null, content: '<p>One</p>', image: measured } };

test.each<[string, object, boolean]>([
  ['what is stored, if it knows more of a picture', { en_US: { title: 'One ', teaser: '', image } }, true],
  ['another picture', { en_US: { image: { original: { url: '/b.jpg' } } } }, false],
  ['a picture that was taken away', { en_US: { image: null } }, false],
  ['another word', { en_US: { title: 'One', content: '<p>Two</p>' } }, false],
  ['another language', { de_DE: { title: 'One' } }, false],
  ['a language that was removed', { de_DE: null }, true],
  ['a language that is still to be removed', { en_US: null }, false],
])('a post holds %s: %o', (_, sent, isHeld) => {
  expect(holds(stored, sent)).toBe(isHeld);
});
