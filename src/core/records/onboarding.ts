import type { LinkedEntity } from './link';
import type { LocalizedMap } from './localized';

/** One way into the client that the server offers. */
export interface OnboardingView extends LinkedEntity {
  id: string;
  type?: 'form' | 'sso' | 'external';
  display?: 'embedded' | 'button' | string;
  localization?: LocalizedMap<{ title?: string; description?: string; label?: string }>;
  recovery?: OnboardingView;
  configKey?: string;
  displayName?: string;
}

/** The ways in, for branches whose sign-in pages come from the server. */
export interface OnboardingConfig {
  views: OnboardingView[];
}
