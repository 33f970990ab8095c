import { type MouseEvent, type ReactNode, useEffect, useState } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { PerformanceTracker } from '../../core/tracking/PerformanceTracker';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { FeedCardFrame } from '../post/FeedCardFrame';
import type { PostModel } from '../post/PostModel';
import './feedPostCard.css';

/** What the cards of all kinds of posts get. */
export interface PostCardProps {
  post: PostModel;
  /** The card's place in its list. */
  idx: number;
  isFirst?: boolean;
  isLast?: boolean;
  useBigMedia?: boolean;
  onPlayVideo?: () => void;
}

interface FeedPostCardProps extends PostCardProps {
  /** Classes of this kind of card. */
  classes?: string;
  children: ReactNode;
}

/** What on a card has something of its own to do. */
const controls =
  'a, button, .grid-gallery, .news-feed-post-social-actions, .news-feed-post-video, .news-detail-post-video';

function getClasses({ post, isFirst, isLast, classes }: FeedPostCardProps): string {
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

/** Reports how long the card took to appear. */
function usePaintTracking({ post, idx, useBigMedia }: PostCardProps): void {
  const [mark] = useState(() => PerformanceTracker.start('render_post'));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first appearance counts.
  useEffect(() => {
    PerformanceTracker.finishPaint(mark, {
      index: idx,
      contentType: post.contentType,
      hasImage: Boolean(post.image),
      hasVideo: Boolean(post.video),
      bigMedia: useBigMedia,
    });
  }, [mark]);
}

/** The card of a post in a feed; a tap on it opens the post. */
export function FeedPostCard(props: FeedPostCardProps) {
  const { post, idx, children } = props;
  usePaintTracking(props);
  const open = (event: MouseEvent) => {
    const isForControl = event.target instanceof Element && event.target.closest(controls);
    // Whoever marks a piece of the text wants to copy it.
    const isMarking = window.getSelection()?.isCollapsed === false;
    if (a11yUtil.cancelEventIfPrevented(event) || isForControl || isMarking) return;
    postReferrerStore.derivePostReferrerFromEvent(event.nativeEvent);
    navigationMgr.goTo(post.link);
  };
  return (
    <div className="feed-spacer">
      <FeedCardFrame
        className={getClasses(props)}
        data-post-id={post.id}
        data-channel-id={post.channelId}
        data-post-idx={idx}
        onClick={open}
      >
        {children}
      </FeedCardFrame>
    </div>
  );
}
