import { appEnvironment } from '../environment/appEnvironment';
import type { SSOConfig } from '../records/singleSignOn';
import { AppIdentity } from '../requests/AppIdentity';
import { getRequestBuilder } from '../slots/requestBuilderSlot';

/** The identity providers through which the branch's people can sign in. */
export function getSSOConfigs(): SSOConfig[] {
  const forced = appEnvironment.branchSnapshot?.config?.whitelabelConfig?.forcedSSO;
  return Object.entries(appEnvironment.ssoConfig).flatMap(([key, { type, id = key, name = '', ...more }]) =>
    type ? [{ ...more, type, id, name, forced: key === forced }] : [],
  );
}

/** The provider that is the only way in, if the branch has one. */
export function getForcedSSO(): SSOConfig | undefined {
  return getSSOConfigs().find(({ forced }) => forced);
}

/** Where forms are posted that open a session kept in a cookie. */
export function getSessionsFormURL(): string {
  const queryParams = { deployedSlug: appEnvironment.branchSlug, clientVersion: appEnvironment.version };
  return getRequestBuilder().buildUrl({ endpoint: '/auth/sessions', queryParams }).href;
}

/** What such a form says of the client in its field "appinfo". */
export function _getAppInfo(): string {
  return AppIdentity.corvaneApp;
}
