import multipart from '@fastify/multipart';
import { loadImage } from '@napi-rs/canvas';
import type { FastifyInstance } from 'fastify';
import type { MediaRecord } from '../../src/core/records/media';
import type { Backend } from '../Backend';
import { newId } from '../data/ids';
import { storeFile } from '../data/storeFile';
import { imageOf } from '../pictures/addresses';
import { readerOf } from '../protocol/identity';
import { missing, ServerError } from '../protocol/ServerError';

const pictureEndings: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/gif': 'gif',
  'image/webp': 'webp',
};
const largest = 25 * 1024 * 1024;

/** Files that users add to comments, posts and pages. */
export async function uploads(server: FastifyInstance, { world }: Backend): Promise<void> {
  await server.register(multipart, { limits: { fileSize: largest, files: 1 } });

  const storePicture = async (name: string, mimeType: string, bytes: Buffer) => {
    const ending = pictureEndings[mimeType];
    const { width, height } = ending
      ? await loadImage(bytes).catch(() => ({ width: 0, height: 0 }))
      : { width: 0, height: 0 };
    if (!width) {
      const fileFormat = mimeType.replace('image/', '');
      throw new ServerError(400, {
        type: 'InvalidFileException',
        identifier: 40003,
        message: 'This is no picture',
        fileFormat,
      });
    }
    const file = `${newId()}.${ending}`;
    world.uploads.set(file, { name, mimeType, bytes });
    return { file, ending, image: imageOf(file, width, height) };
  };

  server.post('/upload/images', async (request) => {
    readerOf(request);
    const part = await request.file();
    if (!part) throw missing('image');
    return (await storePicture(part.filename, part.mimetype, await part.toBuffer())).image;
  });

  await server.register(async (raw) => {
    // The body is the file itself, whatever its type.
    raw.removeAllContentTypeParsers();
    raw.addContentTypeParser(
      '*',
      { parseAs: 'buffer', bodyLimit: largest },
      async (_request: unknown, body: Buffer) => body,
    );

    raw.post<{ Body: Buffer | null }>('/api/media', async (request): Promise<MediaRecord> => {
      readerOf(request);
      if (!request.body?.length) throw missing('file');
      const mimeType = request.headers['content-type'] ?? 'application/octet-stream';
      const { type, fileName } = readMeta(request.headers['corvane-media-meta'], mimeType);
      if (type === 'image') {
        const size = request.body.length;
        const { file, ending, image } = await storePicture(fileName, mimeType, request.body);
        const { url = '', width, height } = image.original ?? {};
        const id = file.slice(0, 24);
        return {
          id,
          publicID: id,
          label: fileName,
          resourceInfo: { url, type, size, format: ending, mimeType, width, height, publicID: id },
        };
      }
      return storeFile(world, type, { name: fileName, mimeType, bytes: request.body });
    });
  });
}

function readMeta(header: unknown, mimeType: string): { type: 'image' | 'video' | 'raw'; fileName: string } {
  try {
    const { type, fileName } = JSON.parse(String(header));
    const known = type === 'image' || (type === 'video' && mimeType.startsWith('video/'));
    return { type: known ? type : 'raw', fileName: decodeURIComponent(fileName) };
  } catch {
    throw missing('Corvane-Media-Meta');
  }
}
