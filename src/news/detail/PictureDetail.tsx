/*
 * Arranges a post around its picture, with the same frame, body and footer as the other layouts.
 * There is no headline, teaser or source link here.
 */
import { PostBadges } from '../post/PostBadges';
import type { PostEntity } from '../post/PostEntity';
import { PostKicker } from '../post/PostKicker';
import { PostMedia } from '../post/PostMedia';
import { AcknowledgeButton } from './AcknowledgeButton';
import { DetailFooter } from './DetailFooter';
import { DraftBar } from './DraftBar';
import { PostContent } from './PostContent';
import { PostDetailFrame } from './PostDetailFrame';

/** A picture in full. */
export function PictureDetail({ post }: { post: PostEntity }) {
  // The header names neither author nor date, so the footer is told to do so through withMeta.
  return (
    <PostDetailFrame post={post}>
      <header>
        <DraftBar post={post} />
        <PostBadges post={post} />
        <PostKicker post={post} />
        <PostMedia post={post} isDetail />
      </header>
      <PostContent post={post} />
      <AcknowledgeButton post={post} />
      <DetailFooter post={post} withMeta />
    </PostDetailFrame>
  );
}
