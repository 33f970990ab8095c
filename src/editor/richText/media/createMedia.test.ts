/*
 * Checks that changing a title on a file card touches nothing but the title, its class and the
 * small name beside it. Each card is written as markup, changed in place and compared as a whole
 * string.
 */
import { expect, test } from 'vitest';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { readAttachment, setAttachmentTitle } from './createMedia';

const write = (classes: string, texts: string) =>
  `<a class="attachment pdf${classes}" href="/f/7.pdf"><span class="preview"></span><span class="inner">` +
  `<span class="type">PDF</span>${texts}<span class="size">1 MB</span></span></a>`;
const unnamed = write('', '<span class="title">rules.pdf</span>');
const named = write(' with-title', '<span class="title">Rules</span><small>rules.pdf</small>');
/**
 * Without a small element the name isn't on the card, and setting a title again must not add it.
 */
const nameless = write(' with-title', '<span class="title">Rules</span>');

test.each([
  ['its first title', unnamed, 'Rules', named],
  ['another title', named, 'Rules', named],
  ['no title any more', named, '', unnamed],
  ['another title, beside which its name never stood', nameless, 'Rules', nameless],
])('a file with %s keeps all else on its card', (_, stored, title, expected) => {
  const card = parseMarkup(stored).firstElementChild as Element;
  setAttachmentTitle(card, title);
  expect(card.outerHTML).toBe(expected);
  expect(readAttachment(card).title).toBe(title || undefined);
});
