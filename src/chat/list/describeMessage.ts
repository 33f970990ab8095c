import type { Message } from '../../core/records/conversation';
import type { User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getUserText } from '../../toolkit/avatars/userNames';
import { name } from '../../toolkit/names/names';
import { limitText } from '../../toolkit/text/limitText';
import { getPartKind, getParts, getPartText } from '../records/messageParts';

/** The words of a message, and labels for what can only be seen. */
function getText(message: Message, quote = (label: string) => label): string {
  const texts = getParts(message).map((part) => {
    const kind = getPartKind(part);
    const isText = !kind || kind === 'text' || kind === 'html';
    return isText ? getPartText(part) : quote(i18n.get(`widget.chat.inbox.attachment.${kind}`));
  });
  return texts.filter(Boolean).join(' ');
}

function getAuthor({ sender, senderID }: Message): User | null | undefined {
  return sender ?? (senderID === authMgr.getUserId() ? authMgr.getUser() : undefined);
}

/** An author's first name; nothing where the message doesn't say who wrote it. */
function getAuthorName(message: Message): string | undefined {
  const author = getAuthor(message);
  if (author) return getUserText(author, 'firstName') || name(author);
  return message.senderID && i18n.get('user.deleted');
}

/** What a list shows of a message. */
export function getPreview(message: Message): string {
  const text = getText(message, (label) => `«${label}»`);
  const author = getAuthorName(message);
  return limitText(text && author ? `${author}: ${text}` : text, 100);
}

/** What a screen reader says of the last message in a list. */
export function getSpokenPreview(message?: Message): string {
  const text = message && getText(message);
  if (!text) return '';
  const isOwn = getAuthor(message)?.id === authMgr.getUserId();
  const author = isOwn ? i18n.get('widget.chat.conversation.message.author.you') : getAuthorName(message);
  return `${i18n.get('widget.chat.conversation.last-message')}: ${author ? `${author}:` : ''} ${text}`;
}
