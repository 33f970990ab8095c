import type { Links } from './link';

/** Tells that something new waits behind a menu entry, a channel or a conversation. */
export interface UnreadMarker {
  ref?: string;
  number?: number;
  hasMore?: boolean;
  label?: string;
  present?: boolean;
  links?: Links;
}
