import type { SessionInfo } from '../../src/core/records/session';
import { getVisibleGroups } from '../data/groups';
import { createOnboarding } from '../data/onboarding';
import { visitor } from '../data/visitor';
import type { World } from '../data/World';
import type { Session } from '../protocol/Sessions';
import { showPlugin } from './listManaged';
import { showMenu } from './showMenu';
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

/** What visitors of the public area get in place of a session. */
export function showVisit(world: World): SessionInfo {
  return {
    app: { onboarding: describeSignIn(world) },
    token: { menuNodes: { data: showMenu(world, visitor).children?.data ?? [] } },
    plugins: { data: ['news', 'page', 'embed'].map(showPlugin) },
  };
}
