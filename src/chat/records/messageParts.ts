import { decodeHTML } from '../../core/dom/htmlText';
import type { MessagePart } from '../../core/records/conversation';
import { stripTags } from '../../toolkit/text/plainText';

export type PartKind = 'text' | 'html' | 'image' | 'video' | 'attachment';

/** What a part of a message is; nothing for a file without an address, which nobody could open. */
export function getPartKind({ mimeType, attachment }: MessagePart): PartKind | undefined {
  if (mimeType.startsWith('text/plain')) return 'text';
  if (mimeType.startsWith('text/html')) return 'html';
  if (!attachment?.resourceInfo?.url) return undefined;
  const [kind] = mimeType.split('/');
  return kind === 'image' || kind === 'video' ? kind : 'attachment';
}

/** The words of a text part, without markup; nothing for the other kinds. */
export function getPartText(part?: MessagePart): string | undefined {
  const kind = part && getPartKind(part);
  if (kind === 'html') return decodeHTML(stripTags(part?.body, { cleanWhitespace: true }));
  return kind === 'text' ? part?.body : undefined;
}
