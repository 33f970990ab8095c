import type { MouseEvent as ReactMouseEvent } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import { confirmExternalLink } from './confirmExternalLink';
import { parseInternalLink } from './internalLinks';
import { openOutsideLink, type WayOut } from './openOutsideLink';
import { openOverPage } from './openOverPage';

/** A click as the browser or a component reports it. */
export type LinkClick = MouseEvent | ReactMouseEvent;

interface FollowOptions {
  /** How a link out of the client opens. */
  wayOut: WayOut;
  /** Asks people before they leave the client, where the edition wants that. */
  asks: boolean;
  /** Runs before a page of the client opens. */
  beforeGoing?: (path: string) => void;
  /** What that page gets. */
  data?: NavigationData;
}

/**
 * Opens a clicked link to a legal document, to a page of the client, or to an address outside it; true leaves it to the
 * browser to follow the link.
 */
export function followLink(
  event: LinkClick,
  anchor: HTMLAnchorElement | null,
  { wayOut, asks, beforeGoing, data }: FollowOptions,
): boolean {
  if (!anchor) return false;
  const click = 'nativeEvent' in event ? event.nativeEvent : event;
  if (anchor.matches('.legal-link')) return openOverPage(click);
  const path = parseInternalLink(anchor);
  if (path) {
    beforeGoing?.(path);
    navigationMgr.goTo(path, data);
  } else if (!(asks && confirmExternalLink(anchor))) {
    // The address is given as it is written, for "#lunch" alone leads to a place on this page. Some links, such as those
    // to mail apps, a phone's browser follows best by itself.
    if (openOutsideLink(wayOut, click, anchor.getAttribute('href'))) return true;
  }
  event.preventDefault();
  return false;
}
