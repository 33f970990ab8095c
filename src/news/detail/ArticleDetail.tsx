/*
 * Puts the parts of an article in reading order inside the common frame, handing the same post
 * entity to each. The draft bar, source link and confirm button render nothing where they don't
 * apply, so no conditions are needed here.
 */
import { PostBadges } from '../post/PostBadges';
import type { PostEntity } from '../post/PostEntity';
import { PostHeadline } from '../post/PostHeadline';
import { PostKicker } from '../post/PostKicker';
import { PostMedia } from '../post/PostMedia';
import { PostTeaser } from '../post/PostTeaser';
import { AcknowledgeButton } from './AcknowledgeButton';
import { DetailFooter } from './DetailFooter';
import { DraftBar } from './DraftBar';
import { PostContent } from './PostContent';
import { PostDetailFrame } from './PostDetailFrame';
import { SourceLink } from './SourceLink';

/** An article in full. */
export function ArticleDetail({ post }: { post: PostEntity }) {
  // The footer has to stay within the same frame, as the confirm button looks there for its next
  // focus target.
  return (
    <PostDetailFrame post={post}>
      <header>
        <DraftBar post={post} />
        <PostBadges post={post} />
        <PostKicker post={post} />
        <PostHeadline post={post} renderWithoutLink />
        <PostTeaser post={post} isDetail />
        <PostMedia post={post} isDetail />
      </header>
      <PostContent post={post} />
      <SourceLink post={post} />
      <AcknowledgeButton post={post} />
      <DetailFooter post={post} withMeta />
    </PostDetailFrame>
  );
}
