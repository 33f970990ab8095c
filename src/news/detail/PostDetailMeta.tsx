/*
 * Builds the line that names a post's author, channel and date from those parts that apply. Each
 * part decides on its own whether it is shown, and the sentence's opening depends on whether the
 * post is published.
 */
import { Fragment, useContext } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { DetailStyledMeta } from '../../toolkit/frame/postDetail';
import { PostAuthorLink } from '../post/PostAuthorLink';
import type { PostEntity } from '../post/PostEntity';
import { PostChannelLink, PostPublishedDate } from '../post/PostMetaLine';

/** Says in one sentence who wrote a post, in which channel and when. */
export function PostDetailMeta({ post }: { post: PostEntity }) {
  const translate = useTranslate();
  const { perPostChannelLinks } = useContext(ChannelDisplayOptionsContext);
  // The name is shown only together with a link to the author; if either is missing, the whole
  // part is dropped.
  const hasAuthor = post.author && post.authorName && post.authorLink;
  // The keys are also part of the text keys: "author" leads to post.meta.author.prefix. Their
  // order here is the order in the sentence.
  const parts = {
    author: hasAuthor && <PostAuthorLink post={post}>{post.authorName}</PostAuthorLink>,
    channel: PostChannelLink.shouldRender(post, perPostChannelLinks) && <PostChannelLink post={post} />,
    date: PostPublishedDate.shouldRender(post) && <PostPublishedDate post={post} isDetail />,
  };
  const shown = Object.entries(parts).filter(([, part]) => part);
  // Without this, a post with no parts would show the opening words alone.
  if (shown.length === 0) return null;
  return (
    <DetailStyledMeta className="news-detail-post-meta">
      <p>
        {translate(post.published ? 'post.meta.published.prefix' : 'post.meta.drafted.prefix')}
        {shown.map(([name, part]) => (
          <Fragment key={name}>
            {' '}
            {translate(`post.meta.${name}.prefix`)} {part}
          </Fragment>
        ))}
      </p>
    </DetailStyledMeta>
  );
}
