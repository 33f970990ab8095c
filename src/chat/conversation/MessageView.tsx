import { memo } from 'react';
import type { Message } from '../../core/records/conversation';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { dateIsToday, formatDate } from '../../toolkit/dates/formatDate';
import { name } from '../../toolkit/names/names';
import { Picture } from '../Picture';
import { getPartKind, getParts, getPartText } from '../records/messageParts';
import { isOwn } from '../records/messages';
import { MessagePartView, type ShownPart } from './MessagePartView';

interface MessageViewProps {
  message: Message;
  isInGroup: boolean;
  /** Nobody has seen it yet. */
  isNew: boolean;
  /** The next message is of the same author and moment, and says so for both. */
  isContinued: boolean;
  /** On another day, times are said in another way. */
  today: string;
}

/** What can be shown of a message. */
function getShownParts(message: Message): ShownPart[] {
  const parts = getParts(message);
  return parts.flatMap((part, index) => {
    const kind = getPartKind(part);
    if (!kind) return [];
    const words =
      kind === 'image' ? parts.slice(index).find((next) => next.mimeType?.startsWith('text/')) : undefined;
    return { part, kind, index, isLast: index === parts.length - 1, caption: getPartText(words) };
  });
}

/** When a message was sent, without the date for those of today. */
function formatTime({ created }: Message): string {
  return formatDate(created, { relative: true, includeDate: !dateIsToday(created) }).trim();
}

/** What is said of the parts that a screen reader can't read out of the page by itself. */
function getSpokenText(parts: ShownPart[]): string {
  const texts = parts.map(({ kind, part }) => {
    if (kind === 'html') return undefined;
    return kind === 'text' ? part.body : i18n.get(`widget.chat.inbox.attachment.${kind}`);
  });
  return texts.filter(Boolean).join(' ');
}

/** A message with its author's picture and its time. */
export const MessageView = memo(function MessageView({
  message,
  isInGroup,
  isNew,
  isContinued,
}: MessageViewProps) {
  const { id, created, sender, senderID } = message;
  const parts = getShownParts(message);
  const own = isOwn(message);
  const author = sender ? name(sender) : i18n.get('user.deleted');
  const speaker = own ? i18n.get('widget.chat.conversation.message.author.you') : author;
  const time = formatTime(message);
  const spoken = getSpokenText(parts);
  const picture = getUserPic(sender ?? (own ? authMgr.getUser() : undefined), 32);
  picture.title = author;

  const hasFiles = parts.some(({ kind }) => kind === 'video' || kind === 'attachment');
  const size = getParts(message).length > 1 ? 'multi-part' : 'single-part';
  return (
    // biome-ignore lint/a11y/useSemanticElements: messages have these elements.
    <div
      className={`post with-avatar ${own ? 'by-me' : 'by-partner'}${isContinued ? ' continued' : ''}`}
      data-message-id={id}
      data-sender-id={senderID}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard leads from message to message.
      tabIndex={0}
      role="listitem"
      aria-live={isNew ? 'polite' : undefined}
      aria-label={spoken ? `${speaker}: ${spoken} ${time}` : undefined}
    >
      <Picture element={picture} />
      <div className={`parts ${size}${hasFiles ? '' : ' collapse'}`}>
        {parts.map((part) => (
          <MessagePartView key={part.index} {...part} />
        ))}
      </div>
      <div className="footer">
        {isInGroup && !own && (
          <>
            <span className="sender">{author}</span>
            {' - '}
          </>
        )}
        <time className="sent" data-sent-time={created}>
          {time}
        </time>
      </div>
    </div>
  );
});
