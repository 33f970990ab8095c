import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { linkStore } from '../../core/links/LinkStore';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Likes, Post } from '../../core/records/post';
import type { Bookmark } from '../../core/records/reaction';
import { zarn } from '../../core/registry/zarn';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { askTimes } from '../../core/requests/send';
import { vel } from '../../core/root/vel';
import { AppStore } from '../../core/store/AppStore';
import { type PostAction, postUpdate, postUpdateLike } from '../../core/store/postSlice';
import { openHere } from '../../toolkit/pages/openHere';
import type { PostModel } from './PostModel';

/*
 * What readers can do with a post, wherever its buttons are. The post changes when the server has agreed.
 */

/** Changes a post in the shared store, which components follow, and tells the views that are built by hand. */
export function changePost(id: string, action: PostAction): void {
  AppStore.dispatch(action);
  cacheMgr.dispatchPostsChanged(id);
}

/** Shows what the server has of a post, or what is known of it otherwise. */
async function readAgain(id: string, known?: Post): Promise<void> {
  const post = await waitForAnswer(postsApi.getPost(id)).catch(() => known);
  if (post) changePost(id, postUpdate(post, askTimes.get(post) ?? performance.now()));
}

/** Waits for the answer to what a reader does with a post. Where it is lost, that may be stored all the same. */
export const getAnswer = <Answer>(id: string, call: PromiseLike<Answer>) =>
  waitForAnswer(call).catch((error) => {
    if (isAnswerLost(error)) void readAgain(id);
    throw error;
  });

/** Likes a post, or takes the like back. */
export async function toggleLike(post: PostModel): Promise<void> {
  const { id, likedByMe } = post;
  const link = linkStore.getAction(post, likedByMe ? 'unlike' : 'like');
  const likes = await getAnswer<Partial<Likes>>(id, link?.perform() ?? postsApi.setPostLiked(id, !likedByMe));
  changePost(id, postUpdateLike(id, { isLiked: likes?.isLiked === true, total: likes?.total ?? 0 }));
}

/** Puts a post on the reader's list, or takes it off. */
export async function toggleBookmark(post: PostModel): Promise<void> {
  const { id, isBookmarked } = post;
  const link = linkStore.getAction(post, isBookmarked ? 'delete_bookmark' : 'create_bookmark');
  if (!link && isBookmarked) return;
  const answer = await getAnswer<Partial<Bookmark> | undefined>(
    id,
    link?.perform() ?? api.bookmark({ targetID: id, targetType: 'post' }),
  );
  // The change is stored, so nothing has failed for the reader if the post can't be read again.
  await readAgain(id, changeBookmark(post, answer?.target));
}

function changeBookmark({ data, isBookmarked }: PostModel, target?: Post): Post {
  const { bookmark, delete_bookmark, ...others } = data.links ?? {};
  return { ...data, links: isBookmarked ? others : (target?.links ?? data.links) };
}

/** Shows who likes a post: a page on phones, a dialog elsewhere. */
export function showLikes({ id, link }: PostModel): void {
  if (vel.mobile) navigationMgr.goTo(`${link}/likes`, { preventRoutedPageNavigation: true });
  else openHere(zarn.load('vel.ui.userList'), (list) => list.show({ postID: id, type: 'likes' }));
}
