/*
 * Covers both halves of the widget: reading links from stored markup and writing them back, then
 * the classes and colours that readers get for several types and numbers of links.
 */
import { expect, test } from 'vitest';
import { QuickLinks } from './QuickLinks';
import { readLinks, writeLink } from './storedLinks';

/**
 * No icon and no title attribute, but formatting within the link.
 */
const plain = '<li><a href="/a"><b>A</b></a></li>';
/**
 * Holds what a link's own fields don't cover: a class, a title that differs from the text, and a
 * nested list.
 */
const old =
  '<li class="wide"><span class="icon vel-icon">h</span><a href="/b" title="New window">B</a><ul><li><a href="/c">C</a></li></ul></li>';

test('links of older editors keep what nobody changes', () => {
  // Only the first list is read, so D is left out; C belongs to the item of B and is no link of
  // its own.
  const links = readLinks(`<p>Links</p><ul>${plain}${old}</ul><ul><li>D</li></ul>`);
  expect(links.map(({ title, link, icon }) => [title, link, icon])).toEqual([
    ['A', '/a', undefined],
    ['B', '/b', 'h'],
  ]);
  expect(links.map(writeLink)).toEqual([plain, old]);
  const [first, second] = links;
  // A changed title replaces the bold markup with plain text and sets the title attribute; the new
  // icon goes before the anchor.
  expect(writeLink({ ...first, icon: 'k', title: 'R&D <new>' })).toBe(
    '<li><span class="icon vel-icon">k</span><a href="/a" title="R&amp;D <new>">R&amp;D &lt;new&gt;</a></li>',
  );
  // An empty icon removes its span. The text is unchanged, so 'New window' stays although the
  // address is new.
  expect(writeLink({ ...second, icon: '', link: '/x' })).toBe(
    old.replace('<span class="icon vel-icon">h</span>', '').replace('/b', '/x'),
  );
});

test.each([
  [undefined, 4, 'type-tiles tile-layout-4 items-4'],
  ['tiles', 6, 'type-tiles tile-layout-3 items-6'],
  ['tiles', 10, 'type-tiles tile-layout-4 items-10'],
  ['list', 2, 'type-list direction-vertical'],
])('links as %s: %i', async (type, count, classes) => {
  // The first item brings its own red and a nested item, the others are plain.
  const innerHTML = `<ul>${old.replace('<li class', '<li style="color: red" class')}${plain.repeat(count - 1)}</ul>`;
  const widget = await new QuickLinks({ type, innerHTML, 'tile-text-color': 'blue' }).getWidget();
  expect(widget.className).toBe(`quick-links-widget ${classes}`);
  const colours = [...widget.querySelectorAll<HTMLElement>('ul > li')].map(({ style }) => style.color);
  // Among tiles, the empty colour is that of the nested item, which is no tile. In a list, nothing
  // but the stored red is set.
  expect(new Set(colours)).toEqual(new Set(type === 'list' ? ['red', ''] : ['red', 'blue', '']));
});
