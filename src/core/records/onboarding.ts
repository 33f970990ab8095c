import type { LinkedEntity, LinkRecord } from './link';
import type { LocalizedMap } from './localized';

/** One input of a sign-in form. */
export interface OnboardingField {
  /** Name of the parameter that carries its value. */
  id: string;
  /** "email", "password", "text", or the kind of identifier that people have, such as "mixed". */
  format?: string;
  /** A value that the server knows already; the user can't change it. */
  value?: string;
  required?: boolean;
  localization?: LocalizedMap<{
    title?: string;
    placeholder?: string;
    description?: string;
    icon?: string;
  }>;
}

/** What a sign-in form does when it is submitted, with its inputs. */
export interface OnboardingLink extends LinkRecord {
  form?: OnboardingField[];
  localization?: LocalizedMap<{ title?: string; label?: string }>;
}

/** One way into the client that the server offers. */
export interface OnboardingView extends LinkedEntity {
  id: string;
  type?: 'form' | 'sso' | 'external';
  /** "embedded" views show at once, others as a button or link that opens them. */
  display?: 'embedded' | 'button' | string;
  localization?: LocalizedMap<{ title?: string; description?: string; label?: string }>;
  links?: { [action: string]: OnboardingLink | undefined };
  /** The way back in for people who have forgotten their password. */
  recovery?: OnboardingView;
  /** Name of the identity provider's configuration. */
  configKey?: string;
  displayName?: string;
}

/** The ways in, for branches whose sign-in pages come from the server. */
export interface OnboardingConfig {
  views: OnboardingView[];
}
