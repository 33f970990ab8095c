/*
 * Draws the like switch of a post. Icon and checked state come from the post, while a click runs
 * toggleLike through useAction, whose loading flag goes on to the button.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { useAction } from '../../toolkit/ui/useAction';
import type { PostModel } from './PostModel';
import { toggleLike } from './postActions';
import { SocialActionButton } from './SocialActionButton';

interface PostActionProps {
  post: PostModel;
  showLabel?: boolean;
}

/** Likes a post, or takes the like back. The post changes when the server has agreed. */
export function PostLikeButton({ post, showLabel }: PostActionProps) {
  const translate = useTranslate();
  const { likedByMe } = post;
  // Nothing is flipped here: a new state shows once a changed post is passed in.
  const [isLoading, toggle] = useAction(() => toggleLike(post));
  return (
    <SocialActionButton
      className="action-like"
      icon={likedByMe ? 'happinessFilled' : 'happiness'}
      label={translate('post.like.action')}
      onClick={toggle}
      loading={isLoading}
      showLabel={showLabel}
      checked={likedByMe}
    />
  );
}
