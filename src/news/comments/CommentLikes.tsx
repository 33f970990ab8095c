import type { MouseEvent } from 'react';
import { api } from '../../core/api/api';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { Icon } from '../../toolkit/icons/Icon';
import { defaultOnError } from '../../toolkit/ui/failures';
import { useAction } from '../../toolkit/ui/useAction';
import type { CommentProps } from './CommentProps';
import { SmallLoader } from './SmallLoader';

/** Likes a comment or takes the like back, and says how many others like it. */
export function CommentLikes({ comment, thread }: CommentProps) {
  const translate = useTranslate();
  const { id, likes } = comment;
  const isLiked = likes?.isLiked === true;
  const [isRunning, toggle] = useAction(async () => {
    const answer = await (isLiked ? api.unlikeComment : api.likeComment)(id);
    thread.replace({ ...(thread.get(id) ?? comment), likes: answer });
  });
  if (!likes) return null;
  const address = `${thread.options.pageLink ?? ''}/comments/${encodeURIComponent(id)}/likes`;
  const showLikes = (event: MouseEvent) => {
    if (opensElsewhere(event)) return;
    event.preventDefault();
    if (vel.mobile) {
      postReferrerStore.setPostReferrer(PostReferrer.COMMENTS);
      navigationMgr.goTo(address);
    } else {
      zarn
        .load('vel.ui.userList')
        .then((list) => list.show({ postID: id, type: 'commentLikes' }))
        .catch(defaultOnError);
    }
  };
  return (
    <span className="comment-liking">
      <button
        type="button"
        className={isLiked ? 'action-unlike' : 'action-like'}
        aria-pressed={isLiked}
        onClick={toggle}
      >
        {translate('rendering.comments.actions.liking.like')}
        {isRunning && <SmallLoader />}
      </button>
      {likes.total > 0 && (
        <a className="comment-like-count internal-link" href={address} onClick={showLikes}>
          <Icon
            name={isLiked ? 'happinessFilled' : 'happiness'}
            label={translate('userList.commentLikes.dialog.title')}
          />{' '}
          <span className="count">{likes.total}</span>
        </a>
      )}
    </span>
  );
}
