/*
 * Shows the user's level and points and a bar that leads to the next level. The numbers come from
 * the loaded achievements, while the picture and name come from the session, so the two parts can
 * appear independently of each other.
 */
import type { Achievements } from '../../core/records/user';
import { useSessionUser } from '../../core/session/useSessionUser';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { InternalLink } from '../../toolkit/frame/InternalLink';
import { name } from '../../toolkit/names/names';
import { ProgressBar } from './ProgressBar';

/** The level that the user has reached, and how many points the next one takes. */
export function LevelProgress({ level, currentPoints, pointsToNextLevel }: Achievements['levelData']) {
  const translate = useTranslate();
  const points = translate('achievements.points');
  // This text stands above the bar and also labels it. The bar counts from zero points, not from
  // the start of the level: 300 points with 100 to go fill 300 of 400, which is 75 percent. If
  // both numbers are 0, ProgressBar leaves it empty instead of dividing by zero.
  const info = translate('achievements.next-level-info', pointsToNextLevel, points);
  return (
    <section className="level-progress">
      <UserLevelBox currentLevel={level} communicatorPoints={currentPoints} />
      <p className="info">{info}</p>
      <ProgressBar max={currentPoints + pointsToNextLevel} value={currentPoints} height={25} label={info} />
    </section>
  );
}

function UserLevelBox(props: { currentLevel: number; communicatorPoints: number }) {
  const translate = useTranslate();
  const user = useSessionUser();
  // Without a session user only this box is left out; the text and the bar stay. The hooks have to
  // stand before this return, so that their order is the same in every render.
  if (!user) return null;
  return (
    <div className="user-level-box">
      <InternalLink href={`/profile/${encodeURIComponent(user.id)}`} aria-label={translate('profile.title')}>
        <LegacyUserPicture user={user} size={80} />
      </InternalLink>
      <div>
        <h3>{name(user)}</h3>
        <p className="current-level">
          🏆 {props.currentLevel} <small>{translate('achievements.current-level')}</small>
        </p>
        <p className="communicator-points">
          🏅 {props.communicatorPoints}{' '}
          <small>
            {translate('achievements.points')} ({translate('achievements.points.abbrevation')})
          </small>
        </p>
      </div>
    </div>
  );
}
