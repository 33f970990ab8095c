/*
 * Answers three GET requests without asking who sends them: a health check with an empty 204, and
 * two descriptions of scripts under `/demo` that the client can load.
 */
import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';

/** What the client reports and asks without a user in mind. */
export function system(server: FastifyInstance, { world }: Backend): void {
  server.get('/api/health', async (_request, reply) => reply.code(204).send());

  server.get('/api/branch/microfrontends', async () => {
    const hasChat = world.branch.config?.flags?.includes('separate_chat');
    // Without the flag the answer is an empty object, not an error.
    return hasChat ? { chat: { frontend: '/demo/chat.js#showRooms', backend: '/demo' } } : {};
  });

  server.get('/api/widgets', async () => ({
    data: [{ url: '/demo/countdown.js', elements: ['countdown-block'], attributes: ['until', 'event'] }],
  }));
}
