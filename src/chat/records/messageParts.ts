import type { MessagePart } from '../../core/records/conversation';

export type PartKind = 'text' | 'html' | 'image' | 'video' | 'attachment';

/** What a part of a message is; nothing for a file without an address, which nobody could open. */
export function getPartKind({ mimeType, attachment }: MessagePart): PartKind | undefined {
  if (mimeType.startsWith('text/plain')) return 'text';
  if (mimeType.startsWith('text/html')) return 'html';
  if (!attachment?.resourceInfo?.url) return undefined;
  const [kind] = mimeType.split('/');
  return kind === 'image' || kind === 'video' ? kind : 'attachment';
}
