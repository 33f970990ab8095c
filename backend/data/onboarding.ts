/*
 * Lists the ways to sign in for one company as plain data: for each view, which fields to send,
 * where, and by which HTTP method. The field constants are shared by reference between views and
 * calls, so a change to one of these objects reaches each form that holds it.
 */
import type { OnboardingConfig, OnboardingField } from '../../src/core/records/onboarding';

const identifier: OnboardingField = { id: 'identifier', format: 'mixed', required: true };
const email: OnboardingField = { id: 'emails/primary', format: 'email', required: true };
const secret: OnboardingField = { id: 'secret', format: 'password', required: true };
/**
 * Keeps format 'text' whatever the id, so code('secret') fills the same id as the password field
 * without being a password field.
 */
const code = (id: string): OnboardingField => ({ id, format: 'text', required: true });

/** The ways in as the client shows them when the branch's flag "onboarding" is set. */
export function createOnboarding(companySlug: string): OnboardingConfig {
  // Depends on the argument, so it is made per call; its preset value spares people typing the
  // slug.
  const company: OnboardingField = { id: 'slug', format: 'text', required: true, value: companySlug };
  return {
    views: [
      {
        id: 'signin',
        type: 'form',
        display: 'embedded',
        links: { submit: { href: '/api/sessions', method: 'POST', form: [identifier, secret] } },
        recovery: {
          id: 'mixed',
          type: 'form',
          links: {
            submit: { href: '/api/recoveries', method: 'POST', form: [identifier, code('recoveryCode')] },
          },
        },
      },
      {
        id: 'sso',
        type: 'sso',
        display: 'embedded',
        configKey: 'kesmo',
        displayName: 'Kesmo ID',
        links: { start: { href: '/auth/openid/kesmo', method: 'GET' } },
      },
      {
        id: 'accesscode',
        type: 'form',
        links: { submit: { href: '/api/sessions', method: 'POST', form: [company, code('secret')] } },
      },
      {
        id: 'bonding',
        type: 'form',
        links: { submit: { href: '/api/bondings', method: 'POST', form: [email, code('secret')] } },
      },
    ],
  };
}
