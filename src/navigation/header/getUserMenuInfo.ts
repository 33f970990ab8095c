import { authMgr } from '../../core/session/authMgr';
import { name } from '../../toolkit/names/names';

/** Who is signed in, and under which name and address. */
export function getUserMenuInfo(): { name: string; credentialsText: string } {
  const user = authMgr.getUser();
  const credentials = [authMgr.getUserName(), authMgr.getPrimaryEmailAddress()];
  return { name: user ? name(user, null) : '', credentialsText: credentials.filter(Boolean).join(' / ') };
}
