import styled from 'styled-components';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { User } from '../../core/records/user';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { demoAuthor } from './demoAuthor';
import { PostAuthorLink } from './PostAuthorLink';
import type { PostModel } from './PostModel';

const Beside = styled.div`
  float: left;
  margin: 0 15px 5px 0;
`;

interface PostAuthorPictureProps {
  post: PostModel;
}

/** The picture of a post's author, beside the text. */
export function PostAuthorPicture({ post }: PostAuthorPictureProps) {
  if (!post.author && !post.source) return null;
  const picture = <LegacyUserPicture user={getShownUser(post)} size={appEnvironment.isCompact ? 40 : 45} />;
  return (
    <Beside className="news-feed-post-author">
      {post.isDemoContent ? (
        <span className="feed-post-author-dummy">{picture}</span>
      ) : (
        <PostAuthorLink post={post} title={post.authorName || undefined}>
          {picture}
        </PostAuthorLink>
      )}
    </Beside>
  );
}

/** Posts of other sources have no user; their name gives the initials, and demonstration content has a face of its own. */
function getShownUser({ author, authorName, isDemoContent }: PostModel): User {
  if (author) return author;
  return isDemoContent ? demoAuthor : { id: '', firstName: authorName };
}
