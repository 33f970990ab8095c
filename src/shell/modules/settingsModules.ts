/*
 * Gives the settings pages and the channel manager as loaders that import a file when called and
 * resolve to one named export.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

/**
 * A key and its export may be spelled differently: 'vel.ui.settings.password' resolves to
 * passwordSettings. Whoever renames the export changes the picking function here, while the key
 * stays as callers know it.
 */
export const settingsModules: ModuleLoaders = {
  AccountSettingsPage: () =>
    import('../../settings/AccountSettingsPage').then((module) => module.AccountSettingsPage),
  LanguageSettingsPage: () =>
    import('../../settings/LanguageSettingsPage').then((module) => module.LanguageSettingsPage),
  SettingsPage: () => import('../../settings/SettingsPage').then((module) => module.SettingsPage),
  'vel.ui.channelManager': () =>
    import('../../settings/channels/ChannelManager').then((module) => module.channelManager),
  'vel.ui.settings.feedback': () =>
    import('../../settings/FeedbackPage').then((module) => module.feedbackPage),
  'vel.ui.settings.notifications': () =>
    import('../../settings/NotificationSettingsPage').then((module) => module.notificationSettings),
  'vel.ui.settings.password': () =>
    import('../../settings/PasswordSettingsPage').then((module) => module.passwordSettings),
};
