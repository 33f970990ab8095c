import { cacheMgr } from '../../../core/cache/cacheMgr';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import type { Post } from '../../../core/records/post';
import { checkCondition } from './conditions';

const blocks = ':scope > div:is([data-type="postPreview"], [data-type="condition"])';

/** The posts that a collection shows to this reader, in its order, and what remains of its stored text. */
export function getCollectionPosts(collection: Post, markup = ''): { posts: Post[]; content: string } {
  for (const post of collection.source?.collection?.children?.data ?? []) {
    // What is known can be newer, such as a like of a moment ago.
    if (!cacheMgr.getPost(post.id)) cacheMgr.savePost(post);
  }
  const posts = new Map<string, Post>();
  const body = parseMarkup(markup);
  takePosts(body, collection, posts);
  return { posts: [...posts.values()], content: body.innerHTML };
}

/** Takes the previews out of a text. Those of a condition count only if it holds, and go with it in any case. */
function takePosts(text: HTMLElement, collection: Post, posts: Map<string, Post>): void {
  for (const block of text.querySelectorAll<HTMLElement>(blocks)) {
    const { type, cond, postId = '' } = block.dataset;
    if (postId === collection.id) continue;
    const post = cacheMgr.getPost(postId);
    if (type === 'condition') {
      if (checkCondition(cond)) takePosts(block, collection, posts);
    } else if (post) posts.set(post.id, post);
    else continue;
    block.remove();
  }
}
