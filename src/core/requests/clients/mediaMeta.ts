import type { FileHandle } from '../../runtime/fileHandle';

/** Pictures and videos are prepared for showing; "raw" files are stored as they are. */
export type MediaType = 'image' | 'video' | 'raw';

/** The kind under which a file is stored unless its sender wants another. */
export function getMediaType(file: FileHandle): MediaType {
  const mimeType = file.mimeType();
  if (mimeType.includes('image')) return 'image';
  return mimeType.includes('video') ? 'video' : 'raw';
}

/** Tells the media store what the request's body is. */
export function mediaMetaHeader(file: FileHandle, type: MediaType): Record<string, string> {
  const fileName = encodeURIComponent(file.fileName() ?? type);
  return { 'Corvane-Media-Meta': JSON.stringify({ type, fileName }) };
}
