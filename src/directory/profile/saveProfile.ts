import { api } from '../../core/api/api';
import { followLostChange } from '../../core/api/followLostChange';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { queryClient } from '../../core/cache/queryClient';
import { encodeHTML } from '../../core/dom/htmlText';
import type { ApiError } from '../../core/errors/ApiError';
import type { SessionUser } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { userQuery } from '../../toolkit/avatars/useUser';
import { emailValidation } from '../../toolkit/links/linkPatterns';
import { name } from '../../toolkit/names/names';
import { updateUserPics } from '../../toolkit/names/pictures';
import { isURL } from '../../toolkit/text/addresses';
import { describeField, toLine } from './profileFields';

export type Control = HTMLInputElement | HTMLTextAreaElement;

/** Fields that were changed; null empties one. */
type Changes = Record<string, string | null>;

/** What keeps a field from being sent. Names can't be emptied, but some people have only one. */
export function findMistake(control: Control, changes: Changes): ApiError | string | undefined {
  const { name: slug, value, dataset } = control;
  const { format } = dataset;
  const isEmptied = changes[slug] === null;
  if (isEmptied && ['firstName', 'lastName'].includes(slug)) return i18n.get(`profile.update.${slug}.empty`);
  if (value && format === 'email' && !emailValidation.test(value))
    return { type: 'InvalidMailAddressException' };
  if (value && format === 'uri' && !isURL(value)) return { type: 'InvalidURLException' };
  return undefined;
}

/** Fields that were saved without an answer: nobody knows what the server has in them. */
const unanswered = new Set<string>();

/**
 * The fields in which something else stands than they began with, and those whose last save had no answer. The others
 * may have been changed in another window.
 */
export const getChanges = (controls: Control[]): Changes =>
  Object.fromEntries(
    controls
      .filter(({ name: slug, value, defaultValue }) => value !== toLine(defaultValue) || unanswered.has(slug))
      .map(({ name: slug, value }) => [slug, value || null]),
  );

/** Stores what the signed-in user has changed about themselves, and tells everybody who shows them. */
export async function saveProfile(change: Parameters<typeof api.updateUser>[1]): Promise<void> {
  const nameBefore = name(authMgr.getUser() as SessionUser);
  const slugs = Object.keys(change.profile ?? {});
  await waitForAnswer(api.updateUser('me', change)).catch((error) => {
    if (isAnswerLost(error)) {
      for (const slug of slugs) unanswered.add(slug);
      // Colleagues may see another picture by now.
      void followLostChange(error).then(shareOwnProfile);
    }
    throw error;
  });
  for (const slug of slugs) unanswered.delete(slug);
  const user = shareOwnProfile();
  if (user && name(user) !== nameBefore) zarn.find('vel.ui.post')?.updateAuthorName(user);
}

/** Gives everybody who keeps a copy of the signed-in user the session's state of them. */
export function shareOwnProfile(): SessionUser | null {
  const user = authMgr.getUser();
  if (!user) return null;
  // Records in the cache take over what others tell of the person, which is less than the session knows.
  cacheMgr.saveUser({ ...user });
  queryClient.setQueryData(userQuery(user.id).queryKey, { ...user });
  updateUserPics(user);
  return user;
}

/** The field that the server refuses, with the reason. */
export function explainRefusal(
  error: ApiError,
  changes: Changes,
): { slug: string; reason: string } | undefined {
  const { parameterName: slug = '', cause } = error.extended ?? {};
  if (error.identifier !== 4003 || !changes[slug]) return undefined;
  const field = authMgr.getBranchProfileFields()?.[slug];
  const key = `error.InvalidParameterException.profile${cause === 'length' ? '.length' : ''}`;
  return { slug, reason: i18n.get(key, encodeHTML(field ? describeField(field).title : slug)) };
}
