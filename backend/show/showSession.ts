import type { SessionInfo } from '../../src/core/records/session';
import type { World } from '../data/World';
import type { Session } from '../protocol/Sessions';
import { showSessionUser } from './showUser';

/** A session as the client that holds it sees it. */
export function showSession(world: World, { id, csrfToken, person }: Session): SessionInfo {
  return {
    sessionID: id,
    csrfToken,
    user: showSessionUser(world, person),
    groups: { total: 0, data: [] },
    plugins: {
      data: ['news', 'page', 'chat'].map((plugin) => ({ id: plugin, availableInPublicArea: false })),
    },
    userSearchLink: { href: '/api/users', method: 'GET' },
    versions: { backend: '4.6.000' },
  };
}
