import { visitor } from './visitor';
import type { Person, StoredChannel, StoredPost, World } from './World';

/** Those of the posts that are in some channels; without them, what readers see, newest first. */
export function postsOf(
  world: World,
  channels: Pick<StoredChannel, 'id'>[],
  posts = [...world.posts.values()],
): StoredPost[] {
  const wanted = new Set(channels.map(({ id }) => id));
  return posts.filter(({ channelID }) => wanted.has(channelID));
}

/** Whether the reader has the channel in their news. */
export const follows = ({ leftChannelIDs = [] }: Person, channelID: string): boolean =>
  !leftChannelIDs.includes(channelID);

/** How many posts of the channels are new to the reader. */
export function countUnread({ posts, readUntil }: World, reader: Person, channelIDs: string[]): number {
  if (reader === visitor) return 0;
  const everybody = readUntil.get('everybody') ?? '';
  const times = new Map(channelIDs.map((id) => [id, readUntil.get(`${reader.id} ${id}`) ?? everybody]));
  const [oldest = ''] = [...times.values()].sort();
  let unread = 0;
  // The newest posts come first, so the count ends at the first one that is read in every channel.
  for (const { channelID, published, authorID } of posts.values()) {
    if (published <= oldest) break;
    if (published > (times.get(channelID) ?? published) && authorID !== reader.id) unread++;
  }
  return unread;
}

/** Notes that the reader has seen all posts of the channels. */
export function markNewsRead({ posts, readUntil }: World, reader: Person, channelIDs: string[]): void {
  const [newest] = posts.values();
  for (const id of channelIDs) readUntil.set(`${reader.id} ${id}`, newest?.published ?? '');
}
