import { useContext } from 'react';
import { PostLink } from '../../content/posts/PostLink';
import { sanitizeURL } from '../../core/dom/sanitize';
import { useTranslate } from '../../core/slots/i18nSlot';
import { formatDate } from '../../toolkit/dates/formatDate';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import type { PostModel } from './PostModel';
import './postTexts.css';

/** When a post appeared, and in which channel. */
export function PostMetaLine({ post }: { post: PostModel }) {
  const { perPostChannelLinks } = useContext(ChannelDisplayOptionsContext);
  const hasDate = PostPublishedDate.shouldRender(post);
  const hasChannel = PostChannelLink.shouldRender(post, perPostChannelLinks);
  if (!hasDate && !hasChannel) return null;
  return (
    <div className={`news-feed-post-meta type-${post.contentType}`}>
      {hasDate && <PostPublishedDate post={post} />}
      {hasDate && hasChannel && <span aria-hidden> - </span>}
      {hasChannel && <PostChannelLink post={post} />}
    </div>
  );
}

interface PostPublishedDateProps {
  post: PostModel;
  /** In the post itself the date leads nowhere. */
  isDetail?: boolean;
}

/** When a post was published; in feeds the date opens the post. */
export function PostPublishedDate({ post, isDetail }: PostPublishedDateProps) {
  const translate = useTranslate();
  const date = post.published || post.updated;
  if (!date) return null;
  const time = (
    <time dateTime={date}>{formatDate(date, { dateTimeSeparator: translate('post.meta.date.at') })}</time>
  );
  return isDetail ? (
    time
  ) : (
    <PostLink post={post} classes="news-feed-post-published">
      {time}
    </PostLink>
  );
}

/** Whether the post has a date. */
PostPublishedDate.shouldRender = (post: PostModel): boolean => Boolean(post.published || post.updated);

/** Leads from a post to the channel it stands in. */
export function PostChannelLink({ post }: { post: PostModel }) {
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
