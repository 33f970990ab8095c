/*
 * Draws the caption below a post's picture as small, faint text, and nothing when the caption is
 * missing or empty.
 */
import styled from 'styled-components';

const Caption = styled.figcaption`
  margin-top: var(--space-2);
  color: var(--ink-faint);
  font-size: 0.8125rem;
  line-height: 1.4;
`;

/** What a post's picture shows. */
export function PostImageCaption({ post }: { post: { imageCaption?: string } }) {
  return post.imageCaption ? (
    <Caption className="news-feed-post-image-caption">{post.imageCaption}</Caption>
  ) : null;
}
