import { PostLink } from '../../content/posts/PostLink';
import { useTranslate } from '../../core/slots/i18nSlot';
import { formatDate } from '../../toolkit/dates/formatDate';
import type { PostModel } from './PostModel';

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
