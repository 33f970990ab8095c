import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Person, World } from '../data/World';
import { getCookieSession, isFormPost } from './formPosts';
import { letVisitorIn } from './publicArea';
import { ServerError } from './ServerError';
import type { Session, Sessions } from './Sessions';

declare module 'fastify' {
  interface FastifyRequest {
    session?: Session;
  }
}

const inPath = /;velsessid=([^/?;]*)/;
const safeMethods = ['GET', 'HEAD', 'OPTIONS'];

/** Moves a session that travels in the path into its header, so that routes see plain paths. */
export function takeSessionFromPath(request: { url?: string; headers: FastifyRequest['headers'] }): string {
  const address = request.url ?? '/';
  const [, id] = inPath.exec(address) ?? [];
  if (id) request.headers['corvane-session'] ??= id;
  return address.replace(inPath, '');
}

/** Finds out who is asking, and refuses clients that don't say who they are or forge a change. */
export function checkIdentity(server: FastifyInstance, world: World, sessions: Sessions): void {
  server.addHook('onRequest', async (request, reply) => {
    const { headers, method } = request;
    const requestID = headers['x-request-id'];
    if (requestID) reply.header('X-Request-Id', requestID);
    const [slug] = String(headers['corvane-app'] ?? '').split(';');
    if (slug !== world.branch.slug && !isFormPost(request)) {
      throw new ServerError(400, {
        type: 'BranchDoesNotExistException',
        message: `The header Corvane-App must begin with "${world.branch.slug}"`,
      });
    }
    const isSafe = safeMethods.includes(method);
    // Other sites can make the browser send its cookie, but not the token beside it.
    const cookie = isSafe || headers['x-csrf-token'] ? getCookieSession(request) : undefined;
    request.session = sessions.find(headers['corvane-session'] ?? cookie);
    const { session } = request;
    if (session && !isSafe && headers['x-csrf-token'] !== session.csrfToken) {
      throw new ServerError(403, {
        type: 'InvalidCsrfTokenException',
        message: 'The header X-Csrf-Token is missing or wrong',
      });
    }
  });

  // A sign-in that still waits for something names its session among the parameters.
  server.addHook('preHandler', async (request) => {
    const { query, body } = request as {
      query: { sessionID?: string };
      body?: { sessionID?: string } | null;
    };
    request.session ??= sessions.find(query.sessionID ?? body?.sessionID);
    request.session ??= letVisitorIn(world, request);
  });
}

/** The signed-in person; refuses everybody else. */
export function readerOf(request: FastifyRequest): Person {
  if (!request.session) {
    throw new ServerError(401, { type: 'NotLoggedInException', message: 'Nobody is signed in' });
  }
  return request.session.person;
}
