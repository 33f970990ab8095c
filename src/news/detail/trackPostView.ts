import type { Post } from '../../core/records/post';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';

/** The place of a post in the feed from which it was opened, from 1. */
function getPlaceInFeed(postID: string): number | null {
  if (postReferrerStore.postReferrer !== PostReferrer.FEED) return null;
  const cards = document.querySelectorAll<HTMLElement>('.feed .news-feed-post');
  const card = [...cards].find(({ dataset }) => dataset.postId === postID);
  return card ? Number(card.dataset.postIdx) + 1 : null;
}

/** Reports that a post has been opened, and from where. */
export function trackPostView({ id: article, channel }: Post): void {
  ActivityTracker.trackActivity(ActivityTracker.EVENTS.SHOW_ARTICLE, {
    article,
    channel: channel?.id,
    sorting: getPlaceInFeed(article),
    source: postReferrerStore.postReferrer,
  });
}
