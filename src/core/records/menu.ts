/*
 * Describes the branch menu as a tree: each node may hold further nodes under `children`, and may
 * name an installation by id, carry its record, or both.
 */
import type { Installation } from './installation';
import type { Links } from './link';
import type { LocalizedMap } from './localized';
import type { MediaImage } from './media';
import type { UnreadMarker } from './unreadMarker';

export interface MenuItemText {
  title?: string;
  shortTitle?: string;
  description?: string;
  image?: MediaImage;
}

export type FeedType = 'dashboard' | 'posts';

/** One entry of the branch menu, as the server sends it. */
export interface MenuNode {
  id: string;
  etag?: string;
  /**
   * The union with `string` accepts every text, so the compiler won't catch a misspelt type.
   */
  nodeType?: 'folder' | 'installation' | string;
  parentID?: string;
  parent?: { id: string };
  level?: number;
  pluginID?: string;
  spaceID?: string;
  restrictedPluginID?: string;
  installationID?: string;
  installation?: Installation;
  contentType?: string;
  config?: {
    localization?: LocalizedMap<MenuItemText>;
    icon?: string;
    logo?: MediaImage;
    logoDark?: MediaImage;
    showInToolbar?: boolean;
    toolbarPosition?: number;
    wideMode?: boolean;
    showPageBackground?: boolean;
  };
  sidebarChannelList?: 'always' | 'never' | 'active';
  feedTypes?: FeedType[];
  marker?: boolean;
  unreadMarker?: UnreadMarker;
  /**
   * `total` is required but `data` is not: a count above 0 doesn't promise loaded entries.
   */
  children?: { data?: MenuNode[]; total: number };
  links?: Links;
  /** Entries that the client adds for its own pages. */
  link?: string;
  target?: string;
  /**
   * A single text, unlike the titles by locale in `config.localization`.
   */
  title?: string;
}
