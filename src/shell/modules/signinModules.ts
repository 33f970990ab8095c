import type { ModuleLoaders } from '../../core/registry/zarn';

export const signinModules: ModuleLoaders = {
  ErrorPage: () => import('../../signin/ErrorPage').then((module) => module.ErrorPage),
  SettingsPage: () => import('../../signin/settings/SettingsPage').then((module) => module.SettingsPage),
  'corvane.ui.signin': () =>
    import('../../signin/onboarding/OnboardingSigninPage').then((module) => module.default),
  'vel.ui.login': () => import('../../signin/login/login').then((module) => module.login),
  'vel.ui.widget.SSOForm': () => import('../../signin/sso/SSOForm').then((module) => module.SSOForm),
};
