import { api } from '../../core/api/api';
import { linkStore } from '../../core/links/LinkStore';
import type { PagedList } from '../../core/records/paging';
import type { Post, PostInput } from '../../core/records/post';
import { findLost, getLostTime, waitForAnswer } from '../../core/requests/lostAnswer';
import { holds } from '../overlay/UnansweredSave';
import { spaceMgr } from '../spaces/SpaceMgr';

/** More than an editor copies at once. */
const NEWEST = 100;

/** Copies whose answer was lost, by their post and the channel that they go to. */
const unanswered = new Map<string, { sent: number; earlierIDs: string[] }>();

/** The newest posts of a channel. Copies are drafts, which only the list of the space holds. */
async function listNewest(channelID: string): Promise<Post[]> {
  const query = { channelID, limit: NEWEST };
  const call = linkStore.performAction<PagedList<Post>>(spaceMgr.currentSpace, 'news', query);
  return (await waitForAnswer(call ?? api.getChannelArticles(channelID, { limit: NEWEST }))).data;
}

/** The posts that are in a channel before something is copied there; nothing if the server doesn't tell. */
export const listEarlier = (channelID: string): Promise<string[] | undefined> =>
  listNewest(channelID).then(
    (posts) => posts.map(({ id }) => id),
    () => undefined,
  );

/** Whether what a list tells of a post, which may leave texts out, contradicts the copy. */
const isOther = ({ contents }: Post, copy: PostInput): boolean =>
  Object.entries(copy.contents ?? {}).some(
    ([locale, content]) => contents?.[locale]?.title && contents[locale].title !== content?.title,
  );

/**
 * Stores the copy of a post in a channel, but not a second time after a lost answer. An equal post among the earlier ones
 * is another.
 */
export async function storeCopy(
  postID: string,
  channelID: string,
  copy: PostInput,
  earlierIDs: string[] | undefined,
): Promise<void> {
  const key = `${postID} ${channelID}`;
  const lastTry = unanswered.get(key);
  if (lastTry) {
    const isStored = await findLost(lastTry.sent, async () => {
      for (const post of await listNewest(channelID)) {
        if (lastTry.earlierIDs.includes(post.id) || isOther(post, copy)) continue;
        const { contents } = await waitForAnswer(api.getArticle(post.id));
        if (holds(contents, copy.contents)) return true;
      }
      return false;
    });
    unanswered.delete(key);
    if (isStored) return;
  }
  const now = Date.now();
  await waitForAnswer(api.createArticle(channelID, copy)).catch((error) => {
    const sent = getLostTime(error, now);
    if (earlierIDs && sent !== undefined) unanswered.set(key, { sent, earlierIDs });
    throw error;
  });
}
