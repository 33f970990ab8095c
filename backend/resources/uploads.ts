/*
 * Takes in files over two routes that differ in how the body arrives: a multipart form for
 * pictures, and the bare bytes of one file with its description in a header. Both call readerOf
 * before anything is stored, and both have the same size limit. The second route lives in a nested
 * plugin, so its changes to the parsers leave the multipart parser of the first in force.
 */
import multipart from '@fastify/multipart';
import type { FastifyInstance } from 'fastify';
import type { MediaRecord } from '../../src/core/records/media';
import type { Backend } from '../Backend';
import { storeFile } from '../data/storeFile';
import { storePicture } from '../data/storePicture';
import { readerOf } from '../protocol/identity';
import { noPicture, receivePicture } from '../protocol/receivePicture';
import { missing } from '../protocol/ServerError';

const largest = 25 * 1024 * 1024;

/** Files that users add to comments, posts and pages. */
export async function uploads(server: FastifyInstance, { world }: Backend): Promise<void> {
  await server.register(multipart, { limits: { fileSize: largest, files: 1 } });

  server.post('/upload/images', async (request) => {
    readerOf(request);
    return receivePicture(request, world);
  });

  await server.register(async (raw) => {
    // The body is the file itself, whatever its type.
    raw.removeAllContentTypeParsers();
    // With the built-in parsers gone, even a JSON or text file arrives as a Buffer, so its length
    // can be checked and its bytes are stored as they came.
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
      const upload = { name: fileName, mimeType, bytes: request.body };
      if (type !== 'image') return storeFile(world, type, upload);
      const picture = await storePicture(world, upload);
      if (!picture) throw noPicture(mimeType);
      return picture.record;
    });
  });
}

function readMeta(header: unknown, mimeType: string): { type: 'image' | 'video' | 'raw'; fileName: string } {
  try {
    const { type, fileName } = JSON.parse(String(header));
    // A video counts as one only if the content type agrees: `video` sent with `application/pdf`
    // becomes `raw`. An image isn't compared here, because storePicture decides about it later.
    const known = type === 'image' || (type === 'video' && mimeType.startsWith('video/'));
    return { type: known ? type : 'raw', fileName: decodeURIComponent(fileName) };
  } catch {
    // A header that is absent becomes the text `undefined`, which is no JSON, so it ends here like
    // a malformed one or a broken percent escape in the file name.
    throw missing('Corvane-Media-Meta');
  }
}
