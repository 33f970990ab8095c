import type { FastifyInstance } from 'fastify';

/** Shared links: they open in the phone app where it is installed, else here. */
export function openLinks(server: FastifyInstance): void {
  server.get<{ Params: { '*': string } }>('/openlink/*', async (request, reply) =>
    // More than one slash at the start would lead to another server. Encoded, nothing that browsers pass over hides one.
    reply.redirect(encodeURI(`/${request.params['*'].replace(/^[/\\]+/, '')}`)),
  );
}
