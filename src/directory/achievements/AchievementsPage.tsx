/*
 * Loads the user's achievements and shows the level above a list of goals, with a loader before
 * and an error with a reload button after a failure. The view holds the answer and the running
 * call, and the list below it only sorts and filters what it is given. The page object wraps the
 * view and is entered in the registry when this module is imported.
 */
import { useCallback, useEffect, useId, useRef, useState } from 'react';
import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Achievement, Achievements } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { AchievementItem, isUnlocked } from './AchievementItem';
import { LevelProgress } from './LevelProgress';
import './achievements.css';

/** What the user has reached by taking part, and what comes next. */
function AchievementsView() {
  const [reached, setReached] = useState<Partial<Achievements>>();
  const [hasFailed, setFailed] = useState(false);
  // Kept in a ref so that the cleanup reaches the latest call, also one started by a reload,
  // without another render.
  const call = useRef<PendingCall<Achievements>>(undefined);
  const load = useCallback(() => {
    // Taking the failure back first brings the loader up again while a reload runs.
    setFailed(false);
    call.current = api.getAchievements();
    // An aborted call isn't shown as a failure, since leaving the page is what aborts it.
    call.current.done(setReached).fail((error?: ApiError) => setFailed(!isAborted(error)));
  }, []);
  useEffect(() => {
    load();
    return () => abortCall(call.current);
  }, [load]);

  // The failure is looked at first, because after a failed load there is no data either and the
  // loader would stay forever.
  if (hasFailed) return <ErrorBlankSlate onReloadClick={load} />;
  if (!reached) return <Loader />;
  return (
    <>
      {reached.levelData && <LevelProgress {...reached.levelData} />}
      {reached.achievements && <AchievementList achievements={reached.achievements} />}
    </>
  );
}

/** Steps of one kind stand together, the easiest first. */
const inOrder = (first: Achievement, second: Achievement) =>
  first.id.localeCompare(second.id) || first.goal - second.goal;

/** The goals that are still to reach and, if they are wanted, those that have been before them. */
function AchievementList({ achievements }: { achievements: Achievement[] }) {
  const translate = useTranslate();
  const [showsUnlocked, setShowsUnlocked] = useState(false);
  const toggleID = useId();
  // Their texts are found by their ids.
  const sorted = achievements.filter(({ id }) => id).toSorted(inOrder);
  // Filtering keeps the order, so the unlocked goals come first and the open ones follow. With
  // goals of 10, 50 and 100 and 50 reached, the list shows only 100, and with the switch on 10,
  // 50, 100.
  const unlocked = showsUnlocked ? sorted.filter(isUnlocked) : [];
  return (
    <section className="achievements-section">
      <div className="switchContainer">
        <label htmlFor={toggleID}>{translate('achievements.show-unlocked')}</label>
        <Toggle id={toggleID} status={showsUnlocked} touchActiveState onToggle={setShowsUnlocked} />
      </div>
      <ul className="achievement-list">
        {[...unlocked, ...sorted.filter((achievement) => !isUnlocked(achievement))].map((achievement) => (
          <AchievementItem key={`${achievement.id} ${achievement.goal}`} achievement={achievement} />
        ))}
      </ul>
    </section>
  );
}

class AchievementsPage extends ComponentPage {
  protected override readonly titleKey = 'achievements.title';

  /**
   * Never an overlay on desktops. On mobile it is one unless asPage is set, and even then if it is
   * forced or a search overlay is open.
   */
  protected override getIsOverlay({ asPage, forceOverlay }: PageData): boolean {
    return vel.mobile && Boolean(!asPage || forceOverlay || navigationMgr.hasSearchOverlay());
  }

  override render() {
    return <AchievementsView />;
  }
}

export const achievementsPage = new AchievementsPage('achievements');

/**
 * Gives the registry key its type; the key has to be the same as in the setModule call below.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.achievements': AchievementsPage;
  }
}
zarn.setModule('corvane.ui.achievements', achievementsPage);
