import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

const emptyLine = '<p><br data-mce-bogus="1"></p>';

/** Takes a widget or gallery out of its quote, which goes on before and after it. */
function splitQuote(quote: Element, piece: Element): void {
  const after = quote.cloneNode(false) as Element;
  while (piece.nextSibling) after.append(piece.nextSibling);
  quote.after(piece, after);
  for (const part of [quote, after])
    if (!part.textContent?.trim() && !part.querySelector('img')) part.remove();
}

/** Lets the button for quotes end what it has begun, also around what can't be written in. */
export const quotes: Plugin = ({ editor, text }) => {
  editor.on('BeforeExecCommand', (event) => {
    if (event.command !== 'mceBlockQuote') return;
    const node = editor.selection.getNode();
    const piece = findPiece(node);
    const quote = piece ? piece.parentElement : node.closest('blockquote');
    if (piece && quote?.matches('blockquote')) text.change(() => splitQuote(quote, piece));
    else if (quote?.parentElement?.closest('blockquote')) text.change(() => editor.dom.remove(quote, true));
    else return;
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
