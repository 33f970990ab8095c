import { appSchemePattern } from '../../core/dom/urlPatterns';
import { startAddress } from '../../core/environment/startAddress';
import { isBackendFile, toSitePath } from '../../core/navigation/addresses';
import type { Post } from '../../core/records/post';
import { authMgr } from '../../core/session/authMgr';

/** Whether the address has one of the app's own schemes. */
export function isAppAddress(address: string): boolean {
  return appSchemePattern().test(address.toLowerCase());
}

/** Whether the address opens a mail, a call or another program; the client's own addresses are pages. */
export function isForOtherApp(address: string): boolean {
  return /^(?!https?:)[a-z][a-z\d+.-]*:/i.test(address) && !isAppAddress(address);
}

/** An address of the client's own site as a path; any other address as it is. */
export function tryMakingRelativeLink(address: string): string {
  const sites = [window.location.origin, authMgr.getWebURL()];
  const site = sites.find((start) => address.toLowerCase().startsWith(start.toLowerCase()));
  const rest = address.slice(site?.length);
  const isPage = site && /^(?:$|[/?#])/.test(rest) && !isBackendFile(rest);
  return isPage ? toSitePath(rest) : address;
}

/** The full address of an app path; an address with a scheme as it is. */
export function getAbsoluteURL(address: string): string {
  if (/^[a-z][a-z\d+.-]*:/i.test(address)) return address;
  return URL.canParse(address, window.location.href) ? new URL(address, window.location.href).href : address;
}

/** The address for the host that embeds the client; unchanged when none does. */
export function getEmbedModeLink(address: string, mode: string | false = startAddress.embedMode): string {
  if (!startAddress.embedMode || !mode) return address;
  const link = new URL(address.split('photo-view')[0]);
  link.searchParams.set('embedMode', mode);
  return link.href;
}

/** The address under which a post can be shared; nothing for other records. */
export function getShareURL(
  entity: Pick<Post, 'id' | 'channel'> & { entityType?: string },
): string | undefined {
  if (entity.entityType !== 'post') return undefined;
  const kind = (entity.channel?.contentType ?? 'articles').slice(0, -1);
  return `${authMgr.getWebURL()}/openlink/content/news/${kind}/${entity.id}`;
}
