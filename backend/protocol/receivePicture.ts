import type { FastifyRequest } from 'fastify';
import type { MediaImage } from '../../src/core/records/media';
import { storePicture } from '../data/storePicture';
import type { World } from '../data/World';
import { missing, ServerError } from './ServerError';

/** Keeps the picture that a form brings. */
export async function receivePicture(request: FastifyRequest, world: World): Promise<MediaImage> {
  const part = await request.file();
  if (!part) throw missing('image');
  const upload = { name: part.filename, mimeType: part.mimetype, bytes: await part.toBuffer() };
  const stored = await storePicture(world, upload);
  if (!stored) throw noPicture(upload.mimeType);
  return stored.image;
}

/** The refusal for a file that was to be a picture. */
export const noPicture = (mimeType: string) =>
  new ServerError(400, {
    type: 'InvalidFileException',
    identifier: 40003,
    message: 'This is no picture',
    fileFormat: mimeType.replace('image/', ''),
  });
