import { encodeHTML } from '../../core/dom/htmlText';
import { escapeRegExp } from '../../core/util/common';

/**
 * The text as markup in which the beginnings of words that the term names are bold. It is empty when the text has fewer
 * of them than the term has words, and for an empty term.
 */
export function getMatchedTerm(text: string, term: string): string {
  if (!text || !term) return '';
  const words = term.split(' ').filter((word) => word.trim());
  if (!words.length) return encodeHTML(text);
  const beginnings = new RegExp(`(?<=^|[ [(:-])(${words.map(escapeRegExp).join('|')})`, 'gi');
  // What matches stands between the other parts.
  const parts = text.split(beginnings);
  if ((parts.length - 1) / 2 < words.length) return '';
  return parts.map((part, index) => (index % 2 ? `<b>${encodeHTML(part)}</b>` : encodeHTML(part))).join('');
}
