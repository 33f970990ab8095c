import { useContext } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import type { PostModel } from './PostModel';

interface PostChannelLinkProps {
  post: PostModel;
}

/** Leads from a post to the channel it stands in. */
export function PostChannelLink({ post }: PostChannelLinkProps) {
  const { perPostChannelLinks } = useContext(ChannelDisplayOptionsContext);
  if (!PostChannelLink.shouldRender(post, perPostChannelLinks)) return null;
  return (
    <a className="internal-link news-feed-post-channel-link clickable" href={sanitizeURL(post.channelLink)}>
      {post.channelTitle}
    </a>
  );
}

/** Whether there is a channel to link to, where posts link to their channels. */
PostChannelLink.shouldRender = (post: PostModel, perPostChannelLinks: boolean): boolean =>
  perPostChannelLinks && Boolean(post.channelLink && post.channelTitle);
