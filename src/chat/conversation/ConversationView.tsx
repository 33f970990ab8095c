/*
 * Keeps one element for conversations that follow each other and renders the pane into it. show()
 * ends the conversation before, makes a new OpenConversation and draws it; loading, polling and
 * marking as read are then passed on to that object. Whether anything is open depends on the open
 * field alone, from which record, ID and disposed state are read. Title, dialog label and phone
 * header are kept in step here, outside the pane. The element is built on first need and lasts
 * until dispose() is called without keepsElement.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { Deferred } from '../../core/deferred/Deferred';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { nameConversation } from '../../toolkit/names/names';
import { closeOverlay, getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { goHome } from '../../toolkit/pages/goHome';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { outbox } from '../composer/sendDraft';
import { isTemporary, renewConversation } from '../records/conversations';
import { ConversationPane } from './ConversationPane';
import { ConversationSettings } from './ConversationSettings';
import { type ConversationOwner, OpenConversation } from './OpenConversation';
import { PhoneHeader } from './PhoneHeader';
import { Presence } from './Presence';

interface ConversationData extends NavigationData {
  conversation?: Conversation;
  conversationID?: string;
  inbox?: ConversationOwner;
}

/** One conversation after the other. On phones it lies over the inbox, or stands alone when a link leads to it. */
export class ConversationView implements PageObject {
  readonly id = '';
  headerTitle = '';
  /**
   * Missing before the first getWidget() and after a full dispose(); draw() does nothing then.
   */
  widget?: HTMLElement;
  inbox?: ConversationOwner;
  asOverlay = false;
  private open?: OpenConversation;
  /**
   * Gets the view itself and not a record, so it finds the conversation that is open at the time
   * of each call.
   */
  private readonly settings = new ConversationSettings(this, () => this.draw());
  private phoneHeader?: PhoneHeader;
  private presence?: Presence;
  private stopListening?: () => void;

  get conversation(): Conversation | undefined {
    return this.open?.conversation;
  }

  get conversationID(): string | undefined {
    return this.open?.conversationID;
  }

  /**
   * Looked up each time because the pane renders this element; it is there only once draw() has
   * run.
   */
  get content(): HTMLElement | null | undefined {
    return this.widget?.querySelector<HTMLElement>('.page-content');
  }

  get isOver(): boolean {
    return this.open?.isOver ?? false;
  }

  get _isDisposed(): boolean {
    return !this.open;
  }

  getWidget(): HTMLElement {
    // build() sets the field itself as well, since the draw() within it needs the element before
    // this assignment is done.
    this.widget ??= this.build();
    return this.widget;
  }

  async show(data?: ConversationData | null): Promise<void> {
    const { conversation, conversationID = conversation?.id, inbox, forceOverlay } = data ?? {};
    // A temporary conversation can't be opened without an inbox, and without any ID there is
    // nothing to show. Both cases leave before the present conversation is touched.
    if (!conversationID || (isTemporary(conversationID) && !inbox)) {
      goHome();
      return;
    }
    // Ends the old conversation while the element stays, so a second show() reuses it along with
    // its listeners.
    this.clear();
    this.inbox = inbox;
    this.asOverlay = vel.mobile || Boolean(forceOverlay);
    const widget = this.getWidget();
    widget.classList.toggle('standalone', !inbox);
    widget.classList.remove('hidden');
    // Asks for the presence at each call. Without one, nothing counts as seen.
    const isSeen = () => this.presence?.isSeen() ?? false;
    this.open = new OpenConversation(conversationID, conversation, { inbox, isSeen });
    // The pane follows changes by itself, so only what lies outside it has to be renewed here.
    this.open.on('changed', () => this.showTitle());
    // Not awaited, so that the pane is drawn at once with what is known so far.
    void this.open.look();
    this.draw();
    if (!this.asOverlay) return;
    if (navigationMgr.isTransitioning) await navigationMgr.waitForOverlays();
    // Another conversation may have been opened during the wait, or this one closed. If A waits
    // and B is opened, the ID is now that of B, so the call for A ends here and the one for B
    // shows the overlay.
    if (this.conversationID === conversationID) navigationMgr.showOverlay(this);
  }

  /** Asks for what is new after its reader has done something. A silent load shows no message when it fails. */
  async refresh(isSilent = false): Promise<void> {
    await this.open?.refresh(isSilent);
  }

  /** Asks in silence for what others may have done. */
  async update(): Promise<void> {
    await this.open?.update();
  }

  /** Whether somebody is writing here. Then no other conversation takes its place by itself. */
  isHeld(): boolean {
    return this.open?.isHeld() ?? false;
  }

  async setConversationRead(): Promise<void> {
    await this.open?.setRead();
  }

  startPolling(): void {
    this.open?.startPolling();
  }

  stopPolling(): void {
    this.open?.stopPolling();
  }

  waitUntilLoaded(): Deferred<void> {
    const loaded = new Deferred<void>();
    // With nothing open there is nothing to wait for, and the answer comes right away.
    void (this.open?.finished ?? Promise.resolve()).then(() => loaded.resolve());
    return loaded;
  }

  /** On desktops, leads those who steer by keyboard past the inbox to the field, unless they go on before it is there. */
  async focusField(): Promise<void> {
    const { open } = this;
    if (vel.mobile || !open || !a11yUtil.accessibilityModeEnabled) return;
    const { activeElement } = document;
    await open.finished;
    // Both must be as they were before the wait: the same open conversation and the same focused
    // element.
    const isWaiting = open === this.open && document.activeElement === activeElement;
    if (!isWaiting) return;
    // Focus alone would let the browser scroll as it likes. The next line scrolls just as far as
    // needed, and not at all if the field is in view.
    open.field.current?.focus({ preventScroll: true });
    open.field.current?.scrollIntoView({ block: 'nearest' });
  }

  openGroupSettings(isSilent?: boolean): Promise<void> {
    return this.settings.openForGroup(isSilent);
  }

  closeGroupSettings(): void {
    this.settings.close();
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (vel.mobile) closeOverlay(this, event, options);
  }

  /** Ends the conversation; the element stays for the next one if it is wanted. */
  dispose(keepsElement = false): void {
    // Drawing without an open conversation empties the pane and the title. With keepsElement it
    // ends there: the listeners stay, and the inbox isn't told.
    this.clear();
    this.draw();
    if (keepsElement) return;
    this.stopListening?.();
    this.presence?.dispose();
    this.phoneHeader?.dispose();
    // React has to let go of its tree before the element is dropped, so that effects in the pane
    // are cleaned up.
    unmountNode(this.widget);
    this.widget?.remove();
    this.widget = undefined;
    this.inbox?.clearActiveConversation();
    this.inbox = undefined;
  }

  private build(): HTMLElement {
    const classes = vel.mobile ? `page ${getOverlayTransition()}` : 'hidden';
    const attributes = { role: 'log', 'aria-atomic': 'false' };
    const widget = domUtil.createEl('div', `conversation ${classes}`, null, attributes);
    this.widget = widget;
    // Comes before the presence is made, which needs the content element that the pane renders.
    this.draw();
    if (vel.mobile) {
      const actions = { close: (event: Event) => this._onClose(event), openSettings: this.openSettings };
      this.phoneHeader = new PhoneHeader(widget, actions);
    }
    // Reads the open field when it is called, so one presence serves all conversations shown in
    // this element.
    this.presence = new Presence(this.content as HTMLElement, () => void this.open?.update(true));
    this.stopListening = outbox.on('sent', (sent) => this.showSent(sent));
    return widget;
  }

  /**
   * An arrow function in a field keeps its this when handed to the pane and the phone header, and
   * stays the same function from one draw to the next.
   */
  private readonly openSettings = (): void => this.settings.open();

  /** Makes room for another conversation. */
  private clear(): void {
    this.open?.dispose();
    this.open = undefined;
    // The settings belong to the conversation that ends. Closing them also aborts a panel still on
    // its way, which would otherwise open over the next one.
    this.closeGroupSettings();
  }

  private draw(): void {
    // The settings may report a change when there is no element, and that must not build one.
    if (!this.widget) return;
    renderThemed(this.widget, <ConversationPane open={this.open} openSettings={this.openSettings} />);
    this.showTitle();
  }

  private showTitle(): void {
    const { conversation, asOverlay } = this;
    this.headerTitle = conversation ? nameConversation(conversation, { noTrailingWhitespace: true }) : '';
    if (asOverlay) this.widget?.setAttribute('aria-label', this.headerTitle);
    this.phoneHeader?.show(conversation, asOverlay);
  }

  private showSent(sent: Conversation): void {
    const { open, conversation } = this;
    // The outbox tells of messages sent in any conversation, also one left in the meantime. Only
    // the one shown here matters.
    if (!open || !conversation || sent.id !== conversation.id) return;
    // Record and place are brought up to date before noteChange(), so whoever hears of the change
    // finds both. The update after that asks for whatever else is new.
    renewConversation(conversation, sent);
    open.place.goToNewest();
    open.noteChange();
    void open.update();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Conversation': typeof ConversationView;
  }
}
// Runs when the module is imported; from then on the class can be had from the registry by this
// name, with the type declared above.
zarn.setModule('vel.ui.widget.chatcomponents.Conversation', ConversationView);
