import { appEnvironment } from '../environment/appEnvironment';
import type { Branch, BranchConfig, LegalItem, WhitelabelConfig } from '../records/branch';
import { changeIdentity } from './sessionRecord';
import { getUser } from './user';

/** The user's branch; visitors get the one that the app was delivered with, if that will do. */
export function getBranch(acceptSnapshot = false): Branch | null {
  return getUser()?.branch ?? (acceptSnapshot ? appEnvironment.branchSnapshot : null) ?? null;
}

/** The settings of that branch. */
export function getBranchConfig(acceptSnapshot = false): BranchConfig | null {
  return getBranch(acceptSnapshot)?.config ?? null;
}

/** The branch's legal documents by their slug. */
export function getBranchLegalDocuments(): Record<string, LegalItem> | null {
  const items = getBranchConfig(true)?.whitelabelConfig?.legal?.items;
  return items ? Object.fromEntries(items.map((item) => [item.slug, item])) : null;
}

/** Takes over newer legal documents that an error brought along. */
export function updateBranchLegalConfig(legal: WhitelabelConfig['legal']): void {
  const config = getBranchConfig(true);
  if (!config || !legal) return;
  config.whitelabelConfig = { ...config.whitelabelConfig, legal };
  const user = getUser();
  if (user) changeIdentity({ user });
}

/** The web address of the client, without a slash at its end. */
export function getWebURL(): string {
  const address =
    getBranchConfig(true)?.whitelabelConfig?.frontendURL ||
    appEnvironment.system.webURLs.default ||
    window.location.origin;
  return address.replace(/\/+$/, '');
}

/** Whether the administrators still have to take a step of the introduction. */
export function needsWalkthrough(step: 'invitedUser' | 'usedApps'): boolean {
  const config = getBranchConfig();
  if (!config || config.walkthrough_cancelled || config.walkthrough_finished) return false;
  return !config[`walkthrough_${step}`];
}
