import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { imagePath } from '../pictures/addresses';
import { notFound } from '../protocol/ServerError';

/** The demonstration can't play videos itself, so each moment of one looks like a place at Kesmo. */
const moments: Record<string, string> = { '10p': 'plant-dawn', '25p': 'robot-arm', '50p': 'workbench' };

/** Uploaded videos, sounds and documents. */
export function files(server: FastifyInstance, { world }: Backend): void {
  server.get<{ Params: { settings: string; id: string } }>(
    '/media/video/upload/:settings/:id',
    async (request, reply) => {
      const { settings, id } = request.params;
      if (!world.uploads.has(id)) throw notFound('Video');
      const [, moment = ''] = /\bso_(\w+)/.exec(settings) ?? [];
      return reply.redirect(`${imagePath}${settings}/${moments[moment] ?? 'heat-pump'}.webp`);
    },
  );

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
