import { useContext } from 'react';
import styled from 'styled-components';
import type { NewsChannel } from '../../core/models/NewsChannel';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { FeedChannelLink } from '../post/FeedChannelLink';

const Headline = styled.h1`
  margin: var(--space-4) 5px var(--space-2);
  font-size: 27px;

  .compact & {
    margin-inline: 15px;
    font-size: 17px;
  }

  .mobile.wide & {
    margin-inline: 20px;
  }

  a {
    color: inherit;
    text-decoration: none;
  }
`;

/** Names the channel whose newest posts follow. */
export function ChannelHeadline({ channel }: { channel: NewsChannel }) {
  const { channelHeadlines } = useContext(ChannelDisplayOptionsContext);
  if (!channelHeadlines || !channel.title || !channel.id) return null;
  return (
    <Headline className="news-feed-channel-headline">
      <FeedChannelLink channel={channel} />
    </Headline>
  );
}
