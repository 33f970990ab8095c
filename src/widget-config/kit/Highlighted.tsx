import { escapeRegExp } from '../../core/util/common';

interface HighlightedProps {
  text: string;
  /** What was searched for, or each word of it. */
  query: string | string[];
}

/** A text in which what was searched for stands out. */
export function Highlighted({ text, query }: HighlightedProps) {
  const word = [query].flat().filter(Boolean).map(escapeRegExp).join('|');
  if (!word) return text;
  const pieces = text.matchAll(new RegExp(`(${word})|(?:(?!${word}).)+`, 'gi'));
  return [...pieces].map(({ 0: piece, 1: found, index }) => (found ? <b key={index}>{found}</b> : piece));
}
