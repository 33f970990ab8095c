/*
 * Renders the author's name as a headline, linked through PostAuthorLink where there is an address
 * to go to; an empty name renders nothing at all.
 */
import { PostAuthorLink } from './PostAuthorLink';
import type { PostModel } from './PostModel';
import { StyledFeedHeadline } from './StyledFeedHeadline';

interface AuthorNameHeadlineProps {
  post: PostModel;
}

/** Names the author where other posts have their title. */
export function AuthorNameHeadline({ post }: AuthorNameHeadlineProps) {
  if (!post.authorName) return null;
  return (
    <StyledFeedHeadline>
      <PostAuthorLink post={post}>{post.authorName}</PostAuthorLink>
    </StyledFeedHeadline>
  );
}
