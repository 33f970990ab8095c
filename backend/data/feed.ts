import type { StoredChannel, StoredPost, World } from './World';

/** The posts of some channels, newest first. */
export function postsOf(world: World, channels: StoredChannel[]): StoredPost[] {
  const wanted = new Set(channels.map(({ id }) => id));
  return [...world.posts.values()].filter(({ channelID }) => wanted.has(channelID));
}
