import { type ChannelContentType, ContentKind, type Post, type PostKind } from '../../core/records/post';

/** What decides over the layout and the address of a post. */
export type PostType = ChannelContentType | 'collections';

const kinds: readonly unknown[] = Object.values(ContentKind);

/** The kind of posts that a channel holds; one that says nothing known holds articles. */
export function getContentKind(channel: Post['channel']): ChannelContentType {
  const kind = channel?.contentType;
  return kind && kinds.includes(kind) ? kind : ContentKind.Articles;
}

/** The type of a post: that of its channel, unless the post ties others together. */
export function getPostType({ source, channel }: Pick<Post, 'source' | 'channel'>): PostType {
  return source?.collection?.childrenIDs ? 'collections' : getContentKind(channel);
}

/** The type as addresses name it. */
export function toPostKind(type?: PostType | null): PostKind {
  return type ? (type.slice(0, -1) as PostKind) : 'post';
}

/** Where a post is shown in full. */
export function getPostLink(post: Pick<Post, 'id' | 'source' | 'channel'>): string {
  return `/content/news/${toPostKind(getPostType(post))}/${encodeURIComponent(post.id)}`;
}
