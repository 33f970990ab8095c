import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { notFound } from '../protocol/ServerError';

/** Uploaded videos, sounds and documents. */
export function files(server: FastifyInstance, { world }: Backend): void {
  for (const type of ['video', 'raw']) {
    server.get<{ Params: { id: string } }>(`/media/${type}/upload/:id`, async (request, reply) => {
      const upload = world.uploads.get(request.params.id);
      if (!upload) throw notFound('File');
      const isPlayed = /^(?:video|audio)\//.test(upload.mimeType);
      reply
        .type(isPlayed ? upload.mimeType : 'application/octet-stream')
        .header('X-Content-Type-Options', 'nosniff');
      // A document is only ever saved: opened as a page of this address it could act as its reader.
      if (!isPlayed) {
        reply.header(
          'Content-Disposition',
          `attachment; filename*=UTF-8''${encodeURIComponent(upload.name)}`,
        );
      }
      return reply.send(upload.bytes);
    });
  }
}
