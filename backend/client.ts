import { EventEmitter } from 'node:events';
import { existsSync } from 'node:fs';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { join } from 'node:path';
import files from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { phonePlugin } from '../dev/phone/phonePlugin';
import { builtClient, compressClient } from './build';
import { isBackendPath } from './protocol/answers';

/** Other sites can't show the client in a frame, where their visitors would click on something else than they see. */
const framePolicy = ['Content-Security-Policy', "frame-ancestors 'self'"] as const;

/** Serves the built client; an address inside the app shows its page, which finds the way itself. */
export async function serveBuiltClient(server: FastifyInstance, client = builtClient): Promise<void> {
  compressClient(client);
  await server.register(files, { root: client, serve: false, preCompressed: true });
  server.get<{ Params: { '*': string } }>('/*', (request, reply) => {
    const path = request.params['*'];
    if (isBackendPath(request.url)) return reply.callNotFound();
    // The service worker stands beside other scripts, but looks after the whole client.
    if (path === 'js/sw.js') reply.header('Service-Worker-Allowed', '/');
    // People search for "version 4.6", too.
    const isPage = !path.includes('.') || path.startsWith('search/');
    if (isPage) return reply.header(...framePolicy).sendFile('index.html', { maxAge: 0 });
    if (!path.startsWith('assets/')) return reply.sendFile(path, { maxAge: 0 });
    // The build gives these files new names whenever their content changes. Pages that were open before it still ask
    // for the replaced ones.
    const root = existsSync(join(client, path)) ? client : `${client}-replaced`;
    return reply.sendFile(path, root, { maxAge: '1y', immutable: true });
  });
}

/** Serves the client from its sources and reloads it whenever they change. */
export async function serveLiveClient(server: FastifyInstance): Promise<void> {
  const { createServer } = await import('vite');
  const vite = await createServer({
    plugins: [phonePlugin()],
    server: { middlewareMode: true, ws: { server: newestListener(server.server) } },
  });
  await server.register(import('@fastify/middie'));
  server.use((request: IncomingMessage, response: ServerResponse, next: () => void) => {
    if (isBackendPath(request.url ?? '')) return next();
    response.setHeader(...framePolicy);
    vite.middlewares(request, response, next);
  });
  server.addHook('onClose', () => vite.close());
}

/** While the live server restarts, the old one still listens; only the newest may take a connection. */
function newestListener(server: Server): Server {
  const connections = new EventEmitter();
  server.on('upgrade', (...request) => connections.listeners('upgrade').at(-1)?.(...request));
  return connections as Server;
}
