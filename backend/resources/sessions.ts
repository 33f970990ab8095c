/*
 * Starts, shows and ends sessions. Both addresses for signing in share one handler, which decides
 * by the body whether somebody signs in with a password or joins with the company's code. Either
 * way a session comes out, is put on the request, and is answered with a cookie and redirect for a
 * form or with the session itself for a script.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { findLogin } from '../data/findLogin';
import { createNewcomer } from '../data/newcomers';
import { isFormPost, returnWithCookie, setCookie } from '../protocol/formPosts';
import { readerOf } from '../protocol/identity';
import { isPassword } from '../protocol/passwords';
import { isVisiting } from '../protocol/publicArea';
import { missing, ServerError, wrongCode } from '../protocol/ServerError';
import type { Session } from '../protocol/Sessions';
import { showSession, showVisit } from '../show/showSession';

interface SignIn {
  /**
   * Used by signIn, while joining needs a slug instead; the secret serves as password or code
   * accordingly.
   */
  identifier?: string;
  /** The company whose access code the secret is. */
  companySlug?: string;
  slug?: string;
  secret?: string;
  locale?: string;
}

/** Signing in and out, and the question who is signed in. */
export function sessions(server: FastifyInstance, { world, sessions, switches }: Backend): void {
  server.get<{ Querystring: { sessionID?: string } }>('/auth/discover', async (request) => {
    const { sessionID } = request.query;
    // A sessionID in the query takes the place of the request's own session. If it is unknown,
    // there is no way back to that session.
    const session = sessionID ? sessions.find(sessionID) : request.session;
    if (session) return showSession(world, session);
    // Nobody signed in is not an error here: the answer is an empty object.
    return isVisiting(world, request) ? showVisit(world) : {};
  });

  async function signIn({ identifier, secret, locale }: SignIn): Promise<Session> {
    if (!identifier) throw missing('identifier');
    if (!secret) throw missing('secret');
    const person = findLogin(world, identifier);
    // An unknown name and a wrong password get the same answer, so it does not tell which names
    // exist. The password check also runs for an unknown name, without a hash.
    if (!(await isPassword(secret, person?.passwordHash)) || !person) {
      throw new ServerError(401, { type: 'LoginFailedException', message: 'Name or password is wrong' });
    }
    // Sets the language only if the person has none yet; a later sign-in does not replace it.
    person.config.locale ??= locale;
    return sessions.start(person);
  }

  /** Whoever has the company's code may join; who it is they say afterwards. */
  function join(slug: string, { secret, locale }: SignIn): Session {
    // Only the given slug is put in lower case, so the branch's own slug has to be stored that
    // way.
    if (slug.toLowerCase() !== world.branch.slug) {
      throw new ServerError(404, { type: 'BranchDoesNotExistException', message: 'Unknown company' });
    }
    if (secret !== world.code) throw wrongCode();
    // The mark is set on the session object itself, so it stays with the session after this
    // request.
    return Object.assign(sessions.start(createNewcomer(locale)), { owesProfile: true });
  }

  async function open(request: FastifyRequest, reply: FastifyReply) {
    const body = (request.body ?? {}) as SignIn;
    const slug = body.companySlug ?? body.slug;
    // companySlug goes before slug. Only when both are absent is it a sign-in by password; even an
    // empty slug leads to join.
    request.session = slug === undefined ? await signIn(body) : join(slug, body);
    // Forms leave here, before the switches are asked.
    if (isFormPost(request)) return returnWithCookie(request, reply, request.session);
    switches.demand(request);
    return showSession(world, request.session);
  }
  server.post('/api/sessions', open);
  server.post('/auth/sessions', open);

  server.delete('/api/sessions/current', async (request, reply) => {
    readerOf(request);
    // A request without a session has nothing to end, but is answered with the same 204.
    if (request.session) sessions.end(request.session);
    setCookie(reply);
    return reply.code(204).send();
  });
}
