import { decodeHTML } from '../../core/dom/htmlText';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ProfileField } from '../../core/records/branch';
import type { MediaImage } from '../../core/records/media';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getProfileFieldTitle } from '../../toolkit/names/getProfileFieldTitle';

/** A field as one profile shows it. */
export interface ShownField {
  field: ProfileField;
  text: string;
  isEditable: boolean;
  /** Classes that tell where it stands beside the picture and its neighbours. */
  place: string;
}

/** What somebody has entered in a field of text, as they wrote it. */
export function readField({ profile, ...user }: User, slug: string): string {
  const value = profile?.[slug] ?? user[slug as keyof typeof user];
  const isText = typeof value === 'string' || typeof value === 'number';
  return isText ? decodeHTML(String(value)).replace(/\r\n?/g, '\n') : '';
}

/** The same on one line, as it is sent. */
export const toLine = (text: string) => text.replace(/\r\n?|\n/g, ' ').trim();

function isReadOnly({ type, readOnly, optional }: ProfileField): boolean {
  if (readOnly || optional) return Boolean(readOnly);
  const kind = type === 'image' ? 'avatar' : 'texts';
  const flags = ['preview_profile_readonly', `preview_profile_${kind}_readonly`] as const;
  return appEnvironment.autoLoginEnabled || flags.some((flag) => featureFlags.has(flag));
}

function getPlace(position: number, isEditable: boolean): string {
  if (vel.compact) return '';
  if (position > 1) return position % 2 ? 'on-right' : 'on-left';
  return position === 1 || !isEditable ? 'aside-avatar' : '';
}

/** The fields that a profile shows, in the branch's order. Of empty ones, only name and picture stand for somebody else. */
export function getShownFields(user: User, isMyself: boolean): ShownField[] {
  let position = 0;
  return authMgr.getSortedBranchProfileFields().flatMap((field) => {
    const { slug, type, visible } = field;
    const isEditable = isMyself && !isReadOnly(field);
    const text = type === 'image' ? '' : readField(user, slug);
    const isNeeded = isEditable || text || ['firstName', 'avatar'].includes(slug);
    // Names that can't be changed stand together. A session from an older version doesn't know what is visible.
    if (visible === false || !isNeeded || (slug === 'lastName' && !isEditable)) return [];
    if (type === 'image') return field.format === 'userAvatar' ? { field, text, isEditable, place: '' } : [];
    const place = getPlace(position, isEditable);
    if (slug !== 'firstName' || !isEditable) position++;
    return { field, text, isEditable, place };
  });
}

/** Words by which styles know parts of the client. A company can call a field so, too. */
const taken = new Set([
  ...'actor attachments breadcrumbs button comment dialog growl header hidden lang menu'.split(' '),
  ...'notice overlay page pswp quicklinks sidebar toggle toolbar tooltip wrapper'.split(' '),
]);

/** The class and id of a field. */
export const getFieldName = ({ slug }: ProfileField): string => (taken.has(slug) ? `field-${slug}` : slug);

/** What a field is called, with its sign: a character of the icon font, or a picture. */
export function describeField(field: ProfileField): { title: string; icon?: string; image?: MediaImage } {
  const { slug, localization } = field;
  const title = getProfileFieldTitle(field);
  if (!authMgr.isSystemBranchProfileField(field)) return { ...i18n.getClientContent(localization), title };
  const icon = slug === 'lastName' ? undefined : i18n.get(`profile.systemField.${slug}.icon`);
  return { title, icon };
}
