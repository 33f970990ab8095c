/*
 * Lays out a picture post with the media above the header and the text below it. Being memoised,
 * it is drawn again by its parent only when a prop changes identity. The media are big whatever
 * useBigMedia says in the props; that value only reaches FeedPostCard.
 */
import { memo } from 'react';
import { PostBadges } from '../post/PostBadges';
import { PostKicker } from '../post/PostHeadline';
import { PostMedia } from '../post/PostMedia';
import { PostMetaLine } from '../post/PostMetaLine';
import { PostSocialFooter } from '../post/PostSocialFooter';
import { PostTeaser } from '../post/PostTeaser';
import { FeedPostCard, type PostCardProps } from './FeedPostCard';

/** A picture in a feed, with a few words below it. */
export const PicturePostCard = memo(function PicturePostCard(props: PostCardProps) {
  const { post, onPlayVideo } = props;
  return (
    <FeedPostCard {...props} classes="big-media">
      <PostMedia post={post} useBigMedia onPlayVideo={onPlayVideo} />
      <header>
        <PostBadges post={post} />
        <PostKicker post={post} />
        <PostMetaLine post={post} />
      </header>
      <PostTeaser post={post} />
      <footer>
        <PostSocialFooter post={post} />
      </footer>
    </FeedPostCard>
  );
});
