import { sanitizeURL } from '../../core/dom/sanitize';
import { appSchemePattern, urlInTextPattern } from '../../core/dom/urlPatterns';
import { parseInternalLink } from '../links/internalLinks';
import { emailValidation } from '../links/linkPatterns';

/** Characters that addresses don't hold, as escaped text writes them. */
const notInAddress = /&(?:[a-z\d]{1,2}|quot|nbsp|#39);/i;
const startsWithScheme = /^[a-z][a-z\d+.-]*:\/\//i;

/** Makes links of the addresses in an escaped text; escape a plain one with `encodeHTML` before. */
export function parseURLs(text: string): string;
export function parseURLs<T extends string | null | undefined>(text: T): T | string;
export function parseURLs(text: string | null | undefined): string | null | undefined {
  return text?.replace(urlInTextPattern, (match, ...rest) => {
    const [offset, whole] = rest.slice(-2) as [number, string];
    // The pattern leaves out a semicolon at the end, which may belong to such a character.
    const following = whole.startsWith(';', offset + match.length) ? ';' : '';
    const entity = (match + following).search(notInAddress);
    const address = (entity < 0 ? match : match.slice(0, entity)).replace(/(?<![.)])[.)]+$/, '');
    return renderLink(address) + match.slice(address.length);
  });
}

function renderLink(address: string): string {
  if (!sanitizeURL(address)) return address;
  const isAppAddress = appSchemePattern().test(address);
  const path = parseInternalLink(null, address);
  const classes = isAppAddress ? (path ? 'clickable internal-link' : 'clickable') : 'clickable link-external';
  const prefix = isEmailAddress(address) ? 'mailto:' : 'http://';
  const href = startsWithScheme.test(address) ? (path ?? address) : prefix + address;
  return `<a class="${classes}" href="${href}" target="_blank" rel="noopener noreferrer">${address}</a>`;
}

/** Whether a text is a mail address and nothing else. */
export function isEmailAddress(address: string): boolean {
  return emailValidation.test(address) && !/[/?#:]/.test(address);
}
