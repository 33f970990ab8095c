/*
 * Shows a comment's text as markup, followed by its image if it has one.
 */
import { useMemo } from 'react';
import { sanitize } from '../../core/dom/sanitize';
import type { Comment } from '../../core/records/comment';
import { CommentImage } from './CommentImage';
import { getCommentMarkup } from './getCommentMarkup';

/** What a comment says and shows. */
export function CommentContent({ comment: { text, image } }: { comment: Comment }) {
  // The markup is made again only when the text changes. The image's caption comes from the same
  // markup, flattened when it is asked for.
  const markup = useMemo(() => getCommentMarkup(text), [text]);
  return (
    <>
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned markup. */}
      <p className="comment-text" dangerouslySetInnerHTML={{ __html: markup }} />
      {image && <CommentImage image={image} getCaption={() => sanitize(markup, 'flat')} />}
    </>
  );
}
