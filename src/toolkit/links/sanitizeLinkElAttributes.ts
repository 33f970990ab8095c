import { sanitizeURL } from '../../core/dom/sanitize';

/** Takes from a link of stored content what could run script. */
export function sanitizeLinkElAttributes(link: HTMLAnchorElement): void {
  for (const name of link.getAttributeNames()) if (/^on/i.test(name)) link.removeAttribute(name);
  const address = link.getAttribute('href');
  if (address === null) return;
  const safe = sanitizeURL(address);
  if (safe) link.setAttribute('href', safe);
  else link.removeAttribute('href');
}
