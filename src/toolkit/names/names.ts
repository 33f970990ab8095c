import { encodeHTML, showInOrder } from '../../core/dom/htmlText';
import { type SanitizeProfile, sanitize } from '../../core/dom/sanitize';
import type { Conversation } from '../../core/records/conversation';
import type { Group, User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getFullName } from '../avatars/userNames';

interface NameOptions {
  /** Gives the name as markup that a text in any writing direction can hold. */
  wrapParameter?: boolean;
}

interface ConversationNameOptions {
  /** False passes over the title that everybody sees. */
  metaTitleAllowed?: boolean;
  noTrailingWhitespace?: boolean;
  /** Stands in for a title that is missing. */
  fallback?: string;
}

const NO_BREAK_SPACE = '\u00a0';

/** A user's display name as plain text; without a name the fallback, by default "Unnamed user", and none for null. */
export function name(user: User, options: NameOptions): string;
export function name(user: User, fallback?: string | null, options?: NameOptions): string;
export function name(
  user: User,
  given: string | null | NameOptions = i18n.get('someone'),
  givenOptions: NameOptions = {},
): string {
  const isOptions = typeof given === 'object' && given !== null;
  const [fallback, options] = isOptions ? [i18n.get('someone'), given] : [given, givenOptions];
  const text = getFullName(user) || (fallback ?? '');
  return options.wrapParameter ? `<bdi>${encodeHTML(text)}</bdi>` : text;
}

/** A group's title in the reader's language, cleaned; one without a title is unknown to the reader. */
export function groupName(group: Group, withFallback = false, profile: SanitizeProfile = 'basic'): string {
  const title = i18n.getContent(group.config?.localization)?.title || group.name;
  if (title) return showInOrder(sanitize(title, profile));
  return withFallback ? i18n.get('widget.chat.group-settings.member.unknown-group-name') : '';
}

/** A conversation's display name as plain text, with a space after it unless that is unwanted. */
export function nameConversation(
  conversation: Conversation,
  { metaTitleAllowed = true, noTrailingWhitespace = false, fallback }: ConversationNameOptions = {},
): string {
  const { settings, meta, type, participants } = conversation;
  const suffix = noTrailingWhitespace ? '' : NO_BREAK_SPACE;
  const title = settings?.title?.trim() || (metaTitleAllowed && meta?.title?.trim());
  if (title) return showInOrder(sanitize(title, 'flat')) + suffix;
  if (fallback !== undefined) return fallback;
  if (type === 'group') return i18n.get('widget.chat.conversation.default-group-title') + suffix;
  const partner = participants?.data?.find(({ id }) => id !== authMgr.getUserId());
  return name((partner ?? {}) as User) + suffix;
}
