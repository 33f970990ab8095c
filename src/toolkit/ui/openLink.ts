import { sanitizeURL } from '../../core/dom/sanitize';

export interface OpenLinkOptions {
  /** The link leaves the app in the platform's own way. */
  useDefault?: boolean;
  /** Title of the view or window that shows the link. */
  title?: string;
  /** "slide-bottom": the view slides in from the bottom. */
  animation?: string;
  /** Whether the view has a navigation bar on iOS. */
  iosNavbar?: boolean;
  useBrandedTab?: boolean;
  /** Shows the address in a framed view inside the app. */
  iframe?: boolean;
  basicAuth?: unknown;
  /** Called when the view closes. */
  callback?: () => void;
}

/** Opens a clicked link or an address outside the current page; true leaves it to the browser to follow the link. */
export function openLink(
  options: OpenLinkOptions | null,
  target: Event | string | null | undefined,
): boolean {
  const event = typeof target === 'string' ? undefined : target;
  const link = (event?.target as Partial<Element> | null)?.closest?.('a');
  const address = sanitizeURL(typeof target === 'string' ? target : link?.href);
  if (address && event && options?.useDefault) return true;
  event?.preventDefault();
  if (address) window.open(address, '_blank', 'noopener');
  return false;
}
