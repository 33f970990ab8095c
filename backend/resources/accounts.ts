import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { findLogin } from '../data/findLogin';
import { createPerson } from '../data/people';
import { demandError } from '../protocol/demands';
import { hashPassword } from '../protocol/passwords';
import { missing, ServerError } from '../protocol/ServerError';
import { showSession } from '../show/showSession';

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
export function accounts(server: FastifyInstance, { world, sessions }: Backend): void {
  server.post<{ Body: { identifier?: string; recoveryCode?: string } | null }>(
    '/api/recoveries',
    async (request) => {
      const { identifier = '', recoveryCode } = request.body ?? {};
      const person = findLogin(world, identifier);
      if (!person?.passwordHash || recoveryCode !== world.code) throw wrongCode();
      const session = Object.assign(sessions.start(person), { owesPassword: true });
      throw demandError(403042, world, session);
    },
  );

  // The demonstration sends no messages, and doesn't tell whether it knows an address.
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
    const { email, firstName, lastName, password, locale } = request.body ?? {};
    if (!email) throw missing('email');
    if (!password) throw missing('password');
    if (findLogin(world, email)) throw taken();
    const person = createPerson(
      email,
      {
        firstName: firstName ?? '',
        lastName: lastName ?? '',
        login: email.toLowerCase(),
        role: 'reader',
        avatar: null,
        position: '',
        department: '',
        location: '',
      },
      new Date(),
    );
    person.email = email.toLowerCase();
    person.passwordHash = hashPassword(password);
    person.config.locale = locale;
    world.people.set(person.id, person);
    return showSession(world, sessions.start(person));
  });
}

const wrongCode = () =>
  new ServerError(400, { type: 'InvalidVerificationCodeException', message: 'The code is wrong' });

const taken = () =>
  new ServerError(409, { type: 'UserAlreadyExistsException', message: 'This address has an account' });
