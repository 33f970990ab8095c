/*
 * Pairs names with functions that import a navigation module and hand over one of its exports.
 * Reading the table fetches nothing: an import starts when its function is called, and the promise
 * it returns rejects if the file cannot be loaded. The index passes the table to zarn.provide
 * together with those of the other folders. The paths are written out as literals, so that a
 * bundler can find them and split the code there.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

export const navigationModules: ModuleLoaders = {
  AdminPageHeader: () =>
    import('../../navigation/admin/AdminPageHeader').then((module) => module.AdminPageHeader),
  AdminToolbar: () => import('../../navigation/admin/AdminToolbar').then((module) => module.AdminToolbar),
  // The key is the name callers use and need not match the export: here it stands for a default
  // export.
  ClientSidebar: () => import('../../navigation/sidebar/ClientSidebar').then((module) => module.default),
  LaunchpadPage: () =>
    import('../../navigation/launchpad/LaunchpadPage').then((module) => module.LaunchpadPage),
  MegaMenu: () => import('../../navigation/megaMenu/MegaMenu').then((module) => module.MegaMenu),
  NotificationsPage: () =>
    import('../../navigation/notifications/NotificationsPage').then((module) => module.notificationsPage),
  addQuickNavigation: () =>
    import('../../navigation/quickNav/addQuickNavigation').then((module) => module.addQuickNavigation),
  initAppHeader: () => import('../../navigation/header/initAppHeader').then((module) => module.initAppHeader),
  // This entry and the next import the same file, which is evaluated once, and pick different
  // functions from it.
  initializeNavigation: () =>
    import('../../navigation/sidebar/initializeNavigation').then((module) => module.initializeNavigation),
  initializeSidebarNavigation: () =>
    import('../../navigation/sidebar/initializeNavigation').then(
      (module) => module.initializeSidebarNavigation,
    ),
  initializeNotifications: () =>
    import('../../navigation/notifications/initializeNotifications').then(
      (module) => module.initializeNotifications,
    ),
  'corvane.ui.nav.toolbar': () => import('../../navigation/toolbar/toolbar').then((module) => module.default),
  'vel.notificationsMgr': () =>
    import('../../navigation/notifications/NotificationsManager').then(
      (module) => module.notificationsManager,
    ),
  'vel.ui.nav.menu': () => import('../../navigation/header/Menu').then((module) => module.default),
  'vel.ui.nav.sidebar': () =>
    import('../../navigation/sidebar/adminSidebar').then((module) => module.default),
  'vel.ui.nav.util': () => import('../../navigation/menu/navUtil').then((module) => module.navUtil),
};
