import type { ProfileField } from '../../core/records/branch';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';

/** What a field of the people's profiles is called; the branch names those that only it has. */
export function getProfileFieldTitle(field: ProfileField): string {
  if (authMgr.isSystemBranchProfileField(field)) return i18n.get(`profile.systemField.${field.slug}.title`);
  return i18n.getClientContent(field.localization)?.title || field.slug;
}
