/*
 * Draws one colleague as a link to the profile, with a skeleton while the user is loading and a
 * notice when there is none. Public pages ask for no user and keep a skeleton without a loader. In
 * the editor the card has neither a link nor a button to reload.
 */
import { useEffect } from 'react';
import { decodeHTML } from '../../../core/dom/htmlText';
import type { User } from '../../../core/records/user';
import { vel } from '../../../core/root/vel';
import { getSortedBranchProfileFields } from '../../../core/session/profileFields';
import { i18n } from '../../../core/texts/i18n';
import { PerformanceTracker } from '../../../core/tracking/PerformanceTracker';
import { UserPicture } from '../../../toolkit/avatars/UserPicture';
import { UserPictureFromUser } from '../../../toolkit/avatars/UserPictureFromUser';
import { useUser } from '../../../toolkit/avatars/useUser';
import { IconButton } from '../../../toolkit/icons/IconButton';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { Loader } from '../../../toolkit/loader/Loader';
import { describeWork } from '../../../toolkit/names/describeWork';
import { name } from '../../../toolkit/names/names';
import './userProfileCard.css';

interface UserProfileCardProps {
  userId?: string;
  isEditor?: boolean;
}

const PICTURE_SIZE = 48;

/** What stands on the profile, as attributes for the branch's own styles. */
function getFieldData({ profile = {} }: User): Record<string, string> {
  // Leaves visible text fields that have a value, without the first and last name.
  const fields = getSortedBranchProfileFields().filter(
    ({ slug, type, visible }) =>
      visible && type === 'string' && !['firstName', 'lastName'].includes(slug) && profile[slug],
  );
  // A run of line breaks becomes one blank, so "Hall", two line breaks and "3" give "Hall 3".
  const toAttribute = (slug: string) => decodeHTML(String(profile[slug])).replace(/[\r\n]+/g, ' ');
  // A slug like "jobTitle" becomes data-field-jobtitle. Slugs that differ only in their capitals
  // share one attribute, and the last of them wins.
  return Object.fromEntries(
    fields.map(({ slug }) => [`data-field-${slug.toLowerCase()}`, toAttribute(slug)]),
  );
}

/** Picture, name and place in the company of one colleague, leading to the profile. */
export function UserProfileCard({ userId, isEditor }: UserProfileCardProps) {
  const { isPublic } = vel;
  // For the editor, the user was asked for before the card was drawn.
  const {
    data: user,
    isFetching,
    refetch,
  } = useUser(isPublic ? undefined : userId, { retryOnMount: !isEditor });
  const mark = PerformanceTracker.start('render_user_profile_widget');
  // Without a list of dependencies this runs after every render that reaches the page, and so
  // finishes the mark which that same render started. As long as there is no user, the mark stays
  // open.
  useEffect(() => {
    if (user) PerformanceTracker.finishPaint(mark, { userId });
  });
  // A user who is already known stays on the page while being fetched again. After a press on
  // reload there is still no user, so the skeleton takes the place of the notice until the answer
  // comes.
  if (isPublic || (isFetching && !user)) return <UserProfileSkeleton isLoading={!isPublic} />;
  if (!user) return <UserNotFound reload={isEditor ? undefined : refetch} />;
  const summary = describeWork(user, ' - ');
  return (
    <a className="user-profile-card" href={isEditor ? undefined : `/profile/${userId}`}>
      <UserPictureFromUser user={user} size={PICTURE_SIZE} />
      <span className="texts">
        <strong data-testid="user-profile-name">{name(user)}</strong>
        <span className="user-profile-summary" {...getFieldData(user)}>
          <span className="user-profile-summary-defaults">{summary}</span>
        </span>
      </span>
    </a>
  );
}

function UserProfileSkeleton({ isLoading }: { isLoading: boolean }) {
  return (
    <div className="user-profile-card skeleton">
      <span className="picture">{isLoading && <Loader />}</span>
      <span className="texts">
        <span className="bar" />
        <span className="bar" />
      </span>
    </div>
  );
}

function UserNotFound({ reload }: { reload?: () => void }) {
  return (
    <div className="user-profile-card not-found">
      <UserPicture fallbackName="!" size={PICTURE_SIZE} />
      <span className="texts">{i18n.get('error.NotFoundException')}</span>
      {reload && (
        <IconButton
          char={IconGlyph.reload}
          label={i18n.get('widgets.user-profile.reload')}
          onClick={() => reload()}
        />
      )}
    </div>
  );
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    UserProfileCard: typeof UserProfileCard;
  }
}
