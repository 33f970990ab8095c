/*
 * Lays out a short message with its author in front: picture, name and meta line make up the
 * header, where the other layouts put headline or media. Body, gallery, confirm button and source
 * link follow inside the common frame.
 */
import { useContext } from 'react';
import { AuthorNameHeadline } from '../post/AuthorNameHeadline';
import { GalleryOptionsContext } from '../post/GalleryOptionsContext';
import { PostAuthorPicture } from '../post/PostAuthorPicture';
import { PostBadges } from '../post/PostBadges';
import type { PostEntity } from '../post/PostEntity';
import { PostGallery } from '../post/PostGallery';
import { PostKicker } from '../post/PostKicker';
import { PostMetaLine } from '../post/PostMetaLine';
import { AcknowledgeButton } from './AcknowledgeButton';
import { DetailFooter } from './DetailFooter';
import { DraftBar } from './DraftBar';
import { PostContent } from './PostContent';
import { PostDetailFrame } from './PostDetailFrame';
import { SourceLink } from './SourceLink';

/** A short message in full, under the name of who wrote it. */
export function UpdateDetail({ post }: { post: PostEntity }) {
  // Whether the gallery starts collapsed comes from the context that PostDetail fills with the
  // defaults and the page's own options.
  const { collapseGalleries } = useContext(GalleryOptionsContext);
  // The footer gets no withMeta, because the header already has a meta line and the details would
  // appear twice.
  return (
    <PostDetailFrame post={post}>
      <DraftBar post={post} />
      <header>
        <PostBadges post={post} />
        <PostAuthorPicture post={post} />
        <PostKicker post={post} />
        <AuthorNameHeadline post={post} />
        <PostMetaLine post={post} />
      </header>
      <PostContent post={post} />
      <PostGallery data={post.mediaBox} collapsible collapsed={collapseGalleries} />
      <AcknowledgeButton post={post} />
      <SourceLink post={post} />
      <DetailFooter post={post} />
    </PostDetailFrame>
  );
}
