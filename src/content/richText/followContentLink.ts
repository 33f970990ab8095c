import { a11yUtil } from '../../core/a11y/a11yUtil';
import type { NavigationData } from '../../core/navigation/PageObject';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { followLink, type LinkClick } from '../../toolkit/links/followLink';
import {
  handleLocalAnchorLink,
  isLocalAnchorLink,
  parseInternalLink,
} from '../../toolkit/links/internalLinks';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';

/**
 * Opens a clicked link of stored content: a place in the text, a page of the client, for which the data is, or what lies
 * outside.
 */
export function followContentLink(event: LinkClick, data?: NavigationData): void {
  const anchor = (event.target as Element).closest('a');
  if (!anchor || a11yUtil.cancelEventIfPrevented(event) || opensElsewhere(event)) return;
  const path = parseInternalLink(anchor);
  if (path && isLocalAnchorLink(path)) {
    event.preventDefault();
    handleLocalAnchorLink(path);
  } else {
    const beforeGoing = () => postReferrerStore.derivePostReferrerFromEvent(event);
    followLink(event, anchor, { wayOut: 'as written', asks: true, beforeGoing, data });
  }
  if (event.defaultPrevented) event.stopPropagation();
}
