import type { ReactNode } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { User } from '../../core/records/user';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { demoAuthor } from '../post/getDisplayAuthor';
import type { CommentProps } from './CommentHost';

interface CommentAuthorLinkProps {
  author?: User;
  isLinked?: boolean;
  /** Only pointers reach the link; another one leads to the same profile. */
  forPointers?: boolean;
  children: ReactNode;
}

/** Leads to the profile of a comment's author, where there is one. */
export function CommentAuthorLink({ author, isLinked, forPointers, children }: CommentAuthorLinkProps) {
  if (!author || !isLinked || appEnvironment.getWhitelabelOption('disableProfile'))
    return <span>{children}</span>;
  return (
    <a
      className="internal-link author-link"
      href={`/profile/${encodeURIComponent(author.id)}`}
      tabIndex={forPointers ? -1 : undefined}
    >
      {children}
    </a>
  );
}

const SIZE = 54;

/** The picture of a comment's author; comments of other sources show the first letter of the source. */
export function CommentAuthorPicture({ comment: { author, raw }, host }: CommentProps) {
  const { source } = raw;
  const shown: User = author ?? (source?.type === 'demo' ? demoAuthor : { id: '', source });
  return (
    <div className="comment-picture" aria-hidden>
      <CommentAuthorLink author={author} isLinked={host.linkProfiles} forPointers>
        <LegacyUserPicture user={shown} size={SIZE} />
      </CommentAuthorLink>
    </div>
  );
}
