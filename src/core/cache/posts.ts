import { appEnvironment } from '../environment/appEnvironment';
import { Emitter } from '../events/Emitter';
import type { Post } from '../records/post';
import { askTimes } from '../requests/send';
import { AppStore } from '../store/AppStore';
import { postClearCache, postRemove, postUpdate, selectPost } from '../store/postSlice';
import { isDefined, replaceObject } from '../util/common';
import { sections } from './sections';

const { posts } = sections;

/** What names a post: its id, or where it was imported from. */
export type PostKeys = Partial<Pick<Post, 'id' | 'externalID'>>;

export const cacheEvents = new Emitter<{
  /** The id of a post that other views should draw anew. */
  postsChanged: string;
}>();

/** The post of that id or external id, as the shared store has it or else as it was saved. */
export function getPost(key?: string | null): Post | null {
  const state = AppStore.getState();
  const saved = posts.get(key ?? '');
  return selectPost(state, key) ?? selectPost(state, saved?.id) ?? saved ?? null;
}

const find = ({ id, externalID }: PostKeys): Post | null => getPost(id) ?? getPost(externalID);

/** Some branches link to imported posts without the ending that marks them as public. */
function publicAlias(externalID = ''): string | undefined {
  const [, alias] = /^(.+)-public$/i.exec(externalID) ?? [];
  return alias && appEnvironment.getWhitelabelOption('quenlorAdjustments') && !getPost(alias)
    ? alias
    : undefined;
}

/**
 * Keeps a post, also in the shared store, and returns the object to go on with. That stays the same however often the
 * post is saved: every object known for it takes over the new content. For a post from a list, say when that was asked for.
 */
export function savePost(post?: Post | null, askedAt = post ? askTimes.get(post) : undefined): Post | null {
  if (!post?.id && !post?.externalID) return null;
  const { id, externalID } = post;
  const known = [posts.get(id), posts.get(externalID ?? ''), find(post)].filter(isDefined);
  AppStore.dispatch(postUpdate(post, askedAt));
  // The store may know more of the post than this record.
  const saved = selectPost(AppStore.getState(), id) ?? post;
  for (const earlier of known) replaceObject(earlier, saved);
  const [kept = saved] = known;
  for (const key of [id, externalID, publicAlias(externalID)]) if (key) posts.set(key, kept);
  return kept;
}

/** Forgets a post here and in the shared store; null when it wasn't known. */
export function removePost(post?: PostKeys | null): true | null {
  const known = post && find(post);
  if (!known) return null;
  AppStore.dispatch(postRemove(known));
  for (const [key, cached] of posts) {
    if (cached === known || (known.id && cached.id === known.id)) posts.delete(key);
  }
  return true;
}

/** Forgets all posts here and in the shared store. */
export function cleanPosts(): void {
  AppStore.dispatch(postClearCache());
  posts.clear();
}

/** Asks every view that shows the post to draw it anew, once the current work is done. */
export function dispatchPostsChanged(id: string): void {
  cacheEvents.emitAsync('postsChanged', id);
}
