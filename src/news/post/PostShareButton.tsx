/*
 * Draws the share button of a post, which hands the post to sharePost through useAction when
 * clicked.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { useAction } from '../../toolkit/ui/useAction';
import type { PostModel } from './PostModel';
import { SocialActionButton } from './SocialActionButton';
import { sharePost } from './sharePost';

interface PostShareButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

/** Sends a post to somebody else. */
export function PostShareButton({ post, showLabel }: PostShareButtonProps) {
  const translate = useTranslate();
  // The loading flag is left out, so this button shows no sign of an action that is still running.
  const [, share] = useAction(() => sharePost(post));
  return (
    <SocialActionButton
      className="action-share"
      icon="shareAndroid"
      label={translate('post.share.action')}
      onClick={share}
      showLabel={showLabel}
    />
  );
}
