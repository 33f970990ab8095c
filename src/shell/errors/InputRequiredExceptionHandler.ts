import { HypermediaLink } from '../../core/links/HypermediaLink';
import { linkStore } from '../../core/links/LinkStore';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import {
  enforceCompleteProfile,
  isLoginPageOpen,
  isSignInPageOpen,
  showLoginInPublicArea,
  showProfileDialog,
  switchLoginView,
} from './completeProfile';
import {
  continueWith,
  type ErrorHandler,
  getApiCall,
  getPathOf,
  goToClient,
  isAppInitialized,
  skipHandling,
} from './errorUtil';

/** The user must complete the profile: whichever sign-in page fits the moment asks for it. */
export const InputRequiredExceptionHandler: ErrorHandler = {
  type: 'InputRequiredException',
  identifier: 403010,

  handleError(error, context) {
    const failOn = () => skipHandling(error, context);
    linkStore.addLinksFromEntity(error);
    const update = error.links?.update;
    if (!update) return failOn();
    const link = new HypermediaLink('update', update, error, error.ref);

    const apiCall = getApiCall(context);
    const isDiscover = apiCall === 'GET /auth/discover';
    const completesProfile = apiCall === `${update.method ?? 'POST'} ${getPathOf(update.href)}`;
    if (completesProfile || apiCall === 'POST /tracking/event') return failOn();
    if (authMgr.isPrivilegedArea()) return goToClient(error);
    if (isDiscover && vel._completeProfileLink) return failOn();

    const isSignedIn = document.documentElement.classList.contains('loggedin');
    error.isAsked = isSignedIn;
    // As long as the link is kept, a page that asks for the profile is open or on its way.
    if (isSignedIn && !vel._completeProfileLink && !isLoginPageOpen() && !isSignInPageOpen()) {
      enforceCompleteProfile(link);
      void showProfileDialog();
      if (isDiscover) return failOn();
    }
    if (isSignInPageOpen() && authMgr.hasOnboardingConfig()) return failOn();
    if (apiCall === 'POST /api/sessions' && !authMgr.isAccessPage()) authMgr.applyTemporarySessionInfo(error);
    if (apiCall === 'GET /api/menu') return failOn();
    if (isLoginPageOpen()) {
      enforceCompleteProfile(link);
      void switchLoginView(link);
      return failOn();
    }
    if (isDiscover && !isAppInitialized()) {
      enforceCompleteProfile(link);
      return continueWith(error, context);
    }
    if (authMgr.isClient() && vel.isPublic && isDiscover && !authMgr.hasOnboardingConfig()) {
      enforceCompleteProfile(link);
      void showLoginInPublicArea(link);
    }
    return failOn();
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.errors.InputRequiredExceptionHandler': ErrorHandler;
  }
}
zarn.setModule('corvane.errors.InputRequiredExceptionHandler', InputRequiredExceptionHandler);
