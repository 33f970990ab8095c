import { useContext, useEffect } from 'react';
import { cacheMgr } from '../../core/cache/cacheMgr';
import type { NewsChannel } from '../../core/models/NewsChannel';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { ChannelArchiveLink } from './ChannelArchiveLink';
import { ChannelHeadline } from './ChannelHeadline';
import { type FeedItemProps, FeedPostItem } from './FeedPostItem';
import { FeedSpacer } from './FeedSpacer';

interface FeedChannelGroupProps extends Omit<FeedItemProps<never>, 'data'> {
  channel: NewsChannel;
}

/** A channel in a feed: its name, its newest posts and the way to the older ones. */
export function FeedChannelGroup({ channel, idx, isFirst, isLast }: FeedChannelGroupProps) {
  const { showArchiveLink } = useContext(ChannelDisplayOptionsContext);
  const { id, contentType, raw, articles } = channel;
  useEffect(() => void cacheMgr.saveChannel(id, raw), [id, raw]);
  const posts = articles?.data ?? [];
  if (posts.length === 0) return null;
  const hasMore = (articles?.total ?? 0) > posts.length;
  const place = [isFirst && 'first', isLast && 'last'].filter(Boolean).join(' ');
  return (
    <FeedSpacer>
      <article
        className={`news-feed-channel channel-type-${contentType} ${place}`.trim()}
        data-channel-id={id}
        data-channel-idx={idx}
      >
        <ChannelHeadline channel={channel} />
        {posts.map((post, index) => (
          <FeedPostItem
            key={post.id}
            data={post}
            idx={index}
            isFirst={index === 0}
            isLast={index === posts.length - 1}
          />
        ))}
        {showArchiveLink && hasMore && <ChannelArchiveLink channel={channel} offset={posts.length} />}
      </article>
    </FeedSpacer>
  );
}
