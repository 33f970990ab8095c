import type { ComponentProps, ReactNode } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { PostBookmarkButton, PostCommentButton, PostLikeButton, PostShareButton } from './PostActionButtons';
import { PostCommentCount, PostLikeCount } from './PostCounts';
import type { PostModel } from './PostModel';
import './socialFooter.css';

interface PostSocialFooterProps {
  post: PostModel;
  /** The post is shown in full. */
  isDetail?: boolean;
  /** False shows the actions by their icons alone. */
  showLabel?: boolean;
}

/** The foot of a post: how many like and comment it, and what the reader can do. Visitors can only share. */
export function PostSocialFooter({ post, isDetail, showLabel }: PostSocialFooterProps) {
  const isReader = !vel.isPublic;
  const hasLikes = isReader && post.likesActive;
  const hasComments = isReader && post.commentsActive;
  const canBookmark =
    isReader &&
    isDetail &&
    !featureFlags.has('no_bookmarking') &&
    (post.isBookmarked || post.canBeBookmarked);
  // In lists and on phones, commenting comes before bookmark and share.
  const isCommentEarly = !isDetail || vel.compact;
  const comment = hasComments && (!isDetail || post.mayComment) && (
    <PostCommentButton key="comment" post={post} isDetail={isDetail} showLabel={showLabel} />
  );
  const buttons = [
    hasLikes && <PostLikeButton key="like" post={post} showLabel={showLabel} />,
    isCommentEarly && comment,
    canBookmark && <PostBookmarkButton key="bookmark" post={post} showLabel={showLabel} />,
    post.shareActive && <PostShareButton key="share" post={post} showLabel={showLabel} />,
    !isCommentEarly && comment,
  ].filter(Boolean);
  if (buttons.length === 0) return null;
  return (
    <SocialInteractionWrapperStyled>
      {(hasLikes || hasComments) && (
        <div className="news-feed-post-social-counts">
          {hasLikes && <PostLikeCount post={post} />}
          {hasComments && <PostCommentCount post={post} isDetail={isDetail} />}
        </div>
      )}
      <StyledSocialButtonBar data-count={buttons.length}>{buttons}</StyledSocialButtonBar>
    </SocialInteractionWrapperStyled>
  );
}

/** The foot of a post: how many like and comment it, and the row of actions. */
export function SocialInteractionWrapperStyled({ children }: { children: ReactNode }) {
  return <div className="news-feed-post-social-footer">{children}</div>;
}

/** The row of actions below a post. */
export function StyledSocialButtonBar(props: ComponentProps<'div'>) {
  return <div className="news-feed-post-social-actions" {...props} />;
}
