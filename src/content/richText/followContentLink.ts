import type { MouseEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { confirmExternalLink } from '../../toolkit/frame/confirmExternalLink';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import {
  handleLocalAnchorLink,
  isLocalAnchorLink,
  parseInternalLink,
} from '../../toolkit/links/internalLinks';
import { openLink } from '../../toolkit/links/openLink';

/** A click as the browser or a component reports it. */
type LinkClick = globalThis.MouseEvent | MouseEvent;

/**
 * Opens a clicked link of stored content: a place in the text, a page of the client, for which the data is, or what lies
 * outside.
 */
export function followContentLink(event: LinkClick, data?: NavigationData): void {
  const anchor = (event.target as Element).closest('a');
  if (!anchor || a11yUtil.cancelEventIfPrevented(event) || opensElsewhere(event)) return;
  const path = parseInternalLink(anchor);
  if (!path && !confirmExternalLink(anchor)) {
    openLink({ useDefault: vel.native !== 'ios' }, event as Event);
    return;
  }
  event.preventDefault();
  event.stopPropagation();
  if (!path) return;
  postReferrerStore.derivePostReferrerFromEvent(event);
  if (isLocalAnchorLink(path)) handleLocalAnchorLink(path);
  else navigationMgr.goTo(path, data);
}
