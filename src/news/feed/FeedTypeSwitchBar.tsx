/*
 * Draws one button for each of the two types and marks the one equal to currentType. It keeps no
 * state: a click only passes the type to onSwitch, and the mark moves when the owner hands in a
 * new currentType.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import type { FeedChoice } from './createFeedSwitch';
import './feedTypeSwitchBar.css';

/** The choice of the feed's type in the newer desktop header. */
export function FeedTypeSwitchBar({ currentType, onSwitch }: FeedChoice) {
  const translate = useTranslate();
  return (
    <div className={`header-feed-type-switch feed-type-${currentType}`}>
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
    </div>
  );
}
