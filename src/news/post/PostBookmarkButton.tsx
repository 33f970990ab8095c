/*
 * Renders the bookmark button of a post and toggles the bookmark through useAction, whose loading
 * flag goes to the button.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { useAction } from '../../toolkit/ui/useAction';
import type { PostModel } from './PostModel';
import { toggleBookmark } from './postActions';
import { SocialActionButton } from './SocialActionButton';

interface PostBookmarkButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

/** Puts a post on the reader's list, or takes it off. */
export function PostBookmarkButton({ post, showLabel }: PostBookmarkButtonProps) {
  const translate = useTranslate();
  // Icon and checked state both come from this one value, so they cannot disagree; a toggle
  // becomes visible with the next render that reads a changed post.
  const { isBookmarked } = post;
  const [isLoading, toggle] = useAction(() => toggleBookmark(post));
  return (
    <SocialActionButton
      className="action-bookmark"
      icon={isBookmarked ? 'starFilled' : 'star'}
      label={translate('post.bookmark.action')}
      onClick={toggle}
      loading={isLoading}
      showLabel={showLabel}
      checked={isBookmarked}
    />
  );
}
