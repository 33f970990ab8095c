import { useContext } from 'react';
import { RichText } from '../../content/RichText';
import { GalleryOptionsContext } from '../post/GalleryOptionsContext';
import type { PostEntity } from '../post/PostEntity';

/** The body of a post. */
export function PostContent({ post }: { post: PostEntity }) {
  const { collapseGalleries } = useContext(GalleryOptionsContext);
  if (!post.content) return null;
  return (
    <RichText
      content={post.content}
      contentType={post.contentType}
      classes={['news-detail-post-content']}
      collapseGalleries={collapseGalleries}
    />
  );
}
