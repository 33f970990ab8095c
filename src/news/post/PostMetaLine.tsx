import { useContext } from 'react';
import styled from 'styled-components';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { PostChannelLink } from './PostChannelLink';
import type { PostModel } from './PostModel';
import { PostPublishedDate } from './PostPublishedDate';

const Line = styled.div`
  margin-top: 5px;
  color: var(--ink-faint);
  font-size: 13px;
  line-height: 1.4;

  &.type-updates {
    margin-top: 1px;
  }

  a {
    color: inherit;
    text-decoration: none;
  }

  @media (hover: hover) {
    a:hover {
      text-decoration: underline;
    }
  }
`;

/** When a post appeared, and in which channel. */
export function PostMetaLine({ post }: { post: PostModel }) {
  const { perPostChannelLinks } = useContext(ChannelDisplayOptionsContext);
  const hasDate = PostPublishedDate.shouldRender(post);
  const hasChannel = PostChannelLink.shouldRender(post, perPostChannelLinks);
  if (!hasDate && !hasChannel) return null;
  return (
    <Line className={`news-feed-post-meta type-${post.contentType}`}>
      {hasDate && <PostPublishedDate post={post} />}
      {hasDate && hasChannel && <span aria-hidden> - </span>}
      {hasChannel && <PostChannelLink post={post} />}
    </Line>
  );
}
