import type { LinkParameter, LinkRecord } from '../../core/records/link';
import type { OnboardingField } from '../../core/records/onboarding';
import { authMgr } from '../../core/session/authMgr';
import { getProfileFieldTitle } from '../../toolkit/names/getProfileFieldTitle';

/** The order in which people expect to be asked; whatever else the server wants to know stands before the password. */
const order = ['firstName', 'lastName', 'userName', 'emails/primary', 'emails.primary', 'secret'];

/** The fields of the form that asks for a link's parameters. */
export function getDemandedFields(parameters: LinkRecord['parameters'] = {}): OnboardingField[] {
  const byName = new Map<string, LinkParameter>(
    Array.isArray(parameters) ? parameters.map((entry) => [entry.id, entry]) : Object.entries(parameters),
  );
  const names = order.filter((name) => byName.has(name));
  const others = [...byName.keys()].filter((name) => !order.includes(name));
  if (names.includes('secret')) names.splice(-1, 0, ...others.reverse());
  else names.push(...others);
  return names.map((name) => createField(name, byName.get(name) ?? {}));
}

function createField(id: string, { value, required }: LinkParameter): OnboardingField {
  const isSecret = id === 'secret' || id === 'password';
  const format = /email/i.test(id) ? 'email' : isSecret ? 'password' : 'text';
  return { id, format, value: value ? String(value) : undefined, required };
}

/** What the branch calls a field for which the sign-in has no text, or else its name. */
export function getBranchTitle(id: string): string {
  const field = authMgr.getBranch(true)?.profileFields?.find(({ slug }) => slug === id);
  return field ? getProfileFieldTitle(field) : id;
}

/** Servers write the name of the first address in two ways. */
export const isEmailField = (id: string): boolean => ['emails/primary', 'emails.primary'].includes(id);
