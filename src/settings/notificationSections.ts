/*
 * Works out from plugins, feature flags, the edition and the session which notification sections
 * are offered, and by which ways each can reach the user.
 */
import { appEnvironment } from '../core/environment/appEnvironment';
import { featureFlags } from '../core/environment/featureFlags';
import type { NotificationChannels, NotificationSection } from '../core/records/user';
import { authMgr } from '../core/session/authMgr';

export interface Section {
  id: NotificationSection;
  /** The ways in which people can be notified. */
  toggles: (keyof NotificationChannels)[];
}

/** What the user can be notified of in this edition. */
export function getSections(): Section[] {
  const isReduced = Boolean(appEnvironment.getWhitelabelOption('quenlorAdjustments'));
  const hasNews = authMgr.hasPlugin('news');
  // Mail needs all three conditions, and below it is added to posts alone.
  const hasMail = !isReduced && !authMgr.isSimpleCodeUser() && authMgr.hasEmailAddress();
  // The Record type demands an entry for each section id, so a new one can't be forgotten here.
  // The order of the keys is the order of the resulting sections.
  const isOffered: Record<NotificationSection, boolean> = {
    posts: hasNews,
    comments: hasNews && !isReduced && !featureFlags.has('no_comment_notifications'),
    mentions: featureFlags.has('ostrelan_mentions_poc'),
    chat: authMgr.hasPlugin('chat') && !isReduced && !authMgr.isChatOptOut(),
  };
  return (Object.keys(isOffered) as NotificationSection[])
    .filter((id) => isOffered[id])
    .map((id) => ({ id, toggles: id === 'posts' && hasMail ? ['push', 'email'] : ['push'] }));
}
