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
    const skip = () => skipHandling(error, context);
    linkStore.addLinksFromEntity(error);
    const update = error.links?.update;
    if (!update) return skip();
    const link = new HypermediaLink('update', update, error, error.ref);

    const apiCall = getApiCall(context);
    const isDiscover = apiCall === 'GET /auth/discover';
    const completesProfile = apiCall === `${update.method ?? 'POST'} ${getPathOf(update.href)}`;
    // The form that completes the profile shows its failure itself, and reports of use concern nobody.
    if (completesProfile || apiCall === 'POST /tracking/event') return skip();
    if (authMgr.isPrivilegedArea()) return goToClient(error);
    if (isDiscover && vel._completeProfileLink) return skip();

    const isSignedIn = document.documentElement.classList.contains('loggedin');
    error.isAsked = isSignedIn;
    // As long as the link is kept, a page that asks for the profile is open or on its way.
    if (isSignedIn && !vel._completeProfileLink && !isLoginPageOpen() && !isSignInPageOpen()) {
      enforceCompleteProfile(link);
      void showProfileDialog();
      if (isDiscover) return skip();
    }
    // The sign-in page makes a form of the failure itself.
    if (isSignInPageOpen() && authMgr.hasOnboardingConfig()) return skip();
    // Whoever has just signed in completes the profile with the new session.
    if (apiCall === 'POST /api/sessions' && !authMgr.isAccessPage()) authMgr.applyTemporarySessionInfo(error);
    if (apiCall === 'GET /api/menu') return skip();
    if (isLoginPageOpen()) {
      enforceCompleteProfile(link);
      void switchLoginView(link);
      return skip();
    }
    // The start goes on, and leads to the page that asks.
    if (isDiscover && !isAppInitialized()) {
      enforceCompleteProfile(link);
      return continueWith(error, context);
    }
    if (authMgr.isClient() && vel.isPublic && isDiscover && !authMgr.hasOnboardingConfig()) {
      enforceCompleteProfile(link);
      void showLoginInPublicArea(link);
    }
    return skip();
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.errors.InputRequiredExceptionHandler': ErrorHandler;
  }
}
zarn.setModule('corvane.errors.InputRequiredExceptionHandler', InputRequiredExceptionHandler);
