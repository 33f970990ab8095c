/*
 * Shows a translated notice above a post that has no publishing date, and nothing otherwise.
 */
import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { PostEntity } from '../post/PostEntity';

/**
 * The background takes 12% of the warning colour and the rest from the surface, so it follows the
 * theme.
 */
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
export function DraftBar({ post }: { post: PostEntity }) {
  const translate = useTranslate();
  if (post.published) return null;
  return <StyledDraftBar className="news-detail-post-draft-bar">{translate('post.draft')}</StyledDraftBar>;
}
