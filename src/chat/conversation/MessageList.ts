import { domUtil } from '../../core/dom/domUtil';
import type { Conversation, Message } from '../../core/records/conversation';
import { i18n } from '../../core/texts/i18n';
import { nameConversation } from '../../toolkit/names/names';
import { arrangeChildren, keepPlace, reuse } from '../changeInPlace';
import { getMessageKey } from '../records/messages';
import { createPost, isOwn } from './createPost';
import './messages.css';

const { createEl } = domUtil;

/** So near to the end, in pixels, the list scrolls on to what comes in. */
const endReach = 50;
/** So near to the start, older messages are loaded. */
const startReach = 150;

/** After a longer pause, a message stands for itself. */
const PAUSE_MS = 3 * 60_000;

interface Drawn {
  message: Message;
  day: string;
  post?: HTMLElement;
}

/** The messages of a conversation in the area that scrolls. New ones never move what somebody reads further up. */
export class MessageList {
  readonly element = createEl('div', 'scroller', null, { role: 'list' });
  private readonly separator = createSeparator();
  private drawn = new Map<string, Drawn>();
  /** The message below the separator: the first one that was new when it came. */
  private firstNew?: string;
  private isAtEnd = true;
  private readonly growth = new ResizeObserver(() => this.isAtEnd && this.scrollToEnd());

  constructor(
    private readonly area: HTMLElement,
    onStart: () => void,
  ) {
    area.append(this.element);
    area.addEventListener('scroll', () => {
      this.isAtEnd = area.scrollTop + area.clientHeight >= area.scrollHeight - endReach;
      if (this.isAtStart()) onStart();
    });
    // Pictures grow, and a phone's keyboard takes room from the area.
    this.growth.observe(area);
    this.growth.observe(this.element);
  }

  /** Whether the reader has gone back to earlier messages. */
  isReadingBack(): boolean {
    return !this.isAtEnd;
  }

  isAtStart(): boolean {
    return this.area.scrollTop <= startReach;
  }

  /** Shows the messages that the client has, with a line above the new ones unless their reader sees them come in. */
  draw(conversation: Conversation, marksNew = true): void {
    const entries = (conversation.messages?.data ?? []).map((message) =>
      this.drawMessage(message, conversation),
    );
    this.drawn = new Map(entries.map((entry) => [getMessageKey(entry.message), entry]));
    const shown = entries.filter(({ post }) => post);
    const firstNew = marksNew && shown.find(({ message }) => message.isRead === false);
    if (firstNew) this.firstNew = getMessageKey(firstNew.message);
    const children = shown.flatMap(({ message, post }, index) => {
      const next = shown[index + 1]?.message;
      const isLast = !next || getMessageKey(next) === this.firstNew || !isContinued(message, next);
      post?.classList.toggle('continued', !isLast);
      const isFirstNew = index > 0 && getMessageKey(message) === this.firstNew;
      return [isFirstNew && this.separator, post].filter((element) => element instanceof HTMLElement);
    });
    this.change(() =>
      arrangeChildren(this.element, children.length ? children : [createBlankSlate(conversation)]),
    );
  }

  scrollToEnd(): void {
    this.isAtEnd = true;
    this.area.scrollTop = this.area.scrollHeight;
  }

  /** Makes room for another conversation. */
  clear(): void {
    this.element.replaceChildren();
    this.drawn.clear();
    this.firstNew = undefined;
    this.isAtEnd = true;
  }

  dispose(): void {
    this.growth.disconnect();
  }

  private drawMessage(message: Message, conversation: Conversation): Drawn {
    if (isOwn(message)) message.isRead = true;
    const before = this.drawn.get(getMessageKey(message));
    // On the next day, times are said in another way.
    const day = new Date().toDateString();
    if (before?.message === message && before.day === day) return before;
    const fresh = createPost(message, conversation);
    const post = fresh && reuse(before?.post, fresh);
    if (post && !message.isRead) post.setAttribute('aria-live', 'polite');
    return { message, day, post };
  }

  private change(change: () => void): void {
    if (this.isReadingBack()) keepPlace(this.area, this.element, change);
    else {
      change();
      this.scrollToEnd();
    }
  }
}

/** Whether somebody wrote both messages in a row; then one picture and one time do for them. */
function isContinued(message: Message, next: Message): boolean {
  const pause = Date.parse(next.created) - Date.parse(message.created);
  return message.senderID === next.senderID && pause < PAUSE_MS;
}

function createSeparator(): HTMLElement {
  const separator = createEl('h2', 'unread-separator', null, { 'aria-hidden': 'true' });
  const text = createEl('span', null, null, null, separator);
  text.textContent = i18n.get('widget.chat.conversation.unread-separator');
  return separator;
}

function createBlankSlate(conversation: Conversation): HTMLElement {
  const text = 'widget.chat.conversation.blankslate';
  const fallback = conversation.type === 'group' ? i18n.get(`${text}.group`) : undefined;
  const name = nameConversation(conversation, { fallback, noTrailingWhitespace: true });
  const element = createEl('div', 'blankslate');
  element.textContent = i18n.get(text, [name]);
  return element;
}
