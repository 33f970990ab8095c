/*
 * Holds the signed-in person's own pages, most of them behind a feature flag, an option or the
 * phone check. visitorRules takes over the paths alone, without conditions, so a path added here
 * also leads visitors to the sign-in.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isLaunchpadEnabled, isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { openTutorial } from '../welcome/openTutorial';
import type { PathValues } from './pathPattern';
import type { Rule } from './rule';

/**
 * An open profile goes on to the next person. On phones, a full page stays as it is, below the other, and so does one's
 * own profile with unsaved changes.
 */
function findOpenProfile(url: string): PageObject | undefined {
  const open = navigationMgr.isPageShown('profile') || undefined;
  // A page without hasChanged counts as unchanged.
  const goesOn = !vel.mobile || (open?.isOverlay && !open.hasChanged?.());
  // The same address keeps the open page in every case. On a phone with /profile/5 open as a full
  // page, /profile/5 returns it, while /profile/6 returns undefined.
  return goesOn || open?.url === url ? open : undefined;
}

const asPage = ({ page }: PathValues) => ({ asPage: Boolean(page) });
const hasProfiles = () => !appEnvironment.getWhitelabelOption('disableProfile');

/** The pages that belong to the signed-in person. */
export const ownRules: Rule[] = [
  { path: '/welcome', act: (_, { data }) => openTutorial(data) },
  {
    path: '/profile/:userID/comments/:postID/likes',
    // Comes before the profile rule, which fits this path as well: on desktop,
    // /profile/5/comments/9/likes ends there and opens profile 5.
    when: () => hasProfiles() && vel.mobile,
    page: 'vel.ui.userList',
    data: ({ postID }) => ({ postID, type: 'commentLikes' }),
  },
  {
    path: '/profile/:userID?/:page(page)?',
    when: hasProfiles,
    page: 'ProfilePage',
    // A path without an id means one's own profile, so the id is filled in before addresses are
    // compared; the route data below uses the same fallback.
    kept: ({ userID = authMgr.getUserId() }) => findOpenProfile(`/profile/${userID}`),
    data: ({ userID, page }) => ({ userID: userID ?? authMgr.getUserId(), asPage: Boolean(page) }),
  },
  { path: '/editor', when: () => vel.mobile, page: 'corvane.ui.editor' },
  {
    path: '/notifications/:page(page)?',
    when: () => isNotificationCenterEnabled() && vel.mobile,
    page: 'NotificationsPage',
    data: asPage,
  },
  { path: '/launchpad/:page(page)?', when: isLaunchpadEnabled, page: 'LaunchpadPage', data: asPage },
  {
    path: '/bookmarks/:page(page)?',
    // The flag works in reverse: bookmarks are there until it is set.
    when: () => !featureFlags.has('no_bookmarking'),
    page: 'corvane.ui.bookmarks',
    data: asPage,
    address: '/bookmarks',
  },
  {
    path: '/achievements/:page(page)?',
    when: () => featureFlags.has('preview_achievements'),
    page: 'corvane.ui.achievements',
    data: asPage,
    address: '/achievements',
  },
];
