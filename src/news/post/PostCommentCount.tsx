import { PostLink } from '../../content/posts/PostLink';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { PostModel } from './PostModel';

/** How many comments a post has; leads to them. */
export function PostCommentCount({ post }: { post: PostModel }) {
  const translate = useTranslate();
  const { commentCount } = post;
  const isSingle = commentCount === 1;
  return (
    <PostLink post={post} queryString="/comments" classes="comments scroll-to-comments">
      {commentCount}&nbsp;
      {translate(isSingle ? 'post.comments.count-only.single' : 'post.comments.count-only')}
    </PostLink>
  );
}
