import { cacheMgr } from '../../core/cache/cacheMgr';
import { AppStore } from '../../core/store/AppStore';
import { postAddComment, postRemoveComment } from '../../core/store/postSlice';

/** Counts so many comments more or less on their post, wherever that is shown. */
export function countOnPost(id: string, difference: number): void {
  const change = difference > 0 ? postAddComment : postRemoveComment;
  for (let left = Math.abs(difference); left > 0; left--) AppStore.dispatch(change({ id }));
  if (difference) cacheMgr.dispatchPostsChanged(id);
}
