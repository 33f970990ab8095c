import styled from 'styled-components';
import type { FeedType } from '../../core/records/menu';
import { useTranslate } from '../../core/slots/i18nSlot';

const Bar = styled.div`
  display: flex;
  align-self: stretch;

  button {
    max-width: 130px;
    height: 50px;
    overflow: hidden;
    padding: 0 var(--space-3);
    border-bottom: 6px solid transparent;
    opacity: 0.5;
    text-overflow: ellipsis;
    white-space: nowrap;
  }

  button.active {
    border-bottom-color: currentcolor;
    opacity: 1;
  }
`;

interface FeedTypeSwitchBarProps {
  currentType: FeedType;
  onSwitch: (type: FeedType) => void;
}

/** Lets the reader choose between channels and latest posts, in the newer desktop header. */
export function FeedTypeSwitchBar({ currentType, onSwitch }: FeedTypeSwitchBarProps) {
  const translate = useTranslate();
  return (
    <Bar className={`header-feed-type-switch feed-type-${currentType}`}>
      {(['dashboard', 'posts'] as const).map((type) => (
        <button
          key={type}
          type="button"
          role="switch"
          aria-checked={type === currentType}
          className={`header-feed-type-switch-${type}${type === currentType ? ' active' : ''}`}
          onClick={() => onSwitch(type)}
        >
          {translate(`feed.type.${type}`)}
        </button>
      ))}
    </Bar>
  );
}
