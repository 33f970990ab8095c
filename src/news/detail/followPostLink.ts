import { a11yUtil } from '../../core/a11y/a11yUtil';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { followLink } from '../../toolkit/links/followLink';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';

/** Opens a clicked link of a post's page: inside the client, or outside it. Running text has its own links. */
export function followPostLink(event: MouseEvent, anchor: HTMLAnchorElement): void {
  if (opensElsewhere(event) || a11yUtil.cancelEventIfPrevented(event)) return;
  if (anchor.closest('.news-feed-post-link')) {
    event.preventDefault();
    return;
  }
  if (anchor.closest('a.attachment, a.user-mention, .rich-text, .comment-like-count')) return;
  followLink(event, anchor, {
    wayOut: 'as written',
    asks: true,
    beforeGoing: () =>
      postReferrerStore.setPostReferrer(
        anchor.matches('.post-link') ? PostReferrer.RELATED : PostReferrer.POST,
      ),
  });
}
