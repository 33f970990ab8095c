import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { confirmExternalLink } from '../../toolkit/frame/confirmExternalLink';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLegalDocument } from '../../toolkit/links/openLegalDocument';
import { openLink } from '../../toolkit/links/openLink';

/** Pictures, videos and links to posts open what they stand for themselves. */
const handled = '.media figure, .media .video, .news-feed-post-link';

/** Opens a clicked link of a news page: inside the client, or outside it. Running text has its own links. */
export function followFeedLink(page: PageObject, event: MouseEvent, anchor: HTMLAnchorElement): void {
  if (opensElsewhere(event) || a11yUtil.cancelEventIfPrevented(event) || anchor.closest('.rich-text')) return;
  // A link to a post can hold them.
  if (navigationMgr.getPage() !== page || (event.target as Element).closest(handled)) {
    event.preventDefault();
    return;
  }
  if (anchor.matches('.legal-link')) {
    openLegalDocument(event);
    return;
  }
  const path = parseInternalLink(anchor);
  if (path) {
    event.preventDefault();
    if (anchor.matches('.feed-post-link, .post-link')) postReferrerStore.derivePostReferrerFromEvent(event);
    navigationMgr.goTo(path);
  } else if (confirmExternalLink(anchor)) event.preventDefault();
  else openLink({ useDefault: vel.native === 'android' }, event);
}
