import { useContext } from 'react';
import { RichText } from '../../content/richText/RichText';
import { sanitizeURL } from '../../core/dom/sanitize';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { GalleryOptionsContext } from '../post/GalleryOptionsContext';
import type { PostEntity } from '../post/PostEntity';

interface PostPartProps {
  post: PostEntity;
}

/** Says that a post is not published. */
export function DraftBar({ post }: PostPartProps) {
  const translate = useTranslate();
  if (post.published) return null;
  return <p className="news-detail-post-draft-bar">{translate('post.draft')}</p>;
}

/** The body of a post. */
export function PostContent({ post }: PostPartProps) {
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

/** Leads to where a post was taken from. */
export function SourceLink({ post }: PostPartProps) {
  const translate = useTranslate();
  const address = sanitizeURL(post.source?.externalLink);
  if (!address) return null;
  return (
    <a
      className="news-detail-post-source external-link clickable"
      href={address}
      target="_blank"
      rel="noopener"
    >
      <Icon char={IconGlyph.url} />
      {translate('post.external-link')}
    </a>
  );
}
