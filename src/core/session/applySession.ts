import { followSession } from './menu';
import { adoptSession, type SessionRecord } from './sessionRecord';
import { getUserId } from './user';

/** Takes the session of a server answer into the running client, or the stored one when no answer is given. */
export function _applySessionInfo(answer?: SessionRecord): void {
  const userBefore = getUserId();
  adoptSession(answer);
  followSession(getUserId() === userBefore);
}
