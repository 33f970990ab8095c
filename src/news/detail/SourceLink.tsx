/*
 * Shows a link to a post's external source, opened in a new tab, if the post has a usable address.
 */
import styled from 'styled-components';
import { sanitizeURL } from '../../core/dom/sanitize';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import type { PostEntity } from '../post/PostEntity';

const StyledSourceLink = styled.a`
  display: inline-flex;
  gap: var(--space-2);
  align-items: center;
  min-height: 44px;
`;

/** Leads to where a post was taken from. */
export function SourceLink({ post }: { post: PostEntity }) {
  const translate = useTranslate();
  // The address comes with the post's data, so it is sanitized before it becomes an href; an empty
  // result leaves the link out.
  const address = sanitizeURL(post.source?.externalLink);
  if (!address) return null;
  return (
    <StyledSourceLink className="external-link clickable" href={address} target="_blank" rel="noopener">
      <Icon char={IconGlyph.url} />
      {translate('post.external-link')}
    </StyledSourceLink>
  );
}
