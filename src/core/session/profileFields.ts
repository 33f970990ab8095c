import { type ProfileField, systemProfileFields } from '../records/branch';
import { getBranch } from './branch';

/** The branch's profile fields in the order in which they are shown; what they hold is found by their slugs. */
export function getSortedBranchProfileFields(): ProfileField[] {
  return (getBranch()?.profileFields ?? []).filter(({ slug }) => slug);
}

/** The branch's profile fields by slug, null when it has none. */
export function getBranchProfileFields(): Record<string, ProfileField> | null {
  const fields = getSortedBranchProfileFields();
  return fields.length > 0 ? Object.fromEntries(fields.map((field) => [field.slug, field])) : null;
}

/** Whether every branch has the field, so that its label is a text of the client. */
export function isSystemBranchProfileField(field: Pick<ProfileField, 'slug'>): boolean {
  return (systemProfileFields as readonly string[]).includes(field.slug);
}
