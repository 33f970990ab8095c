/*
 * Leads settings addresses to their pages. The last rule fits whatever begins with /settings, so
 * the specific ones must precede it, and one whose condition fails, such as channels on desktop,
 * ends on the general settings page.
 */
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { urlSearchString2Object } from '../../core/util/common';
import { loadPageModule } from './loadPageModule';
import type { Rule } from './rule';
import { showHomeFirst } from './showHome';

function groupFilter(data?: NavigationData | null): Record<string, string> {
  // An empty search in the link still counts as given; the window's query is used only when there
  // is none.
  return urlSearchString2Object(data?.search ?? window.location.search);
}

/** The settings of the signed-in person. */
export const settingsRules: Rule[] = [
  {
    path: '/settings/channels/:page(page)?',
    when: () => vel.mobile && featureFlags.has('preview_channel_subscriptions'),
    page: 'vel.ui.channelManager',
    data: ({ page }) => ({ asPage: Boolean(page) }),
  },
  {
    path: '/settings/groups/:page(page)?',
    when: () => vel.mobile && authMgr.hasGroups(),
    page: 'vel.ui.groupManager',
    data: ({ page }, { data }) => ({ asPage: Boolean(page), filter: groupFilter(data) }),
  },
  {
    path: '/settings/groups',
    // Phones with groups are served by the rule above, so this one handles the desktop.
    when: () => authMgr.hasGroups(),
    async act(_, { data }, load) {
      // Read before showHomeFirst, which may navigate and so change the query that the filter can
      // come from.
      const filter = groupFilter(data);
      const groups = await loadPageModule('vel.ui.groupManager');
      // The module may be a class, which is made and handed to the navigation as a page, or a
      // single object, which is shown over the current page below.
      if (typeof groups === 'function') return load(new groups(), data, '/settings/groups');
      await showHomeFirst();
      navigationMgr.stayHere();
      // A manager that already has its widget isn't shown a second time.
      if (!groups.widget) groups.show({ filter });
    },
  },
  { path: '/settings/password', when: () => !authMgr.isSSOUserOnly(), page: 'vel.ui.settings.password' },
  { path: '/settings/notifications', page: 'vel.ui.settings.notifications' },
  { path: '/settings/language', page: 'LanguageSettingsPage' },
  { path: '/settings/account', page: 'AccountSettingsPage' },
  { path: '/settings/feedback', page: 'vel.ui.settings.feedback' },
  {
    path: '/settings/:page(page)?',
    page: 'SettingsPage',
    data: ({ page }) => ({ asPage: Boolean(page) }),
    address: '/settings',
  },
];
