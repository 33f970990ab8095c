/*
 * Checks PostAuthorLink with an internal address, an external one, a script address broken by a
 * newline, and none; the last two must yield no href.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { PostAuthorLink } from './PostAuthorLink';

test.each([
  ['/profile/u1', 'clickable internal-link', '/profile/u1'],
  ['https://press.example/ada', 'clickable external-link', 'https://press.example/ada'],
  ['java\nscript:alert(1)', '', null],
  [undefined, '', null],
])('an author at %j is reached as far as that is safe', (authorLink, classes, address) => {
  // Markup serves as the name: textContent equals it only if it was rendered as text.
  const name = '<img src=x onerror=alert(1)>';
  const link = render(<PostAuthorLink post={{ authorLink }}>{name}</PostAuthorLink>).container
    .firstElementChild;
  expect(link?.className).toBe(`news-feed-post-author-link ${classes}`.trim());
  expect([link?.getAttribute('href'), link?.textContent]).toEqual([address, name]);
});
