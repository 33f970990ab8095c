import { api } from '../../core/api/api';
import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { PrefixedStorage } from '../../core/storage/PrefixedStorage';

/** Takes session and stored values along when the backend has got a new address, then continues. */
export async function migrateBackendUrl(next: () => unknown): Promise<void> {
  const { branchSlug, system } = appEnvironment;
  const key = `${branchSlug}__backendURL`;
  const former = PrefixedStorage.getItem(key, '', true) || findFormerBackend();
  if (former && former !== system.baseURL) {
    // Stored first, so that the next start knows it even if the connection breaks now.
    PrefixedStorage.setItem(key, former, true);
    const outcome = await migrateSession(former);
    if (outcome === 'offline') return showFailure();
    PrefixedStorage.changePrefix(former);
    authMgr._applySessionInfo();
    if (outcome === 'refused') authMgr._applySessionInfo({});
  }
  if (former !== system.baseURL) PrefixedStorage.setItem(key, system.baseURL, true);
  await next();
}

/** The address under which an earlier release stored its values, before it wrote down which one it used. */
function findFormerBackend(): string {
  const { formerBaseURLs = [] } = appEnvironment.system;
  return formerBaseURLs.findLast((address) => PrefixedStorage.getKeys(address).length > 0) ?? '';
}

/** Asks the former backend to hand the session over. One that is gone can't, but its session may hold all the same. */
async function migrateSession(former: string): Promise<'moved' | 'refused' | 'offline'> {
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

async function showFailure(): Promise<void> {
  hideStartupSpinner();
  await (await zarn.load('ErrorPage')).show({ type: 'req-abort-server-down' });
}
