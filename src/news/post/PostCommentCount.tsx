/*
 * Shows the number of comments as a link to them. In the detail view showBelow takes over the
 * click and tries to go to the comments on the page; elsewhere no handler is passed and PostLink
 * deals with the click itself.
 */
import type { KeyboardEvent, MouseEvent } from 'react';
import { PostLink } from '../../content/posts/PostLink';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { goToCommentsBelow } from './commentsBelow';
import type { PostModel } from './PostModel';

interface PostCommentCountProps {
  post: PostModel;
  /** The comments stand below the post. */
  isDetail?: boolean;
}

/** How many comments a post has; leads to them. */
export function PostCommentCount({ post, isDetail }: PostCommentCountProps) {
  const translate = useTranslate();
  const { commentCount } = post;
  const isSingle = commentCount === 1;
  const showBelow = (event: MouseEvent | KeyboardEvent) => {
    // Other keys and clicks meant to open elsewhere return before preventDefault, so their normal
    // effect is kept.
    if (!a11yUtil.isTriggerEvent(event) || opensElsewhere(event)) return;
    event.preventDefault();
    event.stopPropagation();
    // The address serves as the fallback when goToCommentsBelow reports that it did not get there.
    if (!goToCommentsBelow(event.currentTarget)) navigationMgr.goTo(`${post.link}/comments`);
  };
  return (
    <PostLink
      post={post}
      queryString="/comments"
      classes="comments scroll-to-comments"
      onAction={isDetail ? showBelow : undefined}
    >
      {commentCount}&nbsp;
      {translate(isSingle ? 'post.comments.count-only.single' : 'post.comments.count-only')}
    </PostLink>
  );
}
