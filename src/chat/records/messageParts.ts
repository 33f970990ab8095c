import { decodeHTML } from '../../core/dom/htmlText';
import type { Message, MessagePart } from '../../core/records/conversation';
import { stripTags } from '../../toolkit/text/plainText';

export type PartKind = 'text' | 'html' | 'image' | 'video' | 'attachment';

/** What a part of a message is; nothing for a file without an address, which nobody could open. */
export function getPartKind({ mimeType, attachment }: Partial<MessagePart>): PartKind | undefined {
  const type = mimeType ?? (attachment ? '' : 'text/plain');
  if (type.startsWith('text/plain')) return 'text';
  if (type.startsWith('text/html')) return 'html';
  if (!attachment?.resourceInfo?.url) return undefined;
  const [kind] = type.split('/');
  return kind === 'image' || kind === 'video' ? kind : 'attachment';
}

/** The parts of a message; old ones may come without any. */
export const getParts = ({ parts }: Partial<Message>): MessagePart[] => parts ?? [];

/** The words of a text part, without markup; nothing for the other kinds. */
export function getPartText(part?: MessagePart): string | undefined {
  const kind = part && getPartKind(part);
  if (kind === 'html') return decodeHTML(stripTags(part?.body, { cleanWhitespace: true }));
  return kind === 'text' ? part?.body : undefined;
}
