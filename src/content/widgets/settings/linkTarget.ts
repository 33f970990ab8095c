import { sanitizeURL } from '../../../core/dom/sanitize';
import { authMgr } from '../../../core/session/authMgr';
import { getAbsoluteURL } from '../../../toolkit/links/addresses';
import { parseInternalLink } from '../../../toolkit/links/internalLinks';
import { isEmailAddress } from '../../../toolkit/text/parseURLs';

export type LinkType = 'link' | 'email' | 'phone';

const prefixes = { email: 'mailto:', phone: 'tel:' };

/** What a stored link leads to. */
export function getLinkType(href: string): LinkType {
  const scheme = href.slice(0, 7).toLowerCase();
  if (scheme === prefixes.email) return 'email';
  return scheme.startsWith(prefixes.phone) ? 'phone' : 'link';
}

/** A place on the same page, a placeholder of the server, or an app such as `sms:`; a host with its port is none. */
const leadsByItself = /^(?:#|\{\{|[a-z][a-z\d+-]+:(?!\d{1,5}(?:[/?#]|$)))/i;

const isComplete = (address: string) =>
  address.includes('://') || getLinkType(address) !== 'link' || leadsByItself.test(address);

/** Folders of a network or drive, which no browser opens from a page. */
const isFolder = (address: string) => /^(?:\\\\|[a-z]:[\\/])/i.test(address.trim());

/** Whether readers can follow an address. What is stored already may stay. */
export const isUsableAddress = (typed = '', stored?: string): boolean =>
  typed === stored || !typed.trim() || (sanitizeURL(typed) !== '' && !isFolder(typed));

/** The address to store for what an editor typed; the empty text for one that would run script. */
export function normalizeLinkHref(type: LinkType, typed: string): string {
  const target = sanitizeURL(typed);
  const path = parseInternalLink(null, target, true);
  if (path) return getAbsoluteURL(authMgr.getWebURL() + path);
  if (!target) return '';
  if (type === 'link') return isComplete(target) ? target : `https://${target}`;
  return getLinkType(target) === type ? target : prefixes[type] + target;
}

const phoneNumber = /^[+(]?\d[\d\s()/-]+$/;

/**
 * The address to store where nobody says what is typed: a page, a place on it, a mail address or a phone number. An
 * untouched address stays as it is.
 */
export function toHref(typed = '', stored?: string): string {
  if (typed === stored) return typed;
  const target = typed.trim();
  if (isEmailAddress(target.split('?')[0])) return normalizeLinkHref('email', target);
  if (phoneNumber.test(target)) return normalizeLinkHref('phone', target.replace(/[\s/]/g, ''));
  return normalizeLinkHref('link', target);
}
