/*
 * Draws one post of a list with the card that fits its kind. The post handed in serves mainly to
 * name the record: the shared store's version wins, so a change there redraws the card wherever it
 * stands. That record, completed with its channel, becomes a PostModel, which picks the card and
 * has a say in the size of its media.
 */
import { useCallback, useContext, useMemo } from 'react';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { featureFlags } from '../../core/environment/featureFlags';
import type { Post } from '../../core/records/post';
import { selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { PostReferrer } from '../../core/tracking/postReferrerStore';
import {
  type ChannelDisplayOptions,
  ChannelDisplayOptionsContext,
} from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { ErrorBoundary } from '../../toolkit/frame/ErrorBoundary';
import { PostModel } from '../post/PostModel';
import { ArticlePostCard } from './ArticlePostCard';
import { PicturePostCard } from './PicturePostCard';
import { UpdatePostCard } from './UpdatePostCard';

export interface FeedItemProps<Entry> {
  data: Entry;
  /** The entry's place in its list. */
  idx: number;
  isFirst?: boolean;
  isLast?: boolean;
}

const cards = { articles: ArticlePostCard, pictures: PicturePostCard, updates: UpdatePostCard };

function usesBigMedia(
  post: PostModel,
  idx: number,
  isFirst: boolean,
  size: ChannelDisplayOptions['bigMedia'],
) {
  // The two fixed settings ignore the post: 'all' gives true and 'none' gives false.
  if (size === 'all' || size === 'none') return size === 'all';
  // With 'first', only the entry marked as first gets big media; any other setting leaves it to
  // the post and its place.
  return size === 'first' ? isFirst : post.shouldUseBigFeedMedia(idx);
}

/** A post in a feed or a channel. If it can't be drawn, its neighbours stay. */
export function FeedPostItem(props: FeedItemProps<Post>) {
  // The store lookup and the model live in a child because a boundary catches only what is thrown
  // below it.
  return (
    <ErrorBoundary of={props.data}>
      <StoredPostItem {...props} />
    </ErrorBoundary>
  );
}

/** The post as the shared store has it. */
function StoredPostItem({ data, idx, isFirst = false, isLast = false }: FeedItemProps<Post>) {
  // A post that the store doesn't hold is drawn from the list's own data.
  const record = useAppStore((state) => selectPost(state, data.id)) ?? data;
  const post = useMemo(() => {
    const channel = record.channel ?? cacheMgr.getChannel(record.channelID) ?? undefined;
    // A channel found in the cache goes into a copy, so the store's record isn't changed.
    return new PostModel(channel === record.channel ? record : { ...record, channel });
  }, [record]);
  const { bigMedia } = useContext(ChannelDisplayOptionsContext);
  const trackVideo = useCallback(() => {
    if (!featureFlags.has('feed_video_play_tracking')) return;
    const { id: article, channelId: channel } = post;
    const place = { sorting: null, source: PostReferrer.VIDEO };
    ActivityTracker.trackActivity(ActivityTracker.EVENTS.SHOW_ARTICLE, { article, channel, ...place });
  }, [post]);
  const Card = cards[post.contentType];
  return (
    <Card
      post={post}
      idx={idx}
      isFirst={isFirst}
      isLast={isLast}
      useBigMedia={usesBigMedia(post, idx, isFirst, bigMedia)}
      onPlayVideo={trackVideo}
    />
  );
}
