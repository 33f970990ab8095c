import type { FastifyInstance } from 'fastify';

/** What the client reports and asks without a user in mind. */
export function system(server: FastifyInstance): void {
  server.get('/api/health', async (_request, reply) => reply.code(204).send());

  // The company uses the client as it is, without separately built parts.
  server.get('/api/branch/microfrontends', async () => ({}));

  server.get('/api/widgets', async () => ({
    data: [{ url: '/demo/countdown.js', elements: ['countdown-block'], attributes: ['until', 'event'] }],
  }));

  // The demonstration keeps no statistics.
  for (const path of ['/tracking/event', '/api/tracking/view/:kind/:id']) {
    server.post(path, async (_request, reply) => reply.code(204).send());
  }
}
