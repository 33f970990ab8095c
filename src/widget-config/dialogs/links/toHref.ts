import { getLinkType, type LinkType, normalizeLinkHref } from '../../../content/widgets/settings/linkTarget';
import { isEmailAddress } from '../../../toolkit/text/parseURLs';

const phoneNumber = /^[+(]?\d[\d\s()/-]+$/;

function guessType(typed: string): LinkType {
  if (isEmailAddress(typed)) return 'email';
  return phoneNumber.test(typed) ? 'phone' : getLinkType(typed);
}

/** The address to store for what was typed: a page, a mail address or a phone number. An untouched one stays as it is. */
export function toHref(typed = '', stored?: string): string {
  if (typed === stored) return typed;
  const target = typed.trim();
  return normalizeLinkHref(guessType(target), target);
}
