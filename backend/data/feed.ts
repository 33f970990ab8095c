import type { StoredPost, World } from './World';

/** The posts of some channels, newest first. */
export const postsOf = (world: World, channelIDs: string[]): StoredPost[] =>
  [...world.posts.values()].filter((post) => channelIDs.includes(post.channelID));
