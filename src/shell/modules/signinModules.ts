import type { ModuleLoaders } from '../../core/registry/zarn';

export const signinModules: ModuleLoaders = {
  AccountSettingsPage: () =>
    import('../../signin/settings/AccountSettingsPage').then((module) => module.AccountSettingsPage),
  LanguageSettingsPage: () =>
    import('../../signin/settings/LanguageSettingsPage').then((module) => module.LanguageSettingsPage),
  'vel.ui.channelManager': () =>
    import('../../signin/settings/channels/ChannelManager').then((module) => module.channelManager),
  'vel.ui.settings.feedback': () =>
    import('../../signin/settings/FeedbackPage').then((module) => module.feedbackPage),
  'vel.ui.settings.notifications': () =>
    import('../../signin/settings/NotificationSettingsPage').then((module) => module.notificationSettings),
  'vel.ui.settings.password': () =>
    import('../../signin/settings/PasswordSettingsPage').then((module) => module.passwordSettings),
  AccessSigninPage: () =>
    import('../../signin/access/AccessSigninPage').then((module) => module.accessSigninPage),
  ErrorPage: () => import('../../signin/pages/ErrorPage').then((module) => module.ErrorPage),
  SettingsPage: () => import('../../signin/settings/SettingsPage').then((module) => module.SettingsPage),
  'corvane.ui.download': () =>
    import('../../signin/pages/DownloadPage').then((module) => module.downloadPage),
  'corvane.ui.lock': () => import('../../signin/pages/LockPage').then((module) => module.lockPage),
  'corvane.ui.signin': () =>
    import('../../signin/onboarding/OnboardingSigninPage').then((module) => module.default),
  'vel.ui.legal': () => import('../../signin/pages/LegalPage').then((module) => module.legalPage),
  'vel.ui.login': () => import('../../signin/login/login').then((module) => module.login),
  'vel.ui.recommend': () => import('../../signin/pages/RecommendPage').then((module) => module.recommendPage),
  'vel.ui.widget.SSOForm': () => import('../../signin/sso/SSOForm').then((module) => module.SSOForm),
};
