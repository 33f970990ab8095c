/*
 * Lays out one article inside FeedPostCard, to which all props are passed on. The media element is
 * made once, and useBigMedia decides its place: before the header or as the last part of it.
 * Through memo, a parent's redraw is skipped while the props stay shallowly equal.
 */
import { memo } from 'react';
import { PostBadges } from '../post/PostBadges';
import { PostHeadline, PostKicker } from '../post/PostHeadline';
import { PostMedia } from '../post/PostMedia';
import { PostMetaLine } from '../post/PostMetaLine';
import { PostSocialFooter } from '../post/PostSocialFooter';
import { PostTeaser } from '../post/PostTeaser';
import { FeedPostCard, type PostCardProps } from './FeedPostCard';

/** An article in a feed: its picture across the card, or beside the text. */
export const ArticlePostCard = memo(function ArticlePostCard(props: PostCardProps) {
  const { post, useBigMedia, onPlayVideo } = props;
  const mediaSize = useBigMedia ? 'big-media' : 'small-media';
  const media = <PostMedia post={post} useBigMedia={useBigMedia} onPlayVideo={onPlayVideo} />;
  // The size class goes only to a post with an image or video; any other gets no-media, whatever
  // useBigMedia is.
  return (
    <FeedPostCard {...props} classes={post.image || post.video ? mediaSize : 'no-media'}>
      {useBigMedia && media}
      <header>
        <PostBadges post={post} />
        <PostKicker post={post} />
        <PostHeadline post={post} />
        <PostMetaLine post={post} />
        {!useBigMedia && media}
      </header>
      <PostTeaser post={post} />
      <footer>
        <PostSocialFooter post={post} />
      </footer>
    </FeedPostCard>
  );
});
