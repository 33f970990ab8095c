import type { Post, PostKind } from '../../core/records/post';
import { getPostType, type PostType } from './getPostType';

/** The type as addresses name it. */
export function toPostKind(type?: PostType | null): PostKind {
  return type ? (type.slice(0, -1) as PostKind) : 'post';
}

/** Where a post is shown in full. */
export function getPostLink(post: Pick<Post, 'id' | 'source' | 'channel'>): string {
  return `/content/news/${toPostKind(getPostType(post))}/${encodeURIComponent(post.id)}`;
}
