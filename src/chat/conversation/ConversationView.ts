import { a11yUtil } from '../../core/a11y/a11yUtil';
import { Deferred } from '../../core/deferred/Deferred';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { nameConversation } from '../../toolkit/names/names';
import { closeOverlay } from '../../toolkit/pages/closeOverlay';
import { goHome } from '../../toolkit/pages/goHome';
import { defaultOnError } from '../../toolkit/ui/failures';
import { afterTransition } from '../afterTransition';
import { outbox } from '../composer/sendDraft';
import { isTemporary, renewConversation } from '../records/conversations';
import { ConversationFrame } from './ConversationFrame';
import { ConversationSettings } from './ConversationSettings';
import { MessageLoader } from './MessageLoader';
import { countUnread, markRead } from './markRead';
import { Presence } from './Presence';

/** What a conversation tells the inbox that it was opened from. */
export interface ConversationOwner {
  /** The record has changed; its row moves to the top unless it stays in place. */
  updateConversation(conversation: Conversation, staysInPlace?: boolean, jumpsToInbox?: boolean): void;
  /** The reader has left the conversation, or it is gone. */
  removeConversation(id: string): void;
  clearActiveConversation(): void;
}

interface ConversationData extends NavigationData {
  conversation?: Conversation;
  conversationID?: string;
  inbox?: ConversationOwner;
}

/** One conversation after the other. On phones it lies over the inbox, or stands alone when a link leads to it. */
export class ConversationView implements PageObject {
  readonly id = '';
  headerTitle = '';
  inbox?: ConversationOwner;
  asOverlay = false;
  _isDisposed = true;
  /** How much has come that nobody has seen yet. */
  _unreadCount = 0;
  private frame?: ConversationFrame;
  private loader?: MessageLoader;
  private readonly settings = new ConversationSettings(this, () => this.showRecord());
  private presence?: Presence;
  private stopListening?: () => void;
  /** The reader was away; what has come since then is new. */
  private isBack = false;

  get conversation(): Conversation | undefined {
    return this.loader?.conversation;
  }

  get conversationID(): string | undefined {
    return this.loader?.conversationID;
  }

  get widget(): HTMLElement | undefined {
    return this.frame?.widget;
  }

  get content(): HTMLElement | undefined {
    return this.frame?.content;
  }

  getWidget(): HTMLElement {
    return this.getFrame().widget;
  }

  async show(data?: ConversationData | null): Promise<void> {
    const { conversation, conversationID = conversation?.id, inbox, forceOverlay } = data ?? {};
    if (!conversationID || (isTemporary(conversationID) && !inbox)) {
      goHome();
      return;
    }
    this.dispose(true);
    this._isDisposed = false;
    this.inbox = inbox;
    this.asOverlay = vel.mobile || Boolean(forceOverlay);
    const frame = this.getFrame();
    this.loader = this.createLoader(frame, conversationID, conversation);
    frame.widget.classList.toggle('standalone', !inbox);
    frame.widget.classList.remove('hidden');
    this.showRecord();
    if (conversation?.messages || isTemporary(conversationID)) frame.list.draw(conversation as Conversation);
    else frame.showLoading();
    void this.refresh();
    if (!this.asOverlay) return;
    if (navigationMgr.isTransitioning) await afterTransition();
    if (this.conversationID === conversationID) navigationMgr.showOverlay(this);
  }

  /** Asks for what is new. What the client asks for by itself is silent: a failure shows no message. */
  async refresh(isSilent = false): Promise<void> {
    const { loader } = this;
    if (!loader || isTemporary(loader.conversationID)) return;
    await loader.load(isSilent);
    if (loader === this.loader && this._unreadCount > 0 && this.isSeen()) await this.setConversationRead();
  }

  /** Marks all that is shown as read. What can't be marked now is with the next look. */
  async setConversationRead(): Promise<void> {
    const { conversation } = this;
    if (!conversation) return;
    try {
      await markRead(conversation);
    } catch (error) {
      console.info('A conversation could not be marked as read', error);
      return;
    }
    if (conversation === this.conversation) this._unreadCount = 0;
    this.inbox?.updateConversation(conversation, true);
  }

  startPolling(): void {
    this.loader?.startPolling();
  }

  stopPolling(): void {
    this.loader?.stopPolling();
  }

  waitUntilLoaded(): Deferred<void> {
    const loaded = new Deferred<void>();
    void (this.loader?.finished ?? Promise.resolve()).then(() => loaded.resolve());
    return loaded;
  }

  /** On desktops, leads those who steer by keyboard past the inbox to the field, unless they go on before it is there. */
  async focusField(): Promise<void> {
    const { loader, frame } = this;
    if (vel.mobile || !a11yUtil.accessibilityModeEnabled) return;
    const { activeElement } = document;
    await loader?.finished;
    const isWaiting = loader === this.loader && document.activeElement === activeElement;
    if (!isWaiting) return;
    frame?.composer.focus();
    frame?.composer.element.scrollIntoView({ block: 'nearest' });
  }

  openGroupSettings(): Promise<void> {
    return this.settings.openForGroup();
  }

  closeGroupSettings(): void {
    this.settings.close();
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (vel.mobile) closeOverlay(this, event, options);
  }

  /** Ends the conversation; the element stays for the next one if it is wanted. */
  dispose(keepsElement = false): void {
    this._isDisposed = true;
    this._unreadCount = 0;
    this.loader?.dispose();
    this.loader = undefined;
    this.closeGroupSettings();
    this.frame?.clear();
    if (keepsElement) return;
    this.stopListening?.();
    this.presence?.dispose();
    this.frame?.dispose();
    this.frame = undefined;
    this.inbox?.clearActiveConversation();
    this.inbox = undefined;
  }

  private getFrame(): ConversationFrame {
    if (this.frame) return this.frame;
    this.frame = new ConversationFrame(() => this.loader?.followReader());
    this.presence = new Presence(this.frame.widget, async () => {
      this.isBack = true;
      await this.refresh(true);
      this.isBack = false;
    });
    this.stopListening = outbox.on('sent', (sent) => this.showSent(sent));
    return this.frame;
  }

  private createLoader(
    frame: ConversationFrame,
    conversationID: string,
    conversation?: Conversation,
  ): MessageLoader {
    return new MessageLoader(conversationID, conversation, {
      list: frame.list,
      onPoll: () => {
        if (this.isSeen()) void this.refresh(true);
      },
      onChange: (record, isSilent) => {
        frame.hideLoading();
        this.showRecord();
        // Only who was away needs a line that says where the new messages begin.
        frame.list.draw(record, !isSilent || this.isBack || !this.isSeen());
        this._unreadCount = countUnread(record);
        this.inbox?.updateConversation(record, true);
      },
      onError: (error, isSilent) => {
        frame.hideLoading();
        if (error.type === 'NotFoundException' && this.inbox) this.inbox.removeConversation(conversationID);
        else if (!isSilent && !this.conversation?.messages) frame.showFailure(() => this.tryAgain());
        // A toast would go with the conversation that closes.
        if (!isSilent) void afterTransition().then(() => defaultOnError(error));
      },
    });
  }

  private tryAgain(): void {
    this.frame?.clear();
    this.frame?.showLoading();
    void this.refresh();
  }

  /** Shows what is known of the conversation besides its messages. */
  private showRecord(): void {
    const { conversation, frame } = this;
    this.headerTitle = conversation ? nameConversation(conversation, { noTrailingWhitespace: true }) : '';
    if (this.asOverlay) frame?.widget.setAttribute('aria-label', this.headerTitle);
    frame?.composer.show(conversation);
    frame?.showHeader(conversation, this.asOverlay, {
      close: (event) => this._onClose(event),
      openSettings: () => this.settings.open(),
    });
  }

  private showSent(sent: Conversation): void {
    const { conversation, frame } = this;
    if (!conversation || sent.id !== conversation.id) return;
    frame?.list.draw(renewConversation(conversation, sent));
    frame?.list.scrollToEnd();
    void this.refresh(true);
  }

  private isSeen(): boolean {
    return this.presence?.isSeen() ?? false;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Conversation': typeof ConversationView;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Conversation', ConversationView);
