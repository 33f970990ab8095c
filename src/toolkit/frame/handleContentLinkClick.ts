import type { MouseEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { parseInternalLink } from '../links/internalLinks';
import { openLegalDocument } from '../links/openLegalDocument';
import { confirmExternalLink, openExternalLink } from './confirmExternalLink';

/** Whether the user asks the browser for another tab or window. */
export function opensElsewhere({
  ctrlKey,
  metaKey,
  shiftKey,
}: Pick<MouseEvent, 'ctrlKey' | 'metaKey' | 'shiftKey'>): boolean {
  return ctrlKey || metaKey || shiftKey;
}

/** Opens a clicked link of a page's body: inside the client, or outside it. Running text has its own links. */
export function handleContentLinkClick(event: MouseEvent): void {
  if (a11yUtil.cancelEventIfPrevented(event) || opensElsewhere(event)) return;
  const anchor = (event.target as Element).closest('a');
  if (!anchor?.hasAttribute('href') || anchor.closest('.rich-text, .news-feed-post-link')) return;
  if (anchor.classList.contains('legal-link')) {
    openLegalDocument(event.nativeEvent);
    return;
  }
  event.stopPropagation();
  const path = parseInternalLink(anchor);
  if (path) navigationMgr.goTo(path, { forceOverlay: vel.mobile });
  // Some links, such as those to mail apps, a phone's browser follows best by itself.
  else if (!confirmExternalLink(anchor) && openExternalLink(anchor.href, event.nativeEvent)) return;
  event.preventDefault();
}
