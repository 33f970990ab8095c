import type { User } from '../../core/records/user';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { demoAuthor } from '../post/demoAuthor';
import { CommentAuthorLink } from './CommentAuthorLink';
import type { CommentProps } from './CommentProps';

const SIZE = 54;

/** The picture of a comment's author; comments of other sources show the first letter of the source. */
export function CommentAuthorPicture({ comment, thread }: CommentProps) {
  const { author, source } = comment;
  const shown: User = author ?? (source?.type === 'demo' ? demoAuthor : { id: '', source });
  return (
    <div className="comment-picture" aria-hidden>
      <CommentAuthorLink author={author} isLinked={thread.options.showAuthorLinks} forPointers>
        <LegacyUserPicture user={shown} size={SIZE} />
      </CommentAuthorLink>
    </div>
  );
}
