import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Platform } from '../../core/environment/Platform';
import type { User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';

/** What the support needs to know of the app and the device of somebody who writes to them. */
export interface Diagnostics {
  version: string;
  /** The phone's model. */
  device?: string;
  osVersion?: string;
  platform: Platform;
  slug?: string;
  /** The language that the user has chosen, and that of the interface. */
  locale?: string;
  clientLocale?: string;
  userAgent: string;
  user?: Pick<User, 'id'> | null;
}

/** The same about this app here and now. */
export function getDiagnostics(): Diagnostics {
  const { version, platform, branchSlug, deviceInfo } = appEnvironment;
  return {
    version,
    device: deviceInfo?.model,
    osVersion: deviceInfo?.osVersion,
    platform,
    slug: branchSlug,
    locale: i18n.getLanguage()?.locale,
    clientLocale: i18n.getClientLanguage()?.locale,
    userAgent: navigator.userAgent,
    user: authMgr.getUser(),
  };
}
