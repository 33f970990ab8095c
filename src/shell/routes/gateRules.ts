import { navigationMgr } from '../../core/navigation/navigationMgr';
import { rememberRequest } from '../../core/navigation/wantedAddress';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { matchPath } from './pathPattern';
import type { RouteRequest, Rule } from './rule';

const mustChangePassword = () => Boolean(storageMgr.getItem('enforce-change-password'));
const mustCompleteProfile = () => Boolean(storageMgr.getItem('enforce-complete-profile'));

function mustSignIn({ path }: RouteRequest): boolean {
  const seesNothing = !vel.isPublic || (vel.mobile && Boolean(matchPath('/login', path)));
  return (!authMgr.getUser() && seesNothing) || mustChangePassword() || mustCompleteProfile();
}

/** Leaves word for the sign-in page: what to show first, and where to go afterwards. */
function prepareSignIn({ path, askedPath }: RouteRequest): void {
  if (!matchPath('/login', path)) rememberRequest(askedPath);
  if (mustChangePassword()) storageMgr.setItem('login_view', 'change_password');
  if (mustCompleteProfile()) storageMgr.setItem('login_view', 'complete_profile');
}

/** A gate that stands already goes on, with what was typed. */
const openGate = (id: string) => () => navigationMgr.isPageShown(id);

/** The web access area has one page. */
export const accessRule: Rule = {
  path: '/',
  when: authMgr.isAccessPage,
  page: 'AccessSigninPage',
  kept: openGate('signin'),
  address: '/access',
};

/** Stands before everything else while the phone lacks the passcode that the branch wants. */
export const lockRule: Rule = {
  path: '/',
  when: (_, { path }) =>
    Boolean(vel.native && authMgr.getUser()) && Boolean(vel._appLocked || matchPath('/lock', path)),
  page: 'corvane.ui.lock',
  kept: openGate('lock'),
  address: '/lock',
};

/** What stands in place of every page while the client is halted or waits for a sign-in. */
export const gateRules: Rule[] = [
  {
    path: '/',
    when: () => Object.keys(vel._haltLoadErrorOrUpdate ?? {}).length > 0,
    async act(_, __, load) {
      const errorPage = await zarn.load('ErrorPage');
      await errorPage.show(vel._haltLoadErrorOrUpdate);
      load();
    },
  },
  {
    path: '/',
    when: (_, request) => mustSignIn(request) && authMgr.hasOnboardingConfig(),
    before: prepareSignIn,
    page: 'corvane.ui.signin',
    kept: openGate('signin'),
    address: '/',
  },
  {
    path: '/',
    when: (_, request) => mustSignIn(request),
    before: prepareSignIn,
    page: 'vel.ui.login',
    kept: openGate('login'),
    address: '/',
  },
];
