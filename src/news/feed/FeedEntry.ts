import type { PagedList } from '../../core/records/paging';
import type { Channel, Post } from '../../core/records/post';

/** What stands in a feed: a post, or a channel with its newest posts. */
export type FeedEntry = Post | Channel;

/** One page of a feed; what the server leaves out is empty. */
export type FeedAnswer = Partial<PagedList<FeedEntry>>;

export function isPost(entry: FeedEntry): entry is Post {
  return entry.entityType === 'post';
}

export function isNewsChannel(entry: FeedEntry): entry is Channel {
  return entry.entityType === 'installation' && 'pluginID' in entry && entry.pluginID === 'news';
}

/** The first entry that shows something; a channel without posts doesn't. */
export function findFirstEntry(entries: readonly FeedEntry[]): FeedEntry | undefined {
  return entries.find((entry) => getPosts([entry]).length > 0);
}

/** Whether a feed of which this is loaded has no posts at all. */
export function hasNoPosts(entries: readonly FeedEntry[], total = 0): boolean {
  return !findFirstEntry(entries) && (entries.length === 0 || entries.length >= total);
}

/** The posts that the entries are or carry. */
export function getPosts(entries: readonly FeedEntry[]): Post[] {
  return entries.flatMap((entry) => {
    if (isPost(entry)) return entry;
    return isNewsChannel(entry) ? (entry.articles?.data ?? []) : [];
  });
}
