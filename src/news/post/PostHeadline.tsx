import type { ReactNode } from 'react';
import { PostLink } from '../../content/posts/PostLink';
import { PostAuthorLink } from './PostAuthorLink';
import './postTexts.css';

/** The short line above a headline. */
export function PostKicker({ post }: { post: { kicker?: string } }) {
  return post.kicker ? <p className="news-feed-post-kicker">{post.kicker}</p> : null;
}

/** The headline of a post. */
export function StyledFeedHeadline({
  className = '',
  children,
}: {
  className?: string;
  children: ReactNode;
}) {
  return <h2 className={`news-feed-post-headline ${className}`.trim()}>{children}</h2>;
}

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

/** Names the author where other posts have their title. */
export function AuthorNameHeadline({ post }: { post: { authorName: string; authorLink?: string } }) {
  if (!post.authorName) return null;
  return (
    <StyledFeedHeadline>
      <PostAuthorLink post={post}>{post.authorName}</PostAuthorLink>
    </StyledFeedHeadline>
  );
}
