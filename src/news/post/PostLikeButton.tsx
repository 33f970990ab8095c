import { linkStore } from '../../core/links/LinkStore';
import type { Likes } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { AppStore } from '../../core/store/AppStore';
import { postUpdateLike } from '../../core/store/postSlice';
import { useAction } from '../../toolkit/ui/useAction';
import type { PostModel } from './PostModel';
import { postsApi } from './postsApi';
import { SocialActionButton } from './SocialActionButton';

interface PostActionProps {
  post: PostModel;
  showLabel?: boolean;
}

/** Likes a post, or takes the like back. The post changes when the server has agreed. */
export function PostLikeButton({ post, showLabel }: PostActionProps) {
  const translate = useTranslate();
  const { id, likedByMe } = post;
  const [isLoading, toggleLike] = useAction(async () => {
    const link = linkStore.getAction(post, likedByMe ? 'unlike' : 'like');
    const likes = await (link?.performPromise<Partial<Likes>>() ?? postsApi.setPostLiked(id, !likedByMe));
    AppStore.dispatch(postUpdateLike(id, { isLiked: likes?.isLiked === true, total: likes?.total ?? 0 }));
  });
  return (
    <SocialActionButton
      className="action-like"
      icon={likedByMe ? 'happinessFilled' : 'happiness'}
      label={translate('post.like.action')}
      onClick={toggleLike}
      loading={isLoading}
      showLabel={showLabel}
      checked={likedByMe}
    />
  );
}
