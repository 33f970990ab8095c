import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLink } from '../../toolkit/links/openLink';

/** Pictures, videos and links to posts open what they stand for themselves. */
const handled = '.media figure, .media .video, .news-feed-post-link:not(.likes)';

/** Opens a clicked link of a news page: inside the client, or outside it. Running text has its own links. */
export function followFeedLink(page: PageObject, event: MouseEvent, anchor: HTMLElement): void {
  const isOwn = event.ctrlKey || event.metaKey || event.shiftKey;
  if (isOwn || a11yUtil.cancelEventIfPrevented(event) || anchor.closest('.rich-text')) return;
  if (navigationMgr.getPage() !== page || anchor.closest(handled)) {
    event.preventDefault();
    return;
  }
  const postID = anchor.closest<HTMLElement>('.news-feed-post')?.dataset.postId;
  if (!vel.mobile && postID && anchor.matches('.likes')) {
    event.preventDefault();
    event.stopImmediatePropagation();
    void zarn.load('vel.ui.userList').then((userList) => userList.show({ postID, type: 'likes' }));
    return;
  }
  if (anchor.matches('.legal-link')) {
    openLink({ animation: 'slide-bottom', useDefault: !vel.native, iosNavbar: false }, event);
    return;
  }
  const path = parseInternalLink(anchor as HTMLAnchorElement);
  if (!path) {
    openLink({ useDefault: vel.native === 'android' }, event);
    return;
  }
  event.preventDefault();
  if (anchor.matches('.feed-post-link')) postReferrerStore.setPostReferrer(PostReferrer.FEED);
  navigationMgr.goTo(path);
}
