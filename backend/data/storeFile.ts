import { extname } from 'node:path';
import type { MediaRecord } from '../../src/core/records/media';
import { newId } from './ids';
import type { Upload, World } from './World';

/** Keeps an uploaded video or document and describes it as the media store does. */
export function storeFile(world: World, type: 'video' | 'raw', upload: Upload): MediaRecord {
  // Players know videos by their extension.
  const id = newId() + extname(upload.name);
  world.uploads.set(id, upload);
  const { name: label, mimeType, bytes } = upload;
  const url = `/media/${type}/upload/${id}`;
  const resourceInfo = { url, type, size: bytes.length, mimeType, publicID: id };
  const record = { id, publicID: id, label, resourceInfo };
  if (type === 'raw') return record;
  return { ...record, transformations: { t_mp4: { status: 'FINISHED', resourceInfo } } };
}
