import { sanitizeURL } from '../../core/dom/sanitize';
import type { Installation } from '../../core/records/installation';
import { authMgr } from '../../core/session/authMgr';
import { pluginUtil } from './pluginUtil';

/** The address of a plugin's front end, if it is one that a frame may show. */
export function readFrontEnd(link?: string): URL | undefined {
  const address = sanitizeURL(link);
  const url =
    address && URL.canParse(address, window.location.href) && new URL(address, window.location.href);
  return url && /^https?:$/.test(url.protocol) ? url : undefined;
}

/** Where the pages of a plugin come from. */
export function getPluginOrigins(frontEnd: URL, { plugin, pluginID }: Installation): string[] {
  const trusted = plugin?.trustedOrigins ?? authMgr.getPlugin(pluginID)?.trustedOrigins;
  return [frontEnd.origin, ...(trusted ?? [])];
}

/** The front end's address with the way into the plugin that a link adds: a path, a query or both. */
export function addDeepLink(frontEnd: URL, deepLink = ''): URL {
  const url = new URL(frontEnd);
  const [path, query] = deepLink.split(/\?(.*)/s);
  // Steps upwards would leave the front end.
  const steps = path.split('/').filter((step) => step && !/^(\.|%2e){1,2}$/i.test(step));
  if (steps.length) url.pathname = [url.pathname.replace(/\/$/, ''), ...steps].join('/');
  if (query) url.search = [url.search.slice(1), query].filter(Boolean).join('&');
  return url;
}

/** A frame for a plugin or a site, which may do no more than these permissions say; without any it is not restricted. */
export function createPluginFrame(
  address: URL | undefined,
  permissions: string[],
  title = '',
): HTMLIFrameElement {
  // In a text, the client doesn't start in other frames. No stored text can set a property.
  const frame = Object.assign(document.createElement('iframe'), { isPlugin: true });
  // Permissions count only if the frame has them before it loads.
  pluginUtil.setSandboxParams(permissions, frame);
  frame.title = title;
  frame.src = address?.href ?? 'about:blank';
  return frame;
}
