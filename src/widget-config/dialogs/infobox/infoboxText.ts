import { decodeHTML } from '../../../core/dom/htmlText';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { fromTaggedText } from '../../frame/storedText';

/*
 * The text of an info box is stored as paragraphs and written as lines. Tags in it are written out, and work.
 */

const readParagraphs = (markup = '') =>
  [...parseMarkup(markup).children].map((paragraph) => ({
    line: decodeHTML(paragraph.innerHTML),
    stored: paragraph.outerHTML,
  }));

export const toLines = (markup?: string) =>
  readParagraphs(markup)
    .map(({ line }) => line)
    .join('\n');

/** The paragraphs to store for these lines; those that nobody touched stay as they are. */
export function fromLines(text = '', markup = ''): string {
  if (text === toLines(markup)) return markup;
  const paragraphs = readParagraphs(markup);
  const write = (line: string) =>
    paragraphs.find((paragraph) => paragraph.line === line)?.stored ?? `<p>${fromTaggedText(line)}</p>`;
  return text ? text.split('\n').map(write).join('\n') : '';
}
