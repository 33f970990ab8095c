/*
 * Checks where `insertBlocks` puts blocks for different places of the caret, by comparing the
 * whole markup afterwards. In each case a `|` stands for the caret and becomes the mark element
 * that the blocks replace.
 */
import type { Editor } from 'hugerte';
import { expect, test } from 'vitest';
import { domUtil } from '../../../core/dom/domUtil';
import { insertBlocks } from './places';

const picture = '<p><img></p>';
const film = '<div class="video"></div>';
/**
 * Neither a `p` nor a `div.video`, so `findLine` takes the whole text as holder: it lands behind a
 * table or list, while a film stays in the cell.
 */
const gallery = '<div class="picture-gallery"></div>';
const table = (cell: string) => `<table><tbody><tr><td>${cell}</td><td>b</td></tr></tbody></table>`;

test.each([
  [
    'between the halves of a paragraph',
    '<p id="a">One| two</p>',
    picture,
    `<p id="a">One</p>${picture}<p> two</p>`,
  ],
  ['in place of an empty line', '<p>|<br></p><p>a</p>', gallery, `${gallery}<p>a</p>`],
  ['in a cell', table('One| two'), picture, table(`One${picture} two`)],
  ['in an empty cell', table('|<br>'), film, table(film)],
  ['in a cell, between bold words', table('<b>One| two</b>'), film, table(`<b>One</b>${film}<b> two</b>`)],
  [
    'in an entry of a list',
    '<ul><li>One|<ul><li>a</li></ul></li></ul>',
    picture,
    `<ul><li>One${picture}<ul><li>a</li></ul></li></ul>`,
  ],
  [
    'in a quote',
    '<blockquote><p>One|</p><p>Two</p></blockquote>',
    picture,
    `<blockquote><p>One</p>${picture}<p>Two</p></blockquote>`,
  ],
  ['behind a table that it is wider than', table('One|'), gallery, table('One') + gallery],
  [
    'behind a list',
    '<ul><li>One|</li><li>Two</li></ul>',
    gallery,
    `<ul><li>One</li><li>Two</li></ul>${gallery}`,
  ],
])('what is added stands %s', (_, text, added, expected) => {
  const body = domUtil.createEl('div', null, text.replace('|', '<i id="mark"></i>'));
  // `findArea` falls back to `getBody`, as no text here has `contenteditable`.
  const editor = {
    getBody: () => body,
    dom: { createRng: () => document.createRange() },
  } as unknown as Editor;
  insertBlocks(
    editor,
    [...domUtil.createEl('div', null, added).children],
    body.querySelector('#mark') as Element,
  );
  // Also fails if the mark, an emptied line or a second `id="a"` is left.
  expect(body.innerHTML).toBe(expected);
});
