import { appEnvironment } from '../environment/appEnvironment';
import type { OnboardingConfig, OnboardingView } from '../records/onboarding';
import { changeSession, getSessionInfo } from './sessionRecord';

/** Whether the server describes the branch's sign-in pages. */
export function hasOnboardingConfig(): boolean {
  return Boolean(getOnboardingConfig() ?? getSessionInfo().hasOnboarding);
}

/** Notes that it does before the description itself has been taken over. */
export function setHasOnboardingConfig(hasOnboarding = true): void {
  changeSession({ hasOnboarding });
}

/** The session's description; before a sign-in the one that the app was delivered with. */
export function getOnboardingConfig(): OnboardingConfig | undefined {
  return getSessionInfo().app?.onboarding ?? appEnvironment.onboarding;
}

/** The view with that id ("sso", "accesscode", "signin" …). */
export function getOnboardingView(id: string): OnboardingView | undefined {
  return getOnboardingConfig()?.views.find((view) => view.id === id);
}
