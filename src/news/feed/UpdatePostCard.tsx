/*
 * Lays out a short message: author and headline first, then the text, then its media as a gallery.
 * All props go on to FeedPostCard, while the gallery takes its media and link from the post and
 * reports a played video through onPlayVideo.
 */
import { memo } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { PostAuthorPicture } from '../post/PostAuthorPicture';
import { PostBadges } from '../post/PostBadges';
import { PostGallery } from '../post/PostGallery';
import { AuthorNameHeadline, PostKicker } from '../post/PostHeadline';
import { PostMetaLine } from '../post/PostMetaLine';
import { PostSocialFooter } from '../post/PostSocialFooter';
import { PostTeaser } from '../post/PostTeaser';
import { FeedPostCard, type PostCardProps } from './FeedPostCard';

/** A short message in a feed, under the name of who wrote it. */
export const UpdatePostCard = memo(function UpdatePostCard(props: PostCardProps) {
  const { post, onPlayVideo } = props;
  // One flag sets both gallery options, so they are on or off together: with it the gallery is
  // collapsible but kept from collapsing, without it neither applies.
  const isPlainFeed = featureFlags.has('ostrelan_plain_feed');
  return (
    <FeedPostCard {...props}>
      <header>
        <PostBadges post={post} />
        <PostAuthorPicture post={post} />
        <PostKicker post={post} />
        <AuthorNameHeadline post={post} />
        <PostMetaLine post={post} />
      </header>
      <PostTeaser post={post} />
      <PostGallery
        data={post.mediaBox}
        moreURL={post.link}
        collapsible={isPlainFeed}
        preventCollapse={isPlainFeed}
        onPlayVideo={onPlayVideo}
      />
      <footer>
        <PostSocialFooter post={post} />
      </footer>
    </FeedPostCard>
  );
});
