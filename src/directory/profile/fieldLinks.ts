import { sanitizeURL } from '../../core/dom/sanitize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { isURL } from '../../toolkit/text/addresses';
import { trimPhoneNumber } from '../../toolkit/text/plainText';

interface FieldLink {
  href: string;
  /** The platform opens the link in its own way. */
  useDefault?: boolean;
}

/** People leave out how an address begins, and the browser would then look for it in the client. */
const toWebAddress = (text: string) => (/^[a-z][a-z\d+.-]*:\/\//i.test(text) ? text : `https://${text}`);

/** A profile on another site, whose name or address people enter. */
const toOutsideProfile = (text: string, site?: string): FieldLink | undefined => {
  const href = isURL(text) ? toWebAddress(text) : site && site + encodeURIComponent(text);
  return href ? { href, useDefault: true } : undefined;
};

const links: Record<string, (text: string) => FieldLink | undefined> = {
  phone: (text) => ({ href: `tel:${trimPhoneNumber(text)}` }),
  email: (text) => ({ href: `mailto:${text}` }),
  uri: (text) => ({ href: toWebAddress(text), useDefault: vel.native === 'android' }),
  address: (text) => {
    const { maps, iosMaps = maps } = appEnvironment.system.webURLs;
    const service = appEnvironment.isIOS ? iosMaps : maps;
    return service ? { href: `${service}/?q=${encodeURIComponent(text)}` } : undefined;
  },
  slack: (text) => toOutsideProfile(text, appEnvironment.system.webURLs.slackProfiles),
  linkedin: (text) => toOutsideProfile(text, appEnvironment.system.webURLs.linkedInProfiles),
};

/** Where the text of a field leads; plain texts lead nowhere. */
export function getFieldLink(format: string | undefined, text: string): FieldLink | undefined {
  const link = links[format ?? '']?.(text.trim());
  return link && sanitizeURL(link.href) ? link : undefined;
}
