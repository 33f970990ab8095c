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

/** A text with its character entities decoded; tags in it stay as they are written. */
export function decodeHTML(text: string | null | undefined): string {
  if (!text?.includes('&')) return text ?? '';
  return parseMarkup(text.replaceAll('<', '&lt;')).textContent ?? '';
}
