import type { SessionInfo } from '../../src/core/records/session';
import { getVisibleGroups } from '../data/groups';
import { createOnboarding } from '../data/onboarding';
import type { World } from '../data/World';
import type { Session } from '../protocol/Sessions';
import { showPlugin } from './listManaged';
import { showSessionUser } from './showUser';

/** The ways in, if the branch leaves it to the server to describe them. */
export const describeSignIn = ({ branch }: World) =>
  branch.config?.flags?.includes('onboarding') ? createOnboarding(branch.slug) : undefined;

/** A session as the client that holds it sees it. */
export function showSession(world: World, { id, csrfToken, person }: Session): SessionInfo {
  return {
    sessionID: id,
    csrfToken,
    user: showSessionUser(world, person),
    app: { onboarding: describeSignIn(world) },
    groups: { total: getVisibleGroups(person).length },
    plugins: {
      data: ['news', 'page', 'embed', 'chat', 'network', 'carpool'].map(showPlugin),
    },
    userSearchLink: { href: '/api/users', method: 'GET' },
    versions: { backend: '4.6.000' },
  };
}
