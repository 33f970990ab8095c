import { escapeRegExp } from '../../core/util/common';

/** A text in which what was searched for stands out. */
export function Highlighted({ text, query }: { text: string; query: string }) {
  if (!query) return text;
  const word = escapeRegExp(query);
  const pieces = text.matchAll(new RegExp(`(${word})|(?:(?!${word}).)+`, 'gi'));
  return [...pieces].map(({ 0: piece, 1: found, index }) => (found ? <b key={index}>{found}</b> : piece));
}
