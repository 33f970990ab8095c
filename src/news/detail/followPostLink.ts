import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { confirmExternalLink } from '../../toolkit/frame/confirmExternalLink';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLegalDocument } from '../../toolkit/links/openLegalDocument';
import { openLink } from '../../toolkit/links/openLink';

/** Opens a clicked link of a post's page: inside the client, or outside it. Running text has its own links. */
export function followPostLink(event: MouseEvent, anchor: HTMLAnchorElement): void {
  if (opensElsewhere(event) || a11yUtil.cancelEventIfPrevented(event)) return;
  if (anchor.closest('.news-feed-post-link')) {
    event.preventDefault();
    return;
  }
  if (anchor.closest('a.attachment, a.user-mention, .rich-text, .comment-like-count')) return;
  if (anchor.matches('.legal-link')) {
    openLegalDocument(event);
    return;
  }
  const path = parseInternalLink(anchor);
  if (path) {
    event.preventDefault();
    postReferrerStore.setPostReferrer(
      anchor.matches('.post-link') ? PostReferrer.RELATED : PostReferrer.POST,
    );
    navigationMgr.goTo(path);
  } else if (confirmExternalLink(anchor)) event.preventDefault();
  else openLink({ useDefault: vel.native !== 'ios' }, event);
}
