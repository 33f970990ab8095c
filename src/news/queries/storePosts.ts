import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { installationCache } from '../../core/store/installationSlice';
import { postUpdateBulk } from '../../core/store/postSlice';

/** Puts loaded posts and their channels into the shared store, from which every view reads them. */
export function storePosts(posts: readonly Post[]): void {
  AppStore.dispatch(postUpdateBulk(posts));
  for (const { channel } of posts) if (channel) AppStore.dispatch(installationCache(channel));
}
