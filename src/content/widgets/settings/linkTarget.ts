import { sanitizeURL } from '../../../core/dom/sanitize';
import { authMgr } from '../../../core/session/authMgr';
import { getAbsoluteURL } from '../../../toolkit/links/addresses';
import { parseInternalLink } from '../../../toolkit/links/internalLinks';

export type LinkType = 'link' | 'email' | 'phone';

const prefixes = { email: 'mailto:', phone: 'tel:' };

/** What a stored link leads to. */
export function getLinkType(href: string): LinkType {
  if (href.startsWith(prefixes.email)) return 'email';
  return href.startsWith(prefixes.phone) ? 'phone' : 'link';
}

/** The address to store for what an editor typed; the empty text for one that would run script. */
export function normalizeLinkHref(type: LinkType, typed: string): string {
  const target = sanitizeURL(typed);
  const path = parseInternalLink(null, target, true);
  if (path) return getAbsoluteURL(authMgr.getWebURL() + path);
  if (!target) return '';
  if (type === 'link') return target.includes('://') ? target : `https://${target}`;
  return target.startsWith(prefixes[type]) ? target : prefixes[type] + target;
}
