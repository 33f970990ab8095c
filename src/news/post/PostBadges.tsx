/*
 * Renders a badge for highlighted posts and one for posts that can be acknowledged; a post may
 * show both, and post.hasBadges decides whether there is a container at all.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import type { PostModel } from './PostModel';
import './postBadges.css';

/** Says what is special about a post: it matters to everybody, or it wants a confirmation. */
export function PostBadges({ post }: { post: PostModel }) {
  // Stands before the early return because React needs the same hooks to run in every render.
  const translate = useTranslate();
  if (!post.hasBadges) return null;
  const { isHighlighted, canAcknowledge, isAcknowledged } = post;
  // Used only inside the canAcknowledge badge, where class and text follow the same flag.
  const icon: IconName = isAcknowledged ? 'checkmark' : 'timeTracking';
  return (
    <div className="news-feed-post-badges">
      {isHighlighted && (
        <span className="news-feed-post-badge type-highlighted">{translate('post.highlighted.badge')}</span>
      )}
      {canAcknowledge && (
        <span className={`news-feed-post-badge type-acknowledged ${isAcknowledged ? 'is-done' : 'is-open'}`}>
          <Icon name={icon} />
          {translate(isAcknowledged ? 'post.acknowledge.badge.done' : 'post.acknowledge.badge')}
        </span>
      )}
    </div>
  );
}
