import type { SessionInfo } from '../records/session';
import { followSession } from './menu';
import { adoptSession } from './sessionRecord';
import { getUserId } from './user';

/** Takes the session of a server answer into the running client, or the stored one when no answer is given. */
export function _applySessionInfo(answer?: SessionInfo): void {
  const userBefore = getUserId();
  adoptSession(answer);
  followSession(getUserId() === userBefore);
}
