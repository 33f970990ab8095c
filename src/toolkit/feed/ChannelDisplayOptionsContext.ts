import { createContext } from 'react';

/** What a feed says about the channels of its posts. */
export interface ChannelDisplayOptions {
  /** Each post links to its channel. */
  perPostChannelLinks: boolean;
  /** Feeds grouped by channel name each channel. */
  channelHeadlines: boolean;
  /** Each channel links to all of its posts. */
  showArchiveLink: boolean;
  /** Which posts show their picture large; without it each post decides. */
  bigMedia?: 'all' | 'first' | 'none';
}

export const defaultChannelDisplayOptions: ChannelDisplayOptions = {
  perPostChannelLinks: true,
  channelHeadlines: true,
  showArchiveLink: true,
};

/** The options of the feed around a component. */
export const ChannelDisplayOptionsContext = createContext(defaultChannelDisplayOptions);
