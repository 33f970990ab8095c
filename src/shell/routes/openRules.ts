/*
 * Covers downloads, legal texts, feedback and the about pages, placed ahead of the sign-in gates
 * so that those can't replace them. A rule whose condition fails lets the path go on to later
 * rules, here or further down the table.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { type Rule, routedPage } from './rule';

/** Paths that open in every state of the session, also while nothing else does. */
export const openRules: Rule[] = [
  {
    path: '/(download|install|get)/redeem',
    // Must stay before the download rule, whose optional platform would also accept "redeem".
    when: () => !vel.native && !appEnvironment.isAndroid && authMgr.hasABMDistributionEnabled(),
    act: () => window.location.assign(authMgr.getABMRedemptionLink()),
  },
  {
    path: '/(download|install|get)/:platform?',
    when: () => !vel.native,
    page: 'corvane.ui.download',
    data: ({ platform = '' }) => ({
      platform: !vel.mobile && /^(ios|android)$/i.test(platform) ? platform : '',
    }),
    address: '/download/:platform?',
  },
  { path: '/legal/:documentSlug?', page: 'vel.ui.legal' },
  {
    path: '/(about)?/recommend',
    when: () => Boolean(authMgr.getUser()) && !appEnvironment.getWhitelabelOption('disableRecommend'),
    page: 'vel.ui.recommend',
    address: '/about/recommend',
  },
  { path: '/about/feedback', page: 'vel.ui.settings.feedback' },
  { path: '/settings/feedback', when: () => Boolean(vel.isPublic), page: 'vel.ui.settings.feedback' },
  {
    path: '/about/(app|dependencies)',
    // When this is refused, /about/app still fits the plain /about rule below and opens the
    // settings page.
    when: (_, { data }) => !data?.preventRoutedPageNavigation,
    ...routedPage,
    data: (_, { askedPath, data }) => ({
      url: askedPath,
      forceOverlay: Boolean(data?.forceOverlay || vel.mobile) || undefined,
    }),
  },
  { path: '/about', page: 'SettingsPage' },
];
