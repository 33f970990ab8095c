import { parseMarkup } from './parseMarkup';

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** A plain text as markup that shows it as written, in elements and in quoted attributes. */
export function encodeHTML(text: string | null | undefined): string {
  return (text ?? '').replace(/[&<>"']/g, (character) => entities[character]);
}

/**
 * The text with no more than 20 accents on a letter, for browsers take seconds to draw thousands. Nothing that is unseen or
 * colours emojis ends a letter, and no tag does.
 */
export const limitAccents = (text: string): string =>
  text.replace(/(?:[\p{M}\p{Cf}\p{EMod}]|<[^<>]*>){21,}/gu, (run) => {
    let count = 0;
    return run.replace(/<[^<>]*>|./gu, (part) => (part[0] === '<' || count++ < 20 ? part : ''));
  });

/** A name without the marks that turn the direction of writing, with which "fdp.exe" would read "exe.pdf". */
export const showInOrder = (name: string): string => name.replace(/[\u202A-\u202E\u2066-\u2069]/g, '');

/** A text with its character entities decoded; tags in it stay as they are written. */
export function decodeHTML(text: string | null | undefined): string {
  if (!text?.includes('&')) return text ?? '';
  return parseMarkup(text.replaceAll('<', '&lt;')).textContent ?? '';
}
