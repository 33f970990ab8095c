import { findPiece, isEmptyLine } from '../text/places';
import type { Plugin } from './Plugin';

const emptyLine = '<p><br data-mce-bogus="1"></p>';

/** Whether nothing of a quote would be stored; what only editors see may be left in it. */
function isEmptyQuote(quote: Element): boolean {
  const stored = quote.cloneNode(true) as Element;
  for (const element of stored.querySelectorAll('[data-mce-bogus="all"]')) element.remove();
  return isEmptyLine(stored);
}

/** Takes a block such as a gallery or table out of its quote, which goes on before and after it. */
function splitQuote(quote: Element, node: Element): void {
  let block = node;
  while (block.parentElement && block.parentElement !== quote) block = block.parentElement;
  const after = quote.cloneNode(false) as Element;
  after.removeAttribute('id');
  while (block.nextSibling) after.append(block.nextSibling);
  quote.after(block, after);
  for (const part of [quote, after]) if (isEmptyQuote(part)) part.remove();
}

/** What leaves its quote as a whole. Of a list with one entry, the engine would leave nothing but the words. */
const wholes = 'table, blockquote > :is(ul, ol) > li:only-child';

/** Lets the button for quotes end what it has begun, also around what can't be written in. */
export const quotes: Plugin = ({ editor, text }) => {
  editor.on('BeforeExecCommand', (event) => {
    if (event.command !== 'mceBlockQuote') return;
    const node = editor.selection.getNode();
    const piece = findPiece(node);
    const whole = node.closest(wholes);
    const quote = piece ? piece.parentElement : node.closest('blockquote');
    if (piece && quote?.matches('blockquote')) text.change(() => splitQuote(quote, piece));
    else if (quote?.parentElement?.closest('blockquote')) text.change(() => editor.dom.remove(quote, true));
    else if (whole && quote?.contains(whole)) {
      text.change(() => {
        const place = editor.selection.getBookmark();
        splitQuote(quote, whole);
        editor.selection.moveToBookmark(place);
      });
    } else return;
    event.preventDefault();
  });
  editor.on('NodeChange', ({ element }) => {
    const quote = element.closest('blockquote');
    if (!quote || quote.textContent || quote.firstElementChild?.matches('p, [contenteditable]')) return;
    text.changeSilently(() => {
      quote.innerHTML = emptyLine;
    });
    editor.selection.setCursorLocation(quote.firstElementChild as Element, 0);
  });
};
