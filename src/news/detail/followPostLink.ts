import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { confirmExternalLink } from '../../toolkit/frame/confirmExternalLink';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLink } from '../../toolkit/links/openLink';
import { defaultOnError } from '../../toolkit/ui/failures';

/** Opens a clicked link of a post's page: inside the client, or outside it. Running text has its own links. */
export function followPostLink(
  postID: string | undefined,
  event: MouseEvent,
  anchor: HTMLAnchorElement,
): void {
  const isOwn = event.ctrlKey || event.metaKey || event.shiftKey;
  if (isOwn || a11yUtil.cancelEventIfPrevented(event)) return;
  if (anchor.closest('.news-feed-post-link')) {
    event.preventDefault();
    return;
  }
  if (anchor.closest('a.attachment, a.user-mention, .rich-text, .comment-like-count')) return;
  if (!vel.mobile && postID && anchor.matches('.likes')) {
    event.preventDefault();
    zarn.load('vel.ui.userList').then((list) => list.show({ postID, type: 'likes' }), defaultOnError);
    return;
  }
  if (anchor.matches('.legal-link')) {
    openLink({ animation: 'slide-bottom', useDefault: !vel.native, iosNavbar: false }, event);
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
