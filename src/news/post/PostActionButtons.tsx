/*
 * Offers the buttons for liking, bookmarking, sharing and commenting on a post, all drawn by
 * SocialActionButton. The first three run their work through useAction, while commenting decides
 * at the click where the reader is taken. No button keeps a checked state of its own: like and
 * bookmark read it from the post at each render, so a change shows once the button renders again
 * with the changed post.
 */
import { type MouseEvent, useContext } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { PageContext } from '../../toolkit/pages/PageContext';
import { useAction } from '../../toolkit/ui/useAction';
import { writeOnPostPage, writeOnRoutedPage } from './commentsBelow';
import type { PostModel } from './PostModel';
import { toggleBookmark, toggleLike } from './postActions';
import { SocialActionButton } from './SocialActionButton';
import { sharePost } from './sharePost';

interface PostActionProps {
  post: PostModel;
  /** False shows the icon alone. */
  showLabel?: boolean;
}

/** Likes a post, or takes the like back. */
export function PostLikeButton({ post, showLabel }: PostActionProps) {
  const translate = useTranslate();
  const { likedByMe } = post;
  const [isLoading, toggle] = useAction(() => toggleLike(post));
  return (
    <SocialActionButton
      className="action-like"
      icon={likedByMe ? 'happinessFilled' : 'happiness'}
      label={translate('post.like.action')}
      onClick={toggle}
      loading={isLoading}
      showLabel={showLabel}
      checked={likedByMe}
    />
  );
}

/** Puts a post on the reader's list, or takes it off. */
export function PostBookmarkButton({ post, showLabel }: PostActionProps) {
  const translate = useTranslate();
  const { isBookmarked } = post;
  const [isLoading, toggle] = useAction(() => toggleBookmark(post));
  return (
    <SocialActionButton
      className="action-bookmark"
      icon={isBookmarked ? 'starFilled' : 'star'}
      label={translate('post.bookmark.action')}
      onClick={toggle}
      loading={isLoading}
      showLabel={showLabel}
      checked={isBookmarked}
    />
  );
}

/** Sends a post to somebody else. */
export function PostShareButton({ post, showLabel }: PostActionProps) {
  const translate = useTranslate();
  // The loading flag is skipped, so unlike the like and bookmark buttons this one shows no
  // progress while sharePost runs.
  const [, share] = useAction(() => sharePost(post));
  return (
    <SocialActionButton
      className="action-share"
      icon="shareAndroid"
      label={translate('post.share.action')}
      onClick={share}
      showLabel={showLabel}
    />
  );
}

/** Takes the reader to where a comment is written: below the post in full, else on its page. */
export function PostCommentButton({ post, isDetail, showLabel }: PostActionProps & { isDetail?: boolean }) {
  const translate = useTranslate();
  const { pushHistoryEntry } = useContext(PageContext);
  const comment = (event: MouseEvent) => {
    const isRouted = featureFlags.has('ostrelan_client_pages_rework');
    // Without the feature flag a click in the detail view ends here, whatever writeOnPostPage
    // does.
    if (isDetail && !isRouted) return writeOnPostPage(post);
    // A falsy result lets the click go on to the address below, so the button still leads
    // somewhere when there is no place to write on this page.
    if (isDetail && writeOnRoutedPage(event.currentTarget)) return;
    // Runs before either way of navigating. The returns above skip it, so a referrer is derived
    // only for clicks that go on to an address.
    postReferrerStore.derivePostReferrerFromEvent(event.nativeEvent);
    const address = `${post.link}/comments/create`;
    // All three conditions must hold for pushHistoryEntry; a feed, a device that is not mobile or
    // a context without that function ends in navigationMgr.goTo.
    if (isDetail && vel.mobile && pushHistoryEntry) pushHistoryEntry(address);
    else navigationMgr.goTo(address);
  };
  return (
    <SocialActionButton
      className="action-comment"
      icon="commentBubble"
      label={translate('post.comments.action')}
      onClick={comment}
      showLabel={showLabel}
    />
  );
}
