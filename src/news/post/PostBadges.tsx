import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import type { PostModel } from './PostModel';

const Badges = styled.div`
  display: flex;
  flex-wrap: wrap;
  gap: var(--space-2);
  margin-bottom: 25px;

  .compact & {
    margin-bottom: 10px;
  }
`;

const Badge = styled.span`
  display: inline-flex;
  align-items: center;
  gap: var(--space-1);
  padding: 2px var(--space-2);
  border-radius: var(--radius-s);
  background: var(--danger);
  color: #ffffff;
  font-size: var(--text-xs);
  font-weight: 600;

  &.is-done {
    background: var(--success);
  }

  &.is-open {
    background: var(--warning);
  }
`;

/** Says what is special about a post: it matters to everybody, or it wants a confirmation. */
export function PostBadges({ post }: { post: PostModel }) {
  const translate = useTranslate();
  if (!post.hasBadges) return null;
  const { isHighlighted, canAcknowledge, isAcknowledged } = post;
  const icon: IconName = isAcknowledged ? 'checkmark' : 'timeTracking';
  return (
    <Badges className="news-feed-post-badges">
      {isHighlighted && (
        <Badge className="news-feed-post-badge type-highlighted">{translate('post.highlighted.badge')}</Badge>
      )}
      {canAcknowledge && (
        <Badge className={`news-feed-post-badge type-acknowledged ${isAcknowledged ? 'is-done' : 'is-open'}`}>
          <Icon name={icon} />
          {translate(isAcknowledged ? 'post.acknowledge.badge.done' : 'post.acknowledge.badge')}
        </Badge>
      )}
    </Badges>
  );
}
