import styled from 'styled-components';

const Kicker = styled.p`
  margin: 0 0 var(--space-1);
  color: var(--accent-strong);
  font-size: 13px;
  font-weight: 600;
  line-height: 1.4;
`;

/** The short line above a headline. */
export function PostKicker({ post }: { post: { kicker?: string } }) {
  return post.kicker ? <Kicker className="news-feed-post-kicker">{post.kicker}</Kicker> : null;
}
