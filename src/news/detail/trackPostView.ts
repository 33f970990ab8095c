import type { Post } from '../../core/records/post';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';

/** The place of a post in the feed from which it was opened, from 1. */
export function getPlaceInFeed(postID: string): number | null {
  if (postReferrerStore.postReferrer !== PostReferrer.FEED) return null;
  const cards = [...document.querySelectorAll<HTMLElement>('.feed :is(.news-feed-post, .feed-post)')];
  const place = cards.findIndex(({ dataset }) => dataset.postId === postID);
  // A long feed has only the rows around its reader in the page.
  const firstRow = document.querySelector<HTMLElement>('.feed .news-feed-list [data-index]');
  return place < 0 ? null : Number(firstRow?.dataset.index ?? 0) + place + 1;
}

/** Reports that a post has been opened, and from where. A post that is loaded first may have left its feed by then. */
export function trackPostView({ id: article, channel }: Post, place = getPlaceInFeed(article)): void {
  ActivityTracker.trackActivity(ActivityTracker.EVENTS.SHOW_ARTICLE, {
    article,
    channel: channel?.id,
    sorting: place,
    source: postReferrerStore.postReferrer,
  });
}
