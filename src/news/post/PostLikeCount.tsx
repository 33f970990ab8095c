/*
 * Shows the number of likes beside its label. With likes, the number is a link whose click or key
 * press goes to the likes page on mobile and opens a loaded user list elsewhere.
 */
import type { KeyboardEvent, MouseEvent } from 'react';
import { PostLink } from '../../content/posts/PostLink';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { useTranslate } from '../../core/slots/i18nSlot';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { PostModel } from './PostModel';

/** How many like a post; shows who they are. */
export function PostLikeCount({ post }: { post: PostModel }) {
  const translate = useTranslate();
  const { id, link, likeCount } = post;
  const text = translate(likeCount === 1 ? 'post.like.count-only.single' : 'post.like.count-only');
  // The no-break space keeps number and word on one line.
  const count = `${likeCount}\u00a0${text}`;
  // Nobody can be listed yet, so the count is plain text and not a link.
  if (likeCount === 0) {
    return (
      <span className="likes" title={text}>
        {count}
      </span>
    );
  }
  const showLikes = (event: MouseEvent | KeyboardEvent) => {
    // Events that don't trigger, such as other keys, keep their usual effect.
    if (!a11yUtil.isTriggerEvent(event)) return;
    event.preventDefault();
    event.stopPropagation();
    if (appEnvironment.isMobile) navigationMgr.goTo(`${link}/likes`, { preventRoutedPageNavigation: true });
    else {
      const show = zarn.load('vel.ui.userList').then((list) => list.show({ postID: id, type: 'likes' }));
      show.catch(defaultOnError);
    }
  };
  return (
    <PostLink post={post} queryString="/likes" classes="likes" onAction={showLikes}>
      {count}
    </PostLink>
  );
}
