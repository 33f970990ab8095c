/*
 * Renders the like button and, above zero likes, a count that leads to the people behind them. A
 * press calls the API and passes the returned likes to the host; nothing is shown in advance of
 * the answer. The count is a real link whose plain clicks are taken over to open the list inside
 * the application.
 */
import type { MouseEvent } from 'react';
import { api } from '../../core/api/api';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Likes } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { Icon } from '../../toolkit/icons/Icon';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { openHere } from '../../toolkit/pages/openHere';
import { useAction } from '../../toolkit/ui/useAction';
import type { CommentProps } from './CommentHost';
import { readAgain } from './readAgain';
import { SmallLoader } from './SmallLoader';

/** Likes a comment or takes the like back, and says how many others like it. */
export function CommentLikes({ comment, host }: CommentProps) {
  const translate = useTranslate();
  const { id, isLiked, likeCount } = comment;
  const [isRunning, toggle] = useAction(async () => {
    const show = (likes?: Likes) => {
      // It may have been changed or deleted meanwhile.
      const current = host.get(id);
      // Spreads the host's present comment, not the one from the time of the press, so that only
      // the likes change and an edit made while the request ran is kept.
      if (current) host.replace({ ...current, likes });
    };
    // The state at the time of the press picks the call. If the answer is lost, the stored comment
    // is read in the background and its likes are shown if it is found. The error is thrown on in
    // either case, so useAction still learns of the failure.
    try {
      show(await waitForAnswer((isLiked ? api.unlikeComment : api.likeComment)(id)));
    } catch (error) {
      // It may be stored all the same. If nobody can tell, the button stays as it was.
      if (isAnswerLost(error)) void readAgain(id).then((stored) => stored && show(stored.likes));
      throw error;
    }
  });
  const address = host.getLikesLink(comment);
  const showLikes = (event: MouseEvent) => {
    // Clicks meant for another tab or window keep the link's normal behaviour, which is why the
    // address must be a working href.
    if (opensElsewhere(event)) return;
    event.preventDefault();
    event.stopPropagation();
    // Set before either way of opening, so that the referrer is already in place when the list of
    // people appears.
    postReferrerStore.setPostReferrer(PostReferrer.COMMENTS);
    if (vel.mobile) navigationMgr.goTo(address, { preventRoutedPageNavigation: true });
    else openHere(zarn.load('vel.ui.userList'), (list) => list.show({ postID: id, type: 'commentLikes' }));
  };
  return (
    <span className="comment-liking">
      <button
        type="button"
        className={isLiked ? 'action-unlike' : 'action-like'}
        aria-pressed={isLiked}
        aria-disabled={isRunning}
        onClick={toggle}
      >
        {translate('rendering.comments.actions.liking.like')}
        {isRunning && <SmallLoader />}
      </button>
      {likeCount > 0 && (
        <a className="comment-like-count internal-link" href={address} onClick={showLikes}>
          <Icon
            name={isLiked ? 'happinessFilled' : 'happiness'}
            label={translate('userList.commentLikes.dialog.title')}
          />{' '}
          <span className="count">{likeCount}</span>
        </a>
      )}
    </span>
  );
}
