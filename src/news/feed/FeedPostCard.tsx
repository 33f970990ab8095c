import type { MouseEvent, ReactNode } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { FeedCardFrame } from '../post/FeedCardFrame';
import type { PostModel } from '../post/PostModel';
import { FeedSpacer } from './FeedSpacer';
import type { PostCardProps } from './PostCardProps';

interface FeedPostCardProps extends PostCardProps {
  /** Classes of this kind of card. */
  classes?: string;
  children: ReactNode;
}

/** What on a card has something of its own to do. */
const controls =
  'a, button, .grid-gallery, .news-feed-post-social-actions, .news-feed-post-video, .news-detail-post-video';

function getClasses(post: PostModel, { isFirst, isLast, classes }: Partial<FeedPostCardProps>): string {
  const given = {
    first: isFirst,
    last: isLast,
    'with-social-actions': post.likesActive || post.commentsActive,
    'with-badge': post.hasBadges,
    'with-highlight-badge': post.isHighlighted,
    'with-acknowledge-badge': post.canAcknowledge,
  };
  const names = Object.entries(given).flatMap(([name, isGiven]) => (isGiven ? name : []));
  const kind = `news-feed-post-type-${post.contentType}`;
  return ['news-feed-post', kind, 'clickable', ...names, classes].filter(Boolean).join(' ');
}

/** The card of a post in a feed; a tap on it opens the post. */
export function FeedPostCard({ post, idx, children, ...look }: FeedPostCardProps) {
  const open = (event: MouseEvent) => {
    const isForControl = event.target instanceof Element && event.target.closest(controls);
    // Whoever marks a piece of the text wants to copy it.
    const isMarking = window.getSelection()?.isCollapsed === false;
    if (a11yUtil.cancelEventIfPrevented(event) || isForControl || isMarking) return;
    postReferrerStore.derivePostReferrerFromEvent(event.nativeEvent);
    navigationMgr.goTo(post.link);
  };
  return (
    <FeedSpacer>
      <FeedCardFrame
        className={getClasses(post, look)}
        data-post-id={post.id}
        data-channel-id={post.channelId}
        data-post-idx={idx}
        onClick={open}
      >
        {children}
      </FeedCardFrame>
    </FeedSpacer>
  );
}
