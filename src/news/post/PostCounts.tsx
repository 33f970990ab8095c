/*
 * Shows how many likes and comments a post has, each as a link that can act in place: likes open
 * through showLikes, comments are sought on the current page in the detail view. Both texts pass
 * through onOneLine.
 */
import type { KeyboardEvent, MouseEvent } from 'react';
import { PostLink } from '../../content/posts/PostLink';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { goToCommentsOfRoutedPage } from './commentsBelow';
import type { PostModel } from './PostModel';
import { showLikes } from './postActions';

/**
 * Non-breaking spaces keep number and word together: "3 likes" cannot wrap after the 3.
 */
const onOneLine = (text: string) => text.replaceAll(' ', '\u00a0');

/** How many like a post; shows who they are. */
export function PostLikeCount({ post }: { post: PostModel }) {
  const translate = useTranslate();
  const { likeCount } = post;
  // Only exactly 1 takes the singular, so 0 uses the plural text.
  const key = likeCount === 1 ? 'post.like.count-only.single' : 'post.like.count-only';
  const text = onOneLine(translate(key, likeCount));
  // With no likes there is nobody to show, so the text stands in a plain span without link or
  // handler.
  if (likeCount === 0) {
    return (
      <span className="likes" title={text}>
        {text}
      </span>
    );
  }
  const show = (event: MouseEvent | KeyboardEvent) => {
    if (!a11yUtil.isTriggerEvent(event)) return;
    // Keeps the link from being followed and the event from reaching handlers of surrounding
    // elements, such as a clickable card.
    event.preventDefault();
    event.stopPropagation();
    showLikes(post);
  };
  return (
    <PostLink post={post} queryString="/likes" classes="likes" onAction={show}>
      {text}
    </PostLink>
  );
}

interface PostCommentCountProps {
  post: PostModel;
  /** The comments stand below the post. */
  isDetail?: boolean;
}

/** How many comments a post has; leads to them. */
export function PostCommentCount({ post, isDetail }: PostCommentCountProps) {
  const translate = useTranslate();
  const { commentCount } = post;
  const key = commentCount === 1 ? 'post.comments.count-only.single' : 'post.comments.count-only';
  const showBelow = (event: MouseEvent | KeyboardEvent) => {
    if (!a11yUtil.isTriggerEvent(event) || opensElsewhere(event)) return;
    event.preventDefault();
    event.stopPropagation();
    // A falsy result means the comments were not reached on this page, and the reader is sent to
    // their address instead.
    if (!goToCommentsOfRoutedPage(event.currentTarget)) navigationMgr.goTo(`${post.link}/comments`);
  };
  return (
    <PostLink
      post={post}
      queryString="/comments"
      classes="comments scroll-to-comments"
      onAction={isDetail ? showBelow : undefined}
    >
      {onOneLine(translate(key, commentCount))}
    </PostLink>
  );
}
