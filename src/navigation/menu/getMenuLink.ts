import { sanitizeURL } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { MenuNodeType } from './MenuNodeType';

/** What decides where a menu entry leads. */
interface MenuTarget {
  id: string;
  nodeType?: string;
  pluginId?: string;
  restrictedPluginId?: string;
  installationId?: string;
  contentType?: string;
  targetUrl?: string;
  link?: string;
  target?: string;
}

interface MenuLink {
  href: string;
  target?: string;
  /** By this key the entry of the current page is found. */
  pageID: string;
  /** "link-internal" or "link-external", for entries that stand for a link. */
  type?: string;
}

/** Where a menu entry leads, and whether that lies inside the app. */
export function getMenuLink(entry: MenuTarget): MenuLink {
  const { id, nodeType } = entry;
  if (nodeType === MenuNodeType.FOLDER) {
    const kind = entry.restrictedPluginId || 'menu';
    return { href: `/content/${kind}/${id}`, pageID: `${kind}-${id}` };
  }
  if (nodeType === MenuNodeType.INSTALLATION) return { ...getPluginPage(entry), pageID: `item-${id}` };
  return { href: sanitizeURL(entry.link) || `/${id}`, target: entry.target, pageID: id };
}

function getPluginPage(entry: MenuTarget): Omit<MenuLink, 'pageID'> {
  const { id, pluginId, installationId, contentType } = entry;
  if (pluginId === 'link') {
    const address = sanitizeURL(entry.targetUrl);
    const path = parseInternalLink(null, address, true);
    return path
      ? { href: path, type: 'link-internal' }
      : { href: address, target: '_blank', type: 'link-external' };
  }
  if (pluginId === 'news') {
    const channel = `/content/news/channel/${installationId}/${contentType || 'posts'}/0`;
    return { href: vel.mobile ? `${channel}/page` : channel };
  }
  return { href: `/content/${pluginId || 'plugin'}/${id}` };
}
