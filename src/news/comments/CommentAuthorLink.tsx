import type { ReactNode } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { User } from '../../core/records/user';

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
