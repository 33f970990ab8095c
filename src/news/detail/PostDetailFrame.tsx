/*
 * Wraps a post's layout in the photo viewer and a focusable element whose classes and data
 * attributes tell styles and scripts its kind, state, id and channel.
 */
import type { ReactNode } from 'react';
import { FullscreenPreviewWrapper } from '../../content/FullscreenPreviewWrapper';
import { StyledPost } from '../../toolkit/frame/postDetail';
import type { PostEntity } from '../post/PostEntity';
import './postDetail.css';

interface PostDetailFrameProps {
  post: PostEntity;
  children: ReactNode;
}

/** The element around a post in full; its pictures open in the photo viewer. */
export function PostDetailFrame({ post, children }: PostDetailFrameProps) {
  // Conditions that don't hold leave a falsy entry, which is filtered out before joining, so that
  // no "false" ends up among the class names.
  const classes = [
    'feed-post-detail',
    `feed-post-type-${post.contentType}`,
    post.hasBadges && 'with-badge',
    post.isHighlighted && 'with-highlight-badge',
    post.canAcknowledge && 'with-acknowledge-badge',
  ];
  return (
    <FullscreenPreviewWrapper>
      <StyledPost
        className={classes.filter(Boolean).join(' ')}
        data-post-id={post.id}
        data-channel-id={post.channelId}
        tabIndex={0}
      >
        {children}
      </StyledPost>
    </FullscreenPreviewWrapper>
  );
}
