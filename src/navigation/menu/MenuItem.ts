import { sanitize } from '../../core/dom/sanitize';
import type { Installation } from '../../core/records/installation';
import type { MediaImage } from '../../core/records/media';
import type { FeedType, MenuNode } from '../../core/records/menu';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';

/** An entry of the branch menu with its texts in the user's language. */
export class MenuItem {
  readonly id: string;
  readonly etag?: string;
  readonly nodeType?: string;
  readonly title: string;
  readonly description?: string;
  readonly image?: string;
  readonly icon?: string;
  readonly logo?: MediaImage;
  readonly logoDark?: MediaImage;
  /** Path and window of entries that the client adds for its own pages. */
  link?: string;
  target?: string;
  readonly marker?: boolean;
  readonly unreadMarker?: UnreadMarker;
  readonly contentType?: string;
  readonly restrictedPluginId?: string;
  readonly sidebarChannelList?: MenuNode['sidebarChannelList'];
  readonly feedTypes: FeedType[];
  readonly parentId?: string;
  readonly installation?: Installation;
  readonly installationId?: string;
  readonly pluginId?: string;
  readonly spaceId?: string;
  readonly targetUrl?: string;
  readonly hasChildren: boolean;

  constructor(node: MenuNode) {
    const { installation } = node;
    this.id = node.id;
    this.etag = node.etag;
    this.nodeType = node.nodeType;
    this.marker = node.marker;
    this.unreadMarker = node.unreadMarker;
    this.restrictedPluginId = node.restrictedPluginID;
    this.sidebarChannelList = node.sidebarChannelList;
    this.feedTypes = node.feedTypes ?? [];
    this.parentId = node.parentID;
    this.installation = installation;
    this.installationId = node.installationID;
    this.pluginId = node.pluginID;
    this.spaceId = node.spaceID;
    this.contentType = installation?.contentType;
    this.targetUrl = installation?.targetURL;
    this.hasChildren = (node.children?.total ?? 0) > 0;

    // What the entry itself sets wins over its installation, and that over the plugin.
    const config: MenuNode['config'] = {
      ...installation?.plugin?.config,
      ...installation?.config,
      ...node.config,
    };
    this.icon = config.icon;
    this.logo = config.logo;
    this.logoDark = config.logoDark;
    const text = i18n.getContent(config.localization);
    this.title = sanitize(text?.title, 'flat');
    this.description = text ? sanitize(text.description, 'flat') : undefined;
    this.image = text?.image?.compact?.url;
  }

  static fromResponseItem(node: MenuNode): MenuItem {
    return new MenuItem(node);
  }

  /** Whether the entry stands in the menu itself, not in a folder. */
  get isTopLevelItem(): boolean {
    return !this.parentId || this.parentId === authMgr.getBranch(true)?.id;
  }

  /** The logo for a light surface or a dark one; the other in its place when there is only one. */
  getLogo(dark = false): MediaImage | undefined {
    return dark ? (this.logoDark ?? this.logo) : (this.logo ?? this.logoDark);
  }
}
