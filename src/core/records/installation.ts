import type { Links } from './link';
import type { LocalizedMap } from './localized';
import type { MediaImage } from './media';
import type { UnreadMarker } from './unreadMarker';

/** The picture of a plugin or installation, and its variant for dark surfaces. */
interface Pictured {
  icon?: MediaImage;
  lightIcon?: MediaImage;
}

/** Where the element comes from that shows a plugin in one area of the client. */
export interface WebComponentConfig {
  bundleScript: string;
  /** Names of the elements by what they show. */
  tags: { client: string };
  apiURL: string;
}

/** A plugin that the branch can install, with its installations. */
export interface Plugin extends Pictured {
  id: string;
  config?: Record<string, unknown>;
  installations?: { total: number; data: Installation[] };
  availableInPublicArea?: boolean;
  webcomponentPlugin?: boolean;
  /** By area; the client's is "Client". */
  webcomponentConfigs?: { Client?: WebComponentConfig };
  sandboxed?: boolean;
  nativeViewTargets?: string[];
  trustedOrigins?: string[];
}

/** One use of a plugin in the branch: a channel, a page, a chat, a directory … */
export interface Installation extends Pictured {
  id: string;
  entityType?: 'installation';
  pluginID: string;
  plugin?: Plugin;
  visibleInPublicArea?: boolean;
  spaceID?: string;
  contentType?: string;
  rights?: string[];
  /** `translated` marks a text that a machine translated. */
  contents?: LocalizedMap<{
    title?: string;
    content?: string;
    translated?: boolean;
    [field: string]: unknown;
  }>;
  config?: {
    localization?: LocalizedMap<{ title?: string; description?: string }>;
    icon?: string;
    wideMode?: boolean;
    showPageBackground?: boolean;
    showAdminActions?: boolean;
    [option: string]: unknown;
  };
  targetURL?: string;
  enforceNewWindow?: boolean;
  iosNavbar?: boolean;
  basicAuth?: boolean;
  /** Whom a directory holds besides those who use the app, such as "pending". */
  targetActivationStates?: string[];
  unreadMarker?: UnreadMarker;
  updated?: string;
  published?: string | null;
  links?: Links;
}
