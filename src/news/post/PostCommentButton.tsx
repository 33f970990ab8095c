/*
 * Renders the comment button of a post and decides at the click where writing happens. In the
 * detail view it first tries the page at hand, by writeComment or writeCommentBelow depending on
 * the feature flag; otherwise it opens the address for a new comment.
 */
import { type MouseEvent, useContext } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { PageContext } from '../../toolkit/pages/PageContext';
import { writeComment, writeCommentBelow } from './commentsBelow';
import type { PostModel } from './PostModel';
import { SocialActionButton } from './SocialActionButton';

interface PostCommentButtonProps {
  post: PostModel;
  isDetail?: boolean;
  showLabel?: boolean;
}

/** Takes the reader to where a comment is written. */
export function PostCommentButton({ post, isDetail, showLabel }: PostCommentButtonProps) {
  const translate = useTranslate();
  const { pushHistoryEntry } = useContext(PageContext);
  const comment = (event: MouseEvent) => {
    const isRouted = featureFlags.has(FeatureFlag.PAGES_REWORK);
    if (isDetail && !isRouted) return writeComment(post);
    // Only a truthy result ends the click here; otherwise it falls through to the address, as it
    // does in a feed.
    if (isDetail && writeCommentBelow(event.currentTarget)) return;
    // Has to see the native event, not React's wrapper, and runs before the navigation that
    // follows.
    postReferrerStore.derivePostReferrerFromEvent(event.nativeEvent);
    const address = `${post.link}/comments/create`;
    // PageContext may lack pushHistoryEntry, so its presence is tested before the call.
    if (isDetail && appEnvironment.isMobile && pushHistoryEntry) pushHistoryEntry(address);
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
