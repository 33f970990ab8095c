import { cloneElement, Fragment, type ReactElement } from 'react';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';

/** "<0/>" is a line break, "<0>some words</0>" belongs into the first element. */
const pieces = /<\d+\/>|<(\d+)>(.*?)<\/\1>|[^<]+|</g;

interface MessageProps {
  id: string;
  /** The elements around marked words, in the order of their numbers. */
  parts?: ReactElement[];
}

/** A text of the dialog's catalogue with its marks replaced. */
export function Message({ id, parts = [] }: MessageProps) {
  const translate = useMessages();
  return [...translate(id).matchAll(pieces)].map(({ 0: piece, 1: part, 2: words, index }) => {
    if (part) return cloneElement(parts[Number(part)] ?? <span />, { key: index }, words);
    return <Fragment key={index}>{piece.endsWith('/>') ? <br /> : piece}</Fragment>;
  });
}
