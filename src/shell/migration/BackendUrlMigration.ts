import { appEnvironment } from '../../core/environment/appEnvironment';
import { PrefixedStorage } from '../../core/storage/PrefixedStorage';

/** Takes session and stored values along when the backend has got a new address, then continues. */
export async function migrateBackendUrl(next: () => unknown): Promise<void> {
  const { branchSlug, system } = appEnvironment;
  const key = `${branchSlug}__backendURL`;
  const former = PrefixedStorage.getItem(key, '', true) || findFormerBackend();
  if (former && former !== system.baseURL) {
    // Stored first, so that the next start knows it even if the connection breaks now.
    PrefixedStorage.setItem(key, former, true);
    const { moveSession } = await import('./moveSession');
    if (!(await moveSession(former))) return;
  }
  if (former !== system.baseURL) PrefixedStorage.setItem(key, system.baseURL, true);
  await next();
}

/** The address under which an earlier release stored its values, before it wrote down which one it used. */
function findFormerBackend(): string {
  const { formerBaseURLs = [] } = appEnvironment.system;
  return formerBaseURLs.findLast((address) => PrefixedStorage.getKeys(address).length > 0) ?? '';
}
