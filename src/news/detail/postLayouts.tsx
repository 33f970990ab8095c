/*
 * Arranges the parts of a post in full for three kinds: article, picture and short message. Each
 * layout puts its parts into PostDetailFrame in its own order and ends with the shared Footer.
 * Conditions for drafts, text and sources sit in the parts themselves, so the layouts differ only
 * in which parts they name and where. The onRefresh callback is handed through to the translation
 * toggle in the footer.
 */
import { type ReactNode, useContext } from 'react';
import { ContentTranslationToggle } from '../../content/ContentTranslationToggle';
import type { Post } from '../../core/records/post';
import { GalleryOptionsContext } from '../post/GalleryOptionsContext';
import { PostAuthorPicture } from '../post/PostAuthorPicture';
import { PostBadges } from '../post/PostBadges';
import type { PostEntity } from '../post/PostEntity';
import { PostGallery } from '../post/PostGallery';
import { AuthorNameHeadline, PostHeadline, PostKicker } from '../post/PostHeadline';
import { PostMedia } from '../post/PostMedia';
import { PostMetaLine } from '../post/PostMetaLine';
import { PostSocialFooter } from '../post/PostSocialFooter';
import { PostTeaser } from '../post/PostTeaser';
import { AcknowledgeButton } from './AcknowledgeButton';
import { DraftBar, PostContent, PostDetailFrame, PostDetailMeta, SourceLink } from './postDetailParts';

interface PostLayoutProps {
  post: PostEntity;
  /** Receives the post in another language. */
  onRefresh: (post: Post) => void;
}

/** An article in full. */
export function ArticleDetail({ post, onRefresh }: PostLayoutProps) {
  // The media belong to the header here, after headline and teaser and before the text. The
  // headline is drawn without a link, as the reader is already on the page it would lead to.
  return (
    <PostDetailFrame post={post}>
      <header>
        <DraftBar post={post} />
        <PostBadges post={post} />
        <PostKicker post={post} />
        <PostHeadline post={post} renderWithoutLink />
        <PostTeaser post={post} isDetail />
        <PostMedia post={post} isDetail />
      </header>
      <PostContent post={post} />
      <SourceLink post={post} />
      <AcknowledgeButton post={post} />
      <Footer post={post} onRefresh={onRefresh}>
        <PostDetailMeta post={post} />
      </Footer>
    </PostDetailFrame>
  );
}

/** A picture in full. */
export function PictureDetail({ post, onRefresh }: PostLayoutProps) {
  // Unlike an article, this has no headline, teaser or source link, so the picture follows
  // directly on badges and kicker.
  return (
    <PostDetailFrame post={post}>
      <header>
        <DraftBar post={post} />
        <PostBadges post={post} />
        <PostKicker post={post} />
        <PostMedia post={post} isDetail />
      </header>
      <PostContent post={post} />
      <AcknowledgeButton post={post} />
      <Footer post={post} onRefresh={onRefresh}>
        <PostDetailMeta post={post} />
      </Footer>
    </PostDetailFrame>
  );
}

/** A short message in full, under the name of who wrote it. */
export function UpdateDetail({ post, onRefresh }: PostLayoutProps) {
  // Read here for the gallery below the text; PostContent reads the same context for galleries
  // within the text, so both follow one setting.
  const { collapseGalleries } = useContext(GalleryOptionsContext);
  // Author and date already stand in the header through AuthorNameHeadline and PostMetaLine, which
  // is why the footer gets no PostDetailMeta as its child. Pictures come from mediaBox and are
  // shown after the text, not in the header.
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
      <Footer post={post} onRefresh={onRefresh} />
    </PostDetailFrame>
  );
}

/**
 * The toggle works on the plain record in post.data rather than on the PostEntity, and hands a
 * plain Post to onRefresh. Whatever a layout passes as children stands between the toggle and the
 * social footer; without children the two follow each other.
 */
function Footer({ post, onRefresh, children }: PostLayoutProps & { children?: ReactNode }) {
  return (
    <footer>
      <ContentTranslationToggle data={post.data} onRefresh={onRefresh} />
      {children}
      <PostSocialFooter post={post} isDetail />
    </footer>
  );
}
