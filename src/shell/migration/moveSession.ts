import { api } from '../../core/api/api';
import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import type { ApiError } from '../../core/errors/ApiError';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { PrefixedStorage } from '../../core/storage/PrefixedStorage';

/** Takes session and stored values along from the backend's former address; false when that can't be done offline. */
export async function moveSession(former: string): Promise<boolean> {
  const outcome = await askForSession(former);
  if (outcome === 'offline') {
    hideStartupSpinner();
    await (await zarn.load('ErrorPage')).show({ type: 'req-abort-server-down' });
    return false;
  }
  PrefixedStorage.changePrefix(former);
  authMgr._applySessionInfo();
  if (outcome === 'refused') authMgr._applySessionInfo({});
  return true;
}

/** Asks the former backend to hand the session over. One that is gone can't, but its session may hold all the same. */
async function askForSession(former: string): Promise<'moved' | 'refused' | 'offline'> {
  const session = PrefixedStorage.getItemOf<SessionInfo>(former, 'sessionInfo');
  if (session) authMgr.applyTemporarySessionInfo(session);
  try {
    await api.migrateSession(former);
    return 'moved';
  } catch (error) {
    const { type } = error as ApiError;
    if (type === 'req-abort-server-down') return 'moved';
    return type === 'req-abort-bad-connection' ? 'offline' : 'refused';
  }
}
