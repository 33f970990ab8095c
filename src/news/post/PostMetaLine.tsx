import { useContext } from 'react';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { PostChannelLink } from './PostChannelLink';
import type { PostModel } from './PostModel';
import { PostPublishedDate } from './PostPublishedDate';
import './postTexts.css';

/** When a post appeared, and in which channel. */
export function PostMetaLine({ post }: { post: PostModel }) {
  const { perPostChannelLinks } = useContext(ChannelDisplayOptionsContext);
  const hasDate = PostPublishedDate.shouldRender(post);
  const hasChannel = PostChannelLink.shouldRender(post, perPostChannelLinks);
  if (!hasDate && !hasChannel) return null;
  return (
    <div className={`news-feed-post-meta type-${post.contentType}`}>
      {hasDate && <PostPublishedDate post={post} />}
      {hasDate && hasChannel && <span aria-hidden> - </span>}
      {hasChannel && <PostChannelLink post={post} />}
    </div>
  );
}
