/*
 * Checks the file list from stored markup to drawn rows, and from values back to stored code. The
 * show helper builds a widget from markup and options and waits for its element, which the tests
 * then query by class name. The last test needs no element, as getCode returns text.
 */
import { expect, test } from 'vitest';
import { FileList } from './FileList';

const show = (innerHTML: string, options = {}) => new FileList({ innerHTML, ...options }).getWidget();

test('files show their names as text, and a date only if they have one', async () => {
  const widget = await show(`<ul>
    <li data-type="pdf" data-update-time="2026-03-01T12:00"><a href="/plan">Plan &lt;alt&gt; --> 2027.pdf</a></li>
    <li data-update-time="yesterday"><a href="javascript:alert(1)" title="For &lt;b&gt;all">Old</a></li>
    <li>Without a link</li></ul>`);
  // Looking inside li leaves out the heading, whose cells share the classes of the rows.
  const read = (part: string) =>
    [...widget.querySelectorAll(`li .ui-commons__file-list-widget__${part}`)].map((el) => el.textContent);
  // Name and description are neighbouring elements, so textContent joins them without a space:
  // "Old" and "For <b>all".
  expect(read('texts')).toEqual(['Plan <alt> --> 2027.pdf', 'OldFor <b>all', '']);
  // "yesterday" can't be read as a date, so its cell stays empty like that of the entry without
  // one.
  expect(read('date')).toEqual(['03/01/2026', '', '']);
  expect([...widget.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual([
    '/plan',
    null,
    null,
  ]);
});

test.each([
  ['', true],
  ['true', true],
  ['false', false],
  ['no', false],
])('"%s" as heading', async (option, isShown) => {
  const widget = await show('<ul><li><a>A</a></li></ul>', { 'show-heading': option });
  expect(widget.querySelector('.ui-commons__file-list-widget__heading') !== null).toBe(isShown);
});

test('a new list stands on a card, and stores no date that it doesn’t know', () => {
  const code = FileList.getCode({ files: [{ name: 'A & B', date: null }] });
  expect(code).toContain('data-widget-on-card="true"');
  expect(code).toContain('<ul><li><a>A &amp; B</a></li></ul>');
  expect(FileList.getCode({ onCard: false })).toContain('data-widget-on-card="false"');
});
