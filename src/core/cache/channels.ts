import type { Channel } from '../records/post';
import { copy } from '../util/common';
import { sections } from './sections';

type ChannelWithoutPosts = Omit<Channel, 'articles'>;

/** Keeps the channels of a news page. */
export function saveChannelList(key?: string | null, list?: Channel[] | null): Channel[] | null {
  if (!key || !list) return null;
  sections.channelLists.set(key, list);
  return list;
}

export function getChannelList(key?: string | null): Channel[] | null {
  return sections.channelLists.get(key ?? '') ?? null;
}

/** Keeps a copy of a channel without its posts, and returns it. */
export function saveChannel(id?: string | null, channel?: Channel | null): ChannelWithoutPosts | null {
  if (!id || !channel) return null;
  const { articles: _, ...withoutPosts } = channel;
  const kept = copy(withoutPosts);
  sections.channels.set(id, kept);
  return kept;
}

export function getChannel(id?: string | null): ChannelWithoutPosts | null {
  return sections.channels.get(id ?? '') ?? null;
}
