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

/** The session's description, if it has any views; before a sign-in the one that the app was delivered with. */
export function getOnboardingConfig(): OnboardingConfig | undefined {
  const config = getSessionInfo().app?.onboarding ?? appEnvironment.onboarding;
  return config?.views && config;
}

/** The view with that id ("sso", "accesscode", "signin" …). */
export function getOnboardingView(id: string): OnboardingView | undefined {
  return getOnboardingConfig()?.views.find((view) => view.id === id);
}
