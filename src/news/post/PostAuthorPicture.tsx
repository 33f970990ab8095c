import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { demoAuthor } from './getDisplayAuthor';
import { PostAuthorLink } from './PostAuthorLink';
import type { PostModel } from './PostModel';
import './postTexts.css';

interface PostAuthorPictureProps {
  post: PostModel;
}

/** The picture of a post's author, beside the text. */
export function PostAuthorPicture({ post }: PostAuthorPictureProps) {
  if (!post.author && !post.source) return null;
  const picture = <LegacyUserPicture user={getShownUser(post)} size={vel.compact ? 40 : 45} />;
  return (
    <div className="news-feed-post-author">
      {post.isDemoContent ? (
        <span className="feed-post-author-dummy">{picture}</span>
      ) : (
        <PostAuthorLink post={post} title={post.authorName || undefined}>
          {picture}
        </PostAuthorLink>
      )}
    </div>
  );
}

/** Posts of other sources have no user; their name gives the initials, and demonstration content has a face of its own. */
export function getShownUser({ author, authorName, isDemoContent }: PostModel): User {
  if (author) return author;
  return isDemoContent ? demoAuthor : { id: '', firstName: authorName };
}
