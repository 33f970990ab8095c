/*
 * Builds the DOM rows of a conversation list on top of List, which makes the bare row. Each row
 * then gets a picture, an info block and, if something is unread, a badge. Sight and speech are
 * kept apart: info and badge are hidden from screen readers, and one aria-label on the row speaks
 * for them. The unread label is worked out once and used for both.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { Conversation } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { nameConversation } from '../../toolkit/names/names';
import { getConversationPic } from '../../toolkit/names/pictures';
import { getPreview, getSpokenPreview } from './describeMessage';
import { List, type ListOptions } from './List';
import './conversationList.css';

const { createEl } = domUtil;

/** The rows of the inbox: who is written with, what was said last, and how much is unread. */
export class ConversationList extends List<Conversation> {
  constructor(options: ListOptions = {}) {
    // The suffix stands after the spread, so one among the options can't replace it.
    super({ ...options, dataKeySuffix: 'conversation-id' });
  }

  override _renderListItem(conversation?: Conversation): HTMLElement | undefined {
    // Without a conversation, or when List makes no row, there is nothing to fill and the caller
    // gets undefined.
    const row = conversation && super._renderListItem(conversation);
    if (!row) return undefined;
    row.setAttribute('role', 'listitem');
    row.tabIndex = 0;
    row.append(getConversationPic(conversation, 32));
    row.classList.add('with-avatar');
    row.append(createInfo(conversation));
    const unread = getUnreadLabel(conversation);
    if (unread) {
      createEl('span', 'unread-count', null, { 'aria-hidden': 'true' }, row).textContent = unread;
      row.classList.add('unread');
    }
    // Looks at what createInfo has really added, so it must come after the info block is in the
    // row. A missing last message and an empty preview both count as none.
    row.classList.toggle('no-last-message', !row.querySelector('.last-message'));
    row.setAttribute('aria-label', describe(conversation, unread));
    return row;
  }
}

/** What the badge says; the server may leave the label, or the whole marker, to the client. */
function getUnreadLabel({ unreadMessagesCount = 0, unreadMarker }: Conversation): string | undefined {
  // The count decides whether there is a badge at all: at zero, or when it is missing, a marker
  // isn't even looked at.
  if (unreadMessagesCount <= 0) return undefined;
  if (!unreadMarker) return String(unreadMessagesCount);
  const { label, number = 0, hasMore } = unreadMarker;
  // A label wins over the number, and an empty one counts as missing. Without a label, number 20
  // with hasMore gives "20+", and number 3 without it gives "3".
  return label || `${number}${hasMore ? '+' : ''}`;
}

function createInfo(conversation: Conversation): HTMLElement {
  const isMuted = conversation.status?.muted;
  const info = createEl('div', isMuted ? 'info muted' : 'info', null, { 'aria-hidden': 'true' });
  const partner = createEl('span', 'partner', null, null, info);
  partner.append(nameConversation(conversation));
  if (isMuted) partner.append(createIcon(IconGlyph.mute, 'status-muted'));
  const { lastMessage } = conversation;
  const preview = lastMessage && getPreview(lastMessage);
  if (preview) {
    const attributes = { 'itemData-message-id': lastMessage.id };
    createEl('small', 'last-message', null, attributes, info).textContent = preview;
  }
  return info;
}

/**
 * Puts the row into one sentence for screen readers: kind, name and spoken preview joined by full
 * stops, then the unread text after a comma if there is a label.
 */
function describe(conversation: Conversation, unread?: string): string {
  const isGroup = conversation.type === 'group';
  const kind = isGroup ? 'default-group-title' : 'direct-conversation';
  const texts = [
    i18n.get(`widget.chat.conversation.${kind}`),
    nameConversation(conversation, { noTrailingWhitespace: true }),
    getSpokenPreview(conversation.lastMessage),
  ];
  // The form follows the count and not the label: a count of 25 shown as "20+" takes the plural, a
  // count of 1 the singular.
  const form = conversation.unreadMessagesCount === 1 ? 'singular' : 'plural';
  return (
    texts.join('. ') + (unread ? `, ${i18n.get(`widget.chat.conversation.unread.${form}`, [unread])}` : '')
  );
}

/**
 * Gives the name its type for the compiler; the call below makes the entry that exists at run
 * time.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.chatcomponents.ConversationList': typeof ConversationList;
  }
}
zarn.setModule('corvane.ui.widget.chatcomponents.ConversationList', ConversationList);
