import type { FeedType } from '../../core/records/menu';
import type { ChannelContentType, Post } from '../../core/records/post';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { askTimes } from '../../core/requests/send';
import { AppStore } from '../../core/store/AppStore';
import { postUpdateBulk } from '../../core/store/postSlice';
import { type FeedEntry, isNewsChannel } from '../feed/FeedEntry';
import { getContentKind } from '../post/getPostLink';

export const NewsSliderSourceType = { NEWSPAGE: 'newspage', CHANNEL: 'channel' } as const;

export interface SlideSource {
  /** Of what kind the source is; a news page unless it says "channel". */
  sourceType?: string;
  sourceID: string;
  /** For news pages: their newest posts, or those of each channel. */
  feedType?: string;
  limit: number;
  offset: number;
}

/** Updates have neither a picture nor a headline of their own. */
const shownKinds: ChannelContentType[] = ['articles', 'pictures'];

const toPosts = (entry: FeedEntry): Post[] =>
  isNewsChannel(entry)
    ? (entry.articles?.data ?? []).map((post) => ({ ...post, channel: post.channel ?? entry }))
    : [entry as Post];

/** Loads the posts that a slider shows, and keeps them where every view of a post looks for them. */
export async function loadSlides(source: SlideSource, signal: AbortSignal): Promise<Post[]> {
  const { sourceType, sourceID, feedType = 'posts', limit, offset } = source;
  const options = { signal, handleUnreadMarkers: true };
  const paging = { limit, offset };
  const answer =
    sourceType === NewsSliderSourceType.CHANNEL
      ? await postsApi.getChannelPosts(sourceID, paging, options)
      : await postsApi.getNewsPagePosts(
          sourceID,
          feedType as FeedType,
          { postType: shownKinds, ...paging },
          options,
        );
  const posts = (answer.data as FeedEntry[])
    .flatMap(toPosts)
    .filter(({ channel }) => shownKinds.includes(getContentKind(channel)))
    .slice(0, limit);
  AppStore.dispatch(postUpdateBulk(posts, askTimes.get(answer)));
  return posts;
}
