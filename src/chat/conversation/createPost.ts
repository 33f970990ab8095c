/*
 * Builds the list item for one message: the author's picture, the parts and a footer with the
 * time. createPost lets createPart make each part and gives up early if none comes out. Own
 * messages are told by comparing the sender with the session's user, which decides the classes,
 * the spoken name and whether the footer names the sender.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { Conversation, Message } from '../../core/records/conversation';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { dateIsToday, formatDate } from '../../toolkit/dates/formatDate';
import { name } from '../../toolkit/names/names';
import { getPartKind } from '../records/messageParts';
import { createPart } from './createPart';

const { createEl } = domUtil;

export const isOwn = ({ senderID }: Message): boolean => senderID === authMgr.getUserId();

/** When a message was sent, without the date for those of today. */
function formatTime({ created }: Message): string {
  return formatDate(created, { relative: true, includeDate: !dateIsToday(created) }).trim();
}

/** What is said of the parts that a screen reader can't read out of the page by itself. */
function getSpokenText({ parts }: Message): string {
  const texts = parts.map((part) => {
    const kind = getPartKind(part);
    // HTML parts add nothing here. A text "Hello" followed by a picture gives "Hello" and the
    // picture's translated label, joined by a space.
    if (!kind || kind === 'html') return undefined;
    return kind === 'text' ? part.body : i18n.get(`widget.chat.inbox.attachment.${kind}`);
  });
  return texts.filter(Boolean).join(' ');
}

/** A message with its author's picture and its time; nothing when none of it can be shown. */
export function createPost(message: Message, { type }: Conversation): HTMLElement | undefined {
  // createPart returns undefined for parts that can't be shown; the empty array makes flatMap drop
  // them.
  const parts = message.parts.flatMap((part, index) => createPart(part, index, message) ?? []);
  if (!parts.length) return undefined;
  const author = message.sender ? name(message.sender) : i18n.get('user.deleted');
  const time = formatTime(message);
  const own = isOwn(message);
  const post = createEl('div', `post with-avatar ${own ? 'by-me' : 'by-partner'}`, null, {
    'data-message-id': message.id,
    'data-sender-id': message.senderID,
    tabindex: 0,
    role: 'listitem',
  });
  const spoken = getSpokenText(message);
  // With nothing to say, as for a message of HTML alone, no label is set, since one would take the
  // place of the content.
  if (spoken) {
    const speaker = own ? i18n.get('widget.chat.conversation.message.author.you') : author;
    post.setAttribute('aria-label', `${speaker}: ${spoken} ${time}`);
  }
  // An own message may lack its sender record; the session's user then supplies the picture.
  const picture = getUserPic(message.sender ?? (own ? authMgr.getUser() : undefined), 32);
  picture.title = author;
  post.append(picture);

  const isPlain = !parts.some((part) => part.matches('.type-video, .type-attachment'));
  // This counts the parts of the message, not the elements made: a text beside a part that can't
  // be shown is still "multi-part".
  const kinds = [message.parts.length > 1 ? 'multi-part' : 'single-part', isPlain && 'collapse'];
  createEl('div', ['parts', ...kinds].filter(Boolean).join(' '), null, null, post).append(...parts);

  const footer = createEl('div', 'footer', null, null, post);
  // Only groups need the name, as a direct conversation has just one partner.
  if (type === 'group' && !own) {
    createEl('span', 'sender', null, null, footer).textContent = author;
    footer.append(' - ');
  }
  createEl('time', 'sent', null, { 'data-sent-time': message.created }, footer).textContent = time;
  return post;
}
