import { sanitizeURL } from '../../core/dom/sanitize';

interface FeedChannelLinkProps {
  channel: { link?: string; title?: string };
}

/** Names a channel and leads to all of its posts. */
export function FeedChannelLink({ channel: { link, title } }: FeedChannelLinkProps) {
  if (!link || !title) return null;
  return (
    <a className="internal-link feed-post-channel-link clickable" href={sanitizeURL(link)}>
      {title}
    </a>
  );
}
