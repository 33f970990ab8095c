/*
 * Builds the parts a message consists of: plain or marked-up text, and attachments. ownFilePart
 * finds a file by name and describes it as a media record, which filePart turns into the
 * attachment; a film gets its preview afterwards.
 */
import type { MessagePart } from '../../../src/core/records/conversation';
import type { MediaRecord } from '../../../src/core/records/media';
import { picture } from '../../pictures/addresses';
import { documents } from '../documents';

export const textPart = (body: string, mimeType = 'text/plain'): MessagePart => ({ mimeType, body });

/** A stored file as a part of a message. */
export function filePart({ label, resourceInfo }: MediaRecord): MessagePart {
  const { url, width, height, size, format, mimeType = '' } = resourceInfo;
  // Stands in for a missing format: "site-map-kassel.pdf" gives "pdf".
  const ending = label?.split('.').at(-1);
  return {
    mimeType,
    attachment: { name: label, resourceInfo: { url, width, height, bytes: size, format: format ?? ending } },
  };
}

/** One of the company's own pictures, films or documents as a part of a message. */
export function ownFilePart(name: string): MessagePart {
  // Documents and films are found by their full name with its ending. Any other name is taken for
  // a picture, so "canteen-bowl" becomes "canteen-bowl.webp".
  const found = documents.find(([, file]) => file.name === name);
  if (!found) {
    const { url = '', ...size } = picture(name).original ?? {};
    return filePart({
      label: `${name}.webp`,
      resourceInfo: { url, ...size, format: 'webp', mimeType: 'image/webp' },
    });
  }
  const [id, { mimeType, bytes }] = found;
  const isFilm = mimeType.startsWith('video/');
  const url = `/media/${isFilm ? 'video' : 'raw'}/upload/${id}`;
  const part = filePart({ label: name, resourceInfo: { url, size: bytes.length, mimeType } });
  const preview = isFilm ? { url: picture('robot-arm').compact?.url ?? '' } : undefined;
  return { ...part, attachment: { ...part.attachment, preview } };
}
