import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { followLink } from '../../toolkit/links/followLink';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';

/** These parts of a card open what they stand for themselves, also inside a link. */
const handled = '.media figure, .media .video, .news-feed-post-link';

/** Opens a clicked link of a news page: inside the client, or outside it. Running text has its own links. */
export function followFeedLink(page: PageObject, event: MouseEvent, anchor: HTMLAnchorElement): void {
  if (opensElsewhere(event) || a11yUtil.cancelEventIfPrevented(event) || anchor.closest('.rich-text')) return;
  if (navigationMgr.getPage() !== page || (event.target as Element).closest(handled)) {
    event.preventDefault();
    return;
  }
  followLink(event, anchor, {
    wayOut: 'new window',
    asks: true,
    beforeGoing: () => {
      if (anchor.matches('.feed-post-link, .post-link')) postReferrerStore.derivePostReferrerFromEvent(event);
    },
  });
}
