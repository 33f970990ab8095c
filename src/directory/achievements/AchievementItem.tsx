/*
 * Draws one achievement as a list item with its icon, texts, progress bar and points. The test for
 * being unlocked is shared with the page, which sorts its list by it, so the marks here and the
 * order there agree.
 */
import { sanitizeURL } from '../../core/dom/sanitize';
import type { Achievement } from '../../core/records/user';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { ProgressBar } from './ProgressBar';

/**
 * Reaching the goal exactly is enough.
 */
export const isUnlocked = ({ current, goal }: Achievement) => current >= goal;

/** One goal, how far it is, and what it is worth. */
export function AchievementItem({ achievement }: { achievement: Achievement }) {
  const translate = useTranslate();
  // An icon with a length over 1 is taken for an image address and goes through sanitizeURL; a
  // shorter one is drawn as a character.
  const { id, goal, current, points, icon = '' } = achievement;
  // The title also names the progress bar for screen readers.
  const title = translate(`achievements.type.${id}.title`);
  return (
    <li className="achievement">
      <span className="achievement-icon" aria-hidden="true">
        {icon.length > 1 ? <img src={sanitizeURL(icon)} alt="" /> : <Icon char={icon} />}
        {isUnlocked(achievement) && <Icon name="checkmark" className="achievement-mark" />}
      </span>
      <div className="achievement-text">
        <h3 className="title">{title}</h3>
        <p className="description">{translate(`achievements.type.${id}.description`, goal)}</p>
        <ProgressBar max={goal} value={current} height={5} label={title} />
        {isUnlocked(achievement) && <p className="unlocked">{translate('achievements.unlocked-on')}</p>}
      </div>
      <span className="achievement-points">{points} 🏅</span>
    </li>
  );
}
