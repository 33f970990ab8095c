import type { World } from '../data/World';
import { showSessionUser } from '../show/showUser';
import { ServerError } from './ServerError';
import type { Session } from './Sessions';

/** Errors that ask the user for something: a complete profile, accepted terms, a new password. */
export type Demand = 403010 | 40325 | 403042;

/** The calls with which the user does what was asked for. */
export const fulfilledBy: Record<Demand, string[]> = {
  403010: ['PUT /api/users/me'],
  40325: ['PUT /api/users/me/config'],
  403042: ['PUT /api/users/me/password', 'POST /api/users/me'],
};

/** The refusal, with everything that the client needs to ask the user. */
export function demandError(demand: Demand, world: World, { id, csrfToken, person }: Session): ServerError {
  const temporary = { sessionID: id, csrfToken, user: showSessionUser(world, person) };
  if (demand === 403042) {
    return new ServerError(403, { type: 'PasswordRequiredException', identifier: demand, ...temporary });
  }
  if (demand === 40325) {
    const legalConfig = world.branch.config?.whitelabelConfig?.legal;
    const type = 'LegalNotificationNotConfirmedException';
    return new ServerError(403, { type, identifier: demand, legalConfig, ...temporary });
  }
  return new ServerError(403, {
    type: 'InputRequiredException',
    identifier: demand,
    ref: `profile ${person.id}`,
    ...temporary,
    links: {
      update: {
        href: '/api/users/me',
        method: 'PUT',
        parameters: {
          firstName: { value: person.firstName, required: true },
          lastName: { value: person.lastName, required: true },
          'emails.primary': { value: '', required: true },
          ...(!person.passwordHash && { secret: { value: '', required: true } }),
        },
      },
    },
  });
}
