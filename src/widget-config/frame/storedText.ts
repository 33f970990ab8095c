import { decodeHTML, encodeHTML } from '../../core/dom/htmlText';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitize } from '../../core/dom/sanitize';

/*
 * Widgets store markup where their dialogs have plain fields. People see the text; what they don't touch keeps its
 * markup, and what they type is stored so that it reads the same.
 */

/** The text of a stored markup. */
export const toText = (markup = '') => parseMarkup(markup).textContent ?? '';

/** The markup to store for a text. */
export function fromText(text = '', stored?: string): string | undefined {
  return text === toText(stored) ? stored : encodeHTML(text);
}

const tags = /(<\/?[a-z][\w-]*\b[^<>]*>)/i;

/** Whether a tag may stand in a text, such as those of bold words and links. */
function isAllowed(tag: string): boolean {
  const [name] = tag.match(/[\w-]+/) ?? [];
  return sanitize(`<${name}></${name}>`) !== '';
}

/** The markup to store for a text in which tags are written out, and work; all others are just letters. */
export function fromTaggedText(text = '', stored?: string): string | undefined {
  if (stored !== undefined && text === decodeHTML(stored)) return stored;
  const pieces = text
    .split(tags)
    .map((piece) => (tags.test(piece) && isAllowed(piece) ? piece : encodeHTML(piece)));
  return sanitize(pieces.join(''));
}
