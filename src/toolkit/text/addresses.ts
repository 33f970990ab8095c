import {
  appSchemePattern,
  leadingProtocolPattern,
  protocolPattern,
  urlInTextPattern,
} from '../../core/dom/urlPatterns';
import { getWebURL } from '../../core/session/branch';
import { i18n } from '../../core/texts/i18n';

/** Whether the text is one address and nothing else. */
export function isURL(text: string | null | undefined): boolean {
  const trimmed = text?.trim();
  return Boolean(trimmed) && trimmed?.match(urlInTextPattern)?.[0] === trimmed;
}

/** Whether a scheme such as "https://" stands anywhere in the text. */
export function hasProtocol(text: string): boolean {
  return protocolPattern.test(text);
}

/** The address without the scheme that it begins with. */
export function stripProtocol(address: string): string {
  return address.replace(leadingProtocolPattern, '');
}

/** The full address of a path or of an address with an app scheme. */
export function prependDomain(address: string): string {
  if (address.startsWith('/')) return getWebURL() + address;
  return address.replace(appSchemePattern(), `${getWebURL()}/`);
}

/** The name or the extension of the file at an address; the address itself when it names no file. */
export function getUrlFileParts(address: unknown = '', part?: 'name' | 'extension'): string {
  if (typeof address === 'object') return '';
  const url = String(address);
  const name = url.split('/').at(-1)?.split('?')[0];
  if (!name) return url;
  if (part === 'name') return name;
  return part === 'extension' ? name.split('.').at(-1) || i18n.get('rendering.attachment') : url;
}
