import { createRef } from 'react';
import { type ApiError, isGone } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Conversation } from '../../core/records/conversation';
import { defaultOnError } from '../../toolkit/ui/failures';
import { forgetDraft, getDraft } from '../composer/drafts';
import { settleDraft } from '../composer/sendDraft';
import { getPartnerID, isTemporary } from '../records/conversations';
import { findEarlierConversation } from '../records/findEarlierConversation';
import { getMessageKey } from '../records/messages';
import { MessageLoader } from './MessageLoader';
import { countUnread, findFirstNew, markRead, type NewMessages, noteNew } from './markRead';

/** What a conversation tells the inbox that it was opened from. */
export interface ConversationOwner {
  /** The record has changed; its row moves to the top unless it stays in place. */
  updateConversation(conversation: Conversation, staysInPlace?: boolean, jumpsToInbox?: boolean): void;
  /** The two have written to each other before, so nothing begins anew. */
  continueEarlier(begun: Conversation, earlier: Conversation): void;
  /** The reader has left the conversation, or it is gone. */
  removeConversation(id: string): void;
  clearActiveConversation(): void;
}

interface Surroundings {
  /** Missing where a link has led to the conversation alone. */
  inbox?: ConversationOwner;
  isSeen: () => boolean;
}

/** A conversation while it is open: what is new in it, and whether somebody writes there. */
export class OpenConversation extends MessageLoader {
  /** It has ended while somebody was writing, who can still copy the text. */
  isOver = false;
  /** How much has come that nobody has seen yet. */
  unreadCount = 0;
  readonly field = createRef<HTMLTextAreaElement>();
  /** What changes now is the reader's own doing. */
  private isAsked = false;
  /** The reader was away; what has come since then is new. */
  private isBack = false;
  /** What was new when the reader came or came back. */
  private news?: NewMessages;

  constructor(
    id: string,
    conversation: Conversation | undefined,
    private readonly surroundings: Surroundings,
  ) {
    super(id, conversation);
  }

  /** The message above which the new ones begin. */
  get firstNew(): string | undefined {
    const message = this.conversation && this.news && findFirstNew(this.conversation, this.news);
    return message && getMessageKey(message);
  }

  /** Asks for what is new after its reader has done something. A silent load shows no message when it fails. */
  async refresh(isSilent = false): Promise<void> {
    this.isAsked = true;
    await this.look(isSilent);
    this.isAsked = false;
  }

  /** Asks in silence for what others may have done, perhaps while the reader was away. */
  async update(isBack = false): Promise<void> {
    this.isBack = isBack;
    await this.look(true);
    this.isBack = false;
  }

  /** Asks for what is new, and marks it as read if somebody sees it. */
  async look(isSilent = false): Promise<void> {
    if (this.isOver) return;
    if (isTemporary(this.conversationID)) {
      if (!isSilent) await this.run(() => this.findEarlier());
      return;
    }
    await this.load(isSilent);
    if (!this.isDisposed && this.unreadCount > 0 && this.surroundings.isSeen()) await this.setRead();
  }

  /** Whether somebody is writing here. Then no other conversation takes its place by itself. */
  isHeld(): boolean {
    return this.isOver || (!this.isAsked && this.isWrittenIn());
  }

  /** Marks all that is shown as read. What can't be marked now is with the next look. */
  async setRead(): Promise<void> {
    const { conversation } = this;
    if (!conversation) return;
    try {
      await markRead(conversation);
    } catch (error) {
      console.info('A conversation could not be marked as read', error);
      return;
    }
    this.unreadCount = 0;
    this.surroundings.inbox?.updateConversation(conversation, true);
  }

  override dispose(): void {
    super.dispose();
    if (this.conversation && this.isOver) forgetDraft(this.conversation);
  }

  protected poll(): void {
    if (this.surroundings.isSeen()) void this.update();
  }

  protected takeNews(conversation: Conversation, isSilent: boolean): void {
    const { isSeen, inbox } = this.surroundings;
    settleDraft(conversation);
    // Only who was away needs a line that says where the new messages begin.
    if (!isSilent || this.isBack || !isSeen()) this.news = noteNew(conversation) ?? this.news;
    this.unreadCount = countUnread(conversation);
    this.noteChange();
    inbox?.updateConversation(conversation, true);
  }

  protected fail(error: ApiError, isSilent: boolean): void {
    if (isGone(error)) this.end();
    // A toast would go with the conversation that closes.
    if (!isSilent) void navigationMgr.waitForOverlays().then(() => defaultOnError(error));
  }

  private isWrittenIn(): boolean {
    const { conversation, field } = this;
    if (!conversation) return false;
    return !getDraft(conversation).isEmpty || document.activeElement === field.current;
  }

  /** What two people have written may lie in the archive, or so far down that the inbox hasn't come to it. */
  private async findEarlier(): Promise<void> {
    const { conversation, surroundings } = this;
    const partnerID = conversation && getPartnerID(conversation);
    if (!partnerID) return;
    const earlier = await findEarlierConversation(partnerID).catch((error) => {
      // It shows with the next message.
      console.info('The earlier conversation could not be loaded', error);
    });
    if (earlier && !this.isDisposed) surroundings.inbox?.continueEarlier(conversation, earlier);
  }

  /** Nobody can write here any more. Who was just writing keeps the text to copy. */
  private end(): void {
    const { inbox } = this.surroundings;
    this.isOver = this.isWrittenIn() || Boolean(this.conversation && !inbox);
    inbox?.removeConversation(this.conversationID);
    this.noteChange();
  }
}
