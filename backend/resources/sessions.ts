import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { findLogin } from '../data/findLogin';
import { readerOf } from '../protocol/identity';
import { isPassword } from '../protocol/passwords';
import { missing, ServerError } from '../protocol/ServerError';
import { showSession } from '../show/showSession';

interface SignIn {
  identifier?: string;
  secret?: string;
  locale?: string;
}

/** Signing in and out, and the question who is signed in. */
export function sessions(server: FastifyInstance, { world, sessions, switches }: Backend): void {
  server.get<{ Querystring: { sessionID?: string } }>('/auth/discover', async (request) => {
    const { sessionID } = request.query;
    const session = sessionID ? sessions.find(sessionID) : request.session;
    return session ? showSession(world, session) : {};
  });

  server.post<{ Body: SignIn | null }>('/api/sessions', async (request) => {
    const { identifier, secret, locale } = request.body ?? {};
    if (!identifier) throw missing('identifier');
    if (!secret) throw missing('secret');
    const person = findLogin(world, identifier);
    if (!(await isPassword(secret, person?.passwordHash)) || !person) {
      throw new ServerError(401, { type: 'LoginFailedException', message: 'Name or password is wrong' });
    }
    person.config.locale ??= locale;
    request.session = sessions.start(person);
    switches.demand(request);
    return showSession(world, request.session);
  });

  server.delete('/api/sessions/current', async (request, reply) => {
    readerOf(request);
    if (request.session) sessions.end(request.session);
    return reply.code(204).send();
  });
}
