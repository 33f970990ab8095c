/*
 * Draws a heading around the channel's link, if the display options from the context ask for
 * channel headlines.
 */
import { useContext } from 'react';
import type { NewsChannel } from '../../core/models/NewsChannel';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { FeedChannelLink } from '../post/FeedChannelLink';
import './channelHeadline.css';

/** Names the channel whose newest posts follow. */
export function ChannelHeadline({ channel }: { channel: NewsChannel }) {
  const { channelHeadlines } = useContext(ChannelDisplayOptionsContext);
  // The option, a title and an id are all needed; if one is missing, nothing is drawn.
  if (!channelHeadlines || !channel.title || !channel.id) return null;
  return (
    <h1 className="news-feed-channel-headline">
      <FeedChannelLink channel={channel} />
    </h1>
  );
}
