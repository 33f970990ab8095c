import { PostLink } from '../../content/posts/PostLink';
import { StyledFeedHeadline } from './StyledFeedHeadline';

interface PostHeadlineProps {
  post: { title?: string; link: string };
  /** In the post itself the headline leads nowhere. */
  renderWithoutLink?: boolean;
}

/** The title of a post, which opens it. */
export function PostHeadline({ post, renderWithoutLink }: PostHeadlineProps) {
  if (!post.title) return null;
  return (
    <StyledFeedHeadline>
      {renderWithoutLink ? post.title : <PostLink post={post}>{post.title}</PostLink>}
    </StyledFeedHeadline>
  );
}
