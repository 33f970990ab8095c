import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { findLogin } from '../data/findLogin';
import { createNewcomer } from '../data/newcomers';
import { demandError } from '../protocol/demands';
import { isFormPost, returnWithCookie, setCookie } from '../protocol/formPosts';
import { readerOf } from '../protocol/identity';
import { setPassword } from '../protocol/passwords';
import { receivePicture } from '../protocol/receivePicture';
import { missing, ServerError, wrongCode } from '../protocol/ServerError';
import { showSession } from '../show/showSession';
import { showSessionUser } from '../show/showUser';

interface Proof {
  email?: string;
  handle?: string;
  code?: string;
}

interface NewUser {
  email?: string;
  firstName?: string;
  lastName?: string;
  password?: string;
  locale?: string;
}

const domain = '@kesmo.example';

/** New accounts, and the way back into old ones. Every code that the company hands out is the same one. */
export function accounts(server: FastifyInstance, { world, sessions, switches }: Backend): void {
  // Without a code this is the first of two steps. The demonstration sends no messages; it answers where one would go.
  server.post<{ Body: { identifier?: string; recoveryCode?: string } | null }>(
    '/api/recoveries',
    async (request, reply) => {
      const { identifier = '', recoveryCode } = request.body ?? {};
      if (!identifier) throw missing('identifier');
      if (recoveryCode === undefined) {
        return { identifier: identifier.includes('@') ? 'emails/primary' : 'userName' };
      }
      const person = findLogin(world, identifier);
      if (!person?.passwordHash || recoveryCode !== world.code) throw wrongCode();
      const session = Object.assign(sessions.start(person), { owesPassword: true });
      if (isFormPost(request)) return returnWithCookie(request, reply, session);
      throw demandError(403042, world, session);
    },
  );

  // The same for people who have an address at work and no password.
  server.post<{ Body: { 'emails/primary'?: string; secret?: string } | null }>(
    '/api/bondings',
    async (request, reply) => {
      const { 'emails/primary': email = '', secret } = request.body ?? {};
      if (!email) throw missing('emails/primary');
      if (secret === undefined) return {};
      const person = findLogin(world, email);
      if (!person || secret !== world.code) throw wrongCode();
      const session = sessions.start(person);
      return isFormPost(request) ? returnWithCookie(request, reply, session) : showSession(world, session);
    },
  );

  // The demonstration doesn't tell whether it knows an address.
  server.post('/api/password-resets', async (_request, reply) => reply.code(204).send());

  server.post<{ Body: Proof | null }>('/api/verifications', async (request) => {
    const { email = '', handle, code } = request.body ?? {};
    if (handle !== undefined && handle !== world.branch.slug) {
      throw new ServerError(404, { type: 'BranchDoesNotExistException', message: 'Unknown company' });
    }
    if (handle === undefined && !email.endsWith(domain)) {
      throw new ServerError(404, { type: 'UnknownDomainException', message: 'Unknown domain' });
    }
    if (email && findLogin(world, email)) throw taken();
    if (handle === undefined && code === undefined) return {};
    if (code !== world.code) throw wrongCode();
    return { pendingUser: { credentials: { email } } };
  });

  server.post<{ Body: NewUser | null }>('/api/signups', async (request) => {
    const { email, firstName = '', lastName = '', password, locale } = request.body ?? {};
    if (!email) throw missing('email');
    if (!password) throw missing('password');
    if (findLogin(world, email)) throw taken();
    const person = createNewcomer(locale);
    const login = email.toLowerCase();
    Object.assign(person, { firstName, lastName, login, email: login });
    setPassword(person, password);
    world.people.set(person.id, person);
    return showSession(world, sessions.start(person));
  });

  // A session that was opened for it sets the new password here, as does a user whose old one has to be replaced.
  // A form brings the user's new picture.
  server.post<{ Body: { secret?: string } | null }>('/api/users/me', async (request) => {
    const reader = readerOf(request);
    if (request.isMultipart()) {
      reader.avatar = await receivePicture(request, world);
      return showSessionUser(world, reader);
    }
    setPassword(reader, request.body?.secret);
    sessions.settlePassword(reader);
    switches.clear(403042);
    return showSessionUser(world, reader);
  });

  // What they have written stays, without their name.
  server.delete('/api/users/me', async (request, reply) => {
    const reader = readerOf(request);
    world.people.delete(reader.id);
    sessions.endAll(reader);
    setCookie(reply);
    return reply.code(204).send();
  });

  // The demonstration sends no messages.
  server.post<{ Body: { emails?: string[] } | null }>('/api/recommendations', async (request, reply) => {
    readerOf(request);
    const { emails = [] } = request.body ?? {};
    if (emails.length === 0) throw missing('emails');
    return reply.code(204).send();
  });
}

const taken = () =>
  new ServerError(409, { type: 'UserAlreadyExistsException', message: 'This address has an account' });
