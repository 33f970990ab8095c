import type { FastifyInstance } from 'fastify';
import type { SessionInfo } from '../../src/core/records/session';
import type { Backend } from '../Backend';
import { readerOf } from '../protocol/identity';
import { isPassword } from '../protocol/passwords';
import { missing, ServerError } from '../protocol/ServerError';
import type { Session } from '../protocol/Sessions';
import { showSessionUser } from '../show/showUser';

interface SignIn {
  identifier?: string;
  secret?: string;
  locale?: string;
}

/** Signing in and out, and the question who is signed in. */
export function sessions(server: FastifyInstance, { world, sessions, switches }: Backend): void {
  const sessionInfo = ({ id, csrfToken, person }: Session): SessionInfo => ({
    sessionID: id,
    csrfToken,
    user: showSessionUser(world, person),
    groups: { total: 0, data: [] },
    plugins: { data: ['news', 'page'].map((plugin) => ({ id: plugin, availableInPublicArea: false })) },
    userSearchLink: { href: '/api/users', method: 'GET' },
    versions: { backend: '4.6.000' },
  });

  server.get<{ Querystring: { sessionID?: string } }>('/auth/discover', async (request) => {
    const { sessionID } = request.query;
    const session = sessionID ? sessions.find(sessionID) : request.session;
    return session ? sessionInfo(session) : {};
  });

  server.post<{ Body: SignIn | null }>('/api/sessions', async (request) => {
    const { identifier, secret, locale } = request.body ?? {};
    if (!identifier) throw missing('identifier');
    if (!secret) throw missing('secret');
    const name = identifier.trim().toLowerCase();
    const person = [...world.people.values()].find(({ login, email }) => login === name || email === name);
    if (!(await isPassword(secret, person?.passwordHash)) || !person) {
      throw new ServerError(401, { type: 'LoginFailedException', message: 'Name or password is wrong' });
    }
    person.config.locale ??= locale;
    request.session = sessions.start(person);
    switches.demand(request);
    return sessionInfo(request.session);
  });

  server.delete('/api/sessions/current', async (request, reply) => {
    readerOf(request);
    if (request.session) sessions.end(request.session);
    return reply.code(204).send();
  });
}
