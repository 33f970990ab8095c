/*
 * Sorts feed entries by kind: a post goes on as it is, a channel is first wrapped in a model, and
 * anything else draws nothing. The entry's place is passed through unchanged.
 */
import { useMemo } from 'react';
import { NewsChannel } from '../../core/models/NewsChannel';
import type { Channel } from '../../core/records/post';
import { FeedChannelGroup } from './FeedChannelGroup';
import { type FeedEntry, isNewsChannel, isPost } from './FeedEntry';
import { type FeedItemProps, FeedPostItem } from './FeedPostItem';

function ChannelItem({ data, ...place }: FeedItemProps<Channel>) {
  // The model stays the same object until the data is replaced.
  const channel = useMemo(() => new NewsChannel(data), [data]);
  return <FeedChannelGroup channel={channel} {...place} />;
}

/** One row of a feed: a post, or a channel with its newest posts. */
export function NewsFeedItem({ data, ...place }: FeedItemProps<FeedEntry>) {
  if (isPost(data)) return <FeedPostItem data={data} {...place} />;
  return isNewsChannel(data) ? <ChannelItem data={data} {...place} /> : null;
}
