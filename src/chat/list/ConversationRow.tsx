import type { Conversation } from '../../core/records/conversation';
import { i18n } from '../../core/texts/i18n';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { nameConversation } from '../../toolkit/names/names';
import { getConversationPic } from '../../toolkit/names/pictures';
import { Picture } from '../Picture';
import { getPreview, getSpokenPreview } from './describeMessage';
import type { RowAttributes } from './List';

/** What the badge says; the server may leave the label, or the whole marker, to the client. */
function getUnreadLabel({ unreadMessagesCount = 0, unreadMarker }: Conversation): string | undefined {
  if (unreadMessagesCount <= 0) return undefined;
  if (!unreadMarker) return String(unreadMessagesCount);
  const { label, number = 0, hasMore } = unreadMarker;
  return label || `${number}${hasMore ? '+' : ''}`;
}

/** What a screen reader says of a conversation in the list. */
function describe(conversation: Conversation, unread?: string): string {
  const kind = conversation.type === 'group' ? 'default-group-title' : 'direct-conversation';
  const texts = [
    i18n.get(`widget.chat.conversation.${kind}`),
    nameConversation(conversation, { noTrailingWhitespace: true }),
    getSpokenPreview(conversation.lastMessage),
  ];
  const form = conversation.unreadMessagesCount === 1 ? 'singular' : 'plural';
  const news = unread ? `, ${i18n.get(`widget.chat.conversation.unread.${form}`, [unread])}` : '';
  return texts.join('. ') + news;
}

interface ConversationRowProps {
  conversation: Conversation;
  attributes: RowAttributes;
}

/** A conversation in the inbox: who is written with, what was said last, and how much is unread. */
export function ConversationRow({ conversation, attributes }: ConversationRowProps) {
  const { status, lastMessage } = conversation;
  const unread = getUnreadLabel(conversation);
  const preview = lastMessage && getPreview(lastMessage);
  const classes = [attributes.className, 'with-avatar', unread && 'unread', !preview && 'no-last-message'];
  return (
    // biome-ignore lint/a11y/useSemanticElements: the rows of the list are such elements.
    <div
      {...attributes}
      className={classes.filter(Boolean).join(' ')}
      role="listitem"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: a row opens its conversation.
      tabIndex={0}
      aria-label={describe(conversation, unread)}
    >
      <Picture element={getConversationPic(conversation, 32)} />
      <div className={status?.muted ? 'info muted' : 'info'} aria-hidden>
        <span className="partner">
          {nameConversation(conversation)}
          {status?.muted && <Icon className="status-muted" char={IconGlyph.mute} />}
        </span>
        {preview && (
          <small className="last-message" {...{ 'itemdata-message-id': lastMessage?.id }}>
            {preview}
          </small>
        )}
      </div>
      {unread && (
        <span className="unread-count" aria-hidden>
          {unread}
        </span>
      )}
    </div>
  );
}
