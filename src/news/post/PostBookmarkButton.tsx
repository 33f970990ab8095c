import { cacheMgr } from '../../core/cache/cacheMgr';
import { linkStore } from '../../core/links/LinkStore';
import { useTranslate } from '../../core/slots/i18nSlot';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate } from '../../core/store/postSlice';
import { useAction } from '../../toolkit/ui/useAction';
import type { PostModel } from './PostModel';
import { postsApi } from './postsApi';
import { SocialActionButton } from './SocialActionButton';

interface PostBookmarkButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

/** Puts a post on the reader's list, or takes it off. */
export function PostBookmarkButton({ post, showLabel }: PostBookmarkButtonProps) {
  const translate = useTranslate();
  const { id, isBookmarked } = post;
  const [isLoading, toggleBookmark] = useAction(async () => {
    const link = linkStore.getAction(post, isBookmarked ? 'delete_bookmark' : 'create_bookmark');
    if (!link) return;
    await link.performPromise();
    AppStore.dispatch(postUpdate(await postsApi.getPost(id)));
    cacheMgr.dispatchPostsChanged(id);
  });
  return (
    <SocialActionButton
      className="action-bookmark"
      icon={isBookmarked ? 'starFilled' : 'star'}
      label={translate('post.bookmark.action')}
      onClick={toggleBookmark}
      loading={isLoading}
      showLabel={showLabel}
      checked={isBookmarked}
    />
  );
}
