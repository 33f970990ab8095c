/*
 * Sends addresses with escapes, quotes and brackets through reading and rendering, and expects
 * them back unharmed.
 */
import { expect, test } from 'vitest';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { readGallery, renderGallery } from './gallery';

test.each([
  ['/a/IMG%20(1).jpg', '/a/IMG%20(1).jpg'],
  [`/a/Ada's "hall".jpg`, `/a/Ada's "hall".jpg`],
  [`url('/a/hall (2).jpg')`, '/a/hall (2).jpg'],
])('a gallery keeps the picture at %s', (stored, address) => {
  // Setting the attribute on the parsed element spares the quotes in the addresses from being
  // escaped in markup.
  const gallery = parseMarkup('<div><figure></figure></div>').firstElementChild as HTMLElement;
  gallery.firstElementChild?.setAttribute('data-src', stored);
  const figure = parseMarkup(renderGallery(readGallery(gallery))).querySelector('figure') as HTMLElement;
  expect(figure.getAttribute('data-src')).toBe(address);
  // Styles may hold the address with other escapes, so both sides are decoded first.
  expect(decodeURIComponent(figure.style.backgroundImage)).toContain(decodeURIComponent(address));
});
