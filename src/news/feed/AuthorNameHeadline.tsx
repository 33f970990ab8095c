/*
 * Draws a post's author name within a link, inside the feed's headline element.
 */
import { PostAuthorLink } from '../post/PostAuthorLink';
import type { PostModel } from '../post/PostModel';
import { StyledFeedHeadline } from '../post/StyledFeedHeadline';

interface AuthorNameHeadlineProps {
  post: PostModel;
}

/** Names the author where other posts have their title. */
export function AuthorNameHeadline({ post }: AuthorNameHeadlineProps) {
  // Without a name there is no headline at all, rather than an empty one.
  if (!post.authorName) return null;
  return (
    <StyledFeedHeadline className="news-feed-post-headline">
      <PostAuthorLink post={post}>{post.authorName}</PostAuthorLink>
    </StyledFeedHeadline>
  );
}
