/*
 * Renders a post's body as rich text, or nothing at all when the content is empty.
 */
import { RichText } from '../../content/RichText';
import type { PostEntity } from '../post/PostEntity';

/** The body of a post. */
export function PostContent({ post }: { post: PostEntity }) {
  if (!post.content) return null;
  return (
    <RichText content={post.content} contentType={post.contentType} classes={['news-detail-post-content']} />
  );
}
