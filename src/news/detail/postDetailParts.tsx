import { useContext } from 'react';
import styled from 'styled-components';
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

const StyledDraftBar = styled.p`
  margin: 0 0 var(--space-4);
  padding: var(--space-3) var(--space-4);
  border-radius: var(--radius-m);
  background: color-mix(in srgb, var(--warning) 12%, var(--surface));
  color: var(--warning);
  font-size: var(--text-s);
  font-weight: 600;
`;

/** Says that a post is not published. */
export function DraftBar({ post }: PostPartProps) {
  const translate = useTranslate();
  if (post.published) return null;
  return <StyledDraftBar className="news-detail-post-draft-bar">{translate('post.draft')}</StyledDraftBar>;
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

const StyledSourceLink = styled.a`
  display: inline-flex;
  gap: var(--space-2);
  align-items: center;
  min-height: 44px;
`;

/** Leads to where a post was taken from. */
export function SourceLink({ post }: PostPartProps) {
  const translate = useTranslate();
  const address = sanitizeURL(post.source?.externalLink);
  if (!address) return null;
  return (
    <StyledSourceLink className="external-link clickable" href={address} target="_blank" rel="noopener">
      <Icon char={IconGlyph.url} />
      {translate('post.external-link')}
    </StyledSourceLink>
  );
}
