import type { MouseEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { vel } from '../../core/root/vel';
import { followLink } from '../links/followLink';
import { opensElsewhere } from '../links/opensElsewhere';

/** Opens a clicked link of a page's body: inside the client, or outside it. Running text has its own links. */
export function handleContentLinkClick(event: MouseEvent): void {
  if (a11yUtil.cancelEventIfPrevented(event) || opensElsewhere(event)) return;
  const anchor = (event.target as Element).closest('a');
  if (!anchor?.hasAttribute('href') || anchor.closest('.rich-text, .news-feed-post-link')) return;
  event.stopPropagation();
  followLink(event, anchor, { wayOut: 'new window', asks: true, data: { forceOverlay: vel.mobile } });
}
