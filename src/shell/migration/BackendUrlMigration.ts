import { api } from '../../core/api/api';
import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { PrefixedStorage } from '../../core/storage/PrefixedStorage';

/** Moves session and stored values along when the backend has got a new address, then continues. */
export async function migrateBackendUrl(next: () => unknown): Promise<void> {
  const key = `${appEnvironment.branchSlug}__backendURL`;
  const { baseURL } = appEnvironment.system;
  const former = PrefixedStorage.getItem(key, '', true);
  if (former && former !== baseURL) {
    try {
      await api.migrateSession(former);
    } catch (error) {
      if ((error as ApiError).type !== 'req-abort-server-down') return showFailure();
    }
    PrefixedStorage.changePrefix(former);
    authMgr._applySessionInfo();
  }
  if (former !== baseURL) PrefixedStorage.setItem(key, baseURL, true);
  await next();
}

async function showFailure(): Promise<void> {
  hideStartupSpinner();
  await (await zarn.load('ErrorPage')).show({ type: 'req-abort-server-down' });
}
