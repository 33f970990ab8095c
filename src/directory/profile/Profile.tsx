/*
 * Puts together the details, the optional extras and the comments of one person. For the signed-in
 * user, the record from the session replaces the one passed in, so a change to the session's user
 * redraws the details without loading the page again.
 */
import { createElement } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import type { User } from '../../core/records/user';
import { useSessionUser } from '../../core/session/useSessionUser';
import { useTranslate } from '../../core/slots/i18nSlot';
import { InternalLink } from '../../toolkit/frame/InternalLink';
import { CommentStream } from './CommentStream';
import { ProfileDetails } from './ProfileDetails';
import './profile.css';

/** All that a profile shows of somebody. One's own follows the session, whoever changes it. */
export function Profile({ user: loaded }: { user: User }) {
  const self = useSessionUser();
  // Without a session user the right side is undefined, so a loaded person with an id counts as
  // somebody else.
  const isMyself = loaded.id === self?.id;
  // If ada is signed in and opens ada, the session's record is used; if she opens erik, the loaded
  // one is.
  const user = isMyself ? self : loaded;
  // Both flags are needed; either one alone leaves the chart out.
  const hasOrgChart = featureFlags.has('third_party_widgets') && featureFlags.has('orgchart_on_profile_page');
  return (
    <>
      <ProfileDetails user={user} isMyself={isMyself} />
      {/* The script of another maker draws it. */}
      {hasOrgChart && createElement('workday-org-chart', { user: user.externalID })}
      {isMyself && featureFlags.has('preview_achievements') && <AchievementsLink />}
      <CommentStream user={user} />
    </>
  );
}

function AchievementsLink() {
  const translate = useTranslate();
  return (
    <section className="achievement-section">
      <h2>{translate('achievements.profile.title')}</h2>
      <span className="achievement-link-image" aria-hidden="true">
        🏆
      </span>
      <InternalLink className="internal-link" href="/achievements">
        {translate('achievements.profile.link')}
      </InternalLink>
    </section>
  );
}
