/*
 * Maps names to loaders for the sign-in pages and the pages around them, so that their code is
 * fetched when a loader is called.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

/**
 * 'vel.ui.login' and 'corvane.ui.signin' are different modules: the first resolves to the export
 * login, the second to the default export of OnboardingSigninPage.
 */
export const signinModules: ModuleLoaders = {
  // The key starts with a capital, the export does not.
  AccessSigninPage: () =>
    import('../../signin/access/AccessSigninPage').then((module) => module.accessSigninPage),
  ErrorPage: () => import('../../signin/pages/ErrorPage').then((module) => module.ErrorPage),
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
