import { encodeHTML } from '../../core/dom/htmlText';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { cleanString } from './plainText';

interface LimitOptions {
  /** What follows a text that was cut. */
  suffix?: string;
  /** Cuts inside words. */
  wordBreak?: boolean;
  /** False leaves plain text. */
  preserveTags?: boolean;
  preserveWhiteSpace?: boolean;
  /** Markup of a link behind a text that was cut. */
  moreLink?: string | false;
}

/** Markup cut to so many characters of text, between words and with its tags closed. */
export function limitStringLength(markup: string, limit?: number, options?: LimitOptions): string;
export function limitStringLength<T extends string | null | undefined>(
  markup: T,
  limit?: number,
  options?: LimitOptions,
): T | string;
export function limitStringLength(
  markup: string | null | undefined,
  limit = 250,
  { suffix = ' [...]', wordBreak, preserveTags, preserveWhiteSpace, moreLink }: LimitOptions = {},
): string | null | undefined {
  if (!markup || markup.length <= limit) return markup;
  const body = parseMarkup(preserveWhiteSpace === false ? cleanString(markup) : markup);
  const text = body.textContent ?? '';
  const isCut = text.length > limit;
  if (isCut) cut(body, findEnd(text, limit, wordBreak === true), suffix);
  else if (preserveTags !== false) return markup;
  const result = preserveTags === false ? encodeHTML(body.textContent) : body.innerHTML;
  return isCut && moreLink ? result + moreLink : result;
}

function findEnd(text: string, limit: number, wordBreak: boolean): number {
  // The character after the limit tells whether a word ends there.
  const words = wordBreak ? undefined : /^.*\S(?=\s)/s.exec(text.slice(0, limit + 1))?.[0];
  // Emojis are two characters long, and half of one shows as a box.
  return (
    words ??
    text
      .slice(0, limit)
      .replace(/[\uD800-\uDBFF]$/, '')
      .trimEnd()
  ).length;
}

/** Removes what follows so many characters, and puts the suffix there. */
function cut(body: HTMLElement, end: number, suffix: string): void {
  const texts = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  let rest = end;
  let node = texts.nextNode() as Text;
  while (node.length < rest) {
    rest -= node.length;
    node = texts.nextNode() as Text;
  }
  const range = body.ownerDocument.createRange();
  range.setStart(node, rest);
  range.setEnd(body, body.childNodes.length);
  range.deleteContents();
  node.appendData(suffix);
}
