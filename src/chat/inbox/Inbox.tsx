import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import type { User } from '../../core/records/user';
import type { RegistryModules } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import type { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import type { PullToRefresh } from '../../toolkit/pullToRefresh/PullToRefresh';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ChangingState } from '../ChangingState';
import { forgetDraft, moveDraft } from '../composer/drafts';
import { outbox } from '../composer/sendDraft';
import type { ConversationView } from '../conversation/ConversationView';
import type { ConversationOwner } from '../conversation/OpenConversation';
import type { ListName } from '../list/ConversationListChooser';
import { createTemporary } from '../records/conversations';
import { ConversationPlace } from './ConversationPlace';
import { getPhoneHeader } from './getPhoneHeader';
import { InboxList } from './InboxList';
import { InboxPane } from './InboxPane';

export interface InboxOptions {
  installation: Installation;
  /** The conversation to open first. */
  activeConversation?: string;
  /** The page around it. */
  clientView: MenuItemComponentPage;
  /** Desktops are told how many conversations are unread. */
  onUpdateUnreadCount?: (count: number) => void;
  defaultList?: ListName;
}

/** The conversations of a chat, in its inbox or in its archive, and the one that is open. */
export class Inbox extends ChangingState implements ConversationOwner {
  list: InboxList;
  widget?: HTMLElement;
  /** Begins a new conversation; missing for those who may only read. */
  readonly onCreate?: () => void;
  private readonly place: ConversationPlace;
  /** What was open when the archive was chosen. */
  private lastInInbox?: string;
  private contacts?: InstanceType<RegistryModules['vel.ui.widget.chatcomponents.Contacts']>;
  private pullToRefresh?: PullToRefresh;
  private readonly stopListening = outbox.on('sent', (sent) => {
    if (sent.installationID === this.options.installation.id) this.updateConversation(sent, false, true);
  });

  constructor(private readonly options: InboxOptions) {
    super();
    const { installation, clientView: page, defaultList = 'inbox' } = options;
    this.place = new ConversationPlace({ page, inbox: this, getIndex: () => this.list.index });
    this.list = this.createList(defaultList);
    if (authMgr.hasRight('CONTRIBUTE', installation.rights ?? []))
      this.onCreate = () => void this.openContacts();
  }

  get conversation(): ConversationView {
    return this.place.view;
  }

  get _activeConversationID(): string | undefined {
    return this.place.id;
  }

  /** The element of the list, which begins to load with it. */
  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = domUtil.createEl('div', 'inbox page-content scrolling', null, { 'aria-live': 'polite' });
    renderThemed(this.widget, <InboxPane inbox={this} />);
    if (vel.mobile) void this.addPullToRefresh(this.widget);
    const { activeConversation } = this.options;
    if (activeConversation && !vel.mobile) this.showConversation(activeConversation);
    void this.list.load();
    return this.widget;
  }

  getConversationWidget(): HTMLElement {
    return this.conversation.getWidget();
  }

  /** The page's header on phones. */
  getHeader(usual: HeaderOptions): HeaderOptions {
    const { list, onCreate } = this;
    return getPhoneHeader(usual, {
      listName: list.name,
      onChoose: (name) => this.changeList(name),
      onCreate,
    });
  }

  /** Opens the conversation that its reader picks from the list; by keyboard, the open one leads to its field. */
  choose(id: string): void {
    if (!vel.mobile && id === this._activeConversationID) void this.conversation.focusField();
    else this.showConversation(id, true);
  }

  /** Opens a conversation, by default the newest. One that isn't listed loads and then tells where it belongs. */
  showConversation(id?: string, isChosen = false): void {
    this.place.open(id, isChosen);
    this.noteChange();
  }

  switchToInbox(): void {
    this.changeList('inbox');
  }

  isInbox(): boolean {
    return this.list.name === 'inbox';
  }

  isArchive(): boolean {
    return this.list.name === 'archive';
  }

  getUnreadCount(): number {
    return this.list.index.getSorted().filter(({ unreadMessagesCount }) => unreadMessagesCount).length;
  }

  /** Begins a conversation with the first of these colleagues, or opens the one that there is. */
  createTemporaryConversation([partner]: User[]): void {
    const user = authMgr.getUser();
    if (!partner?.id || !user) return;
    const find = () => this.list.index.findDirect(partner.id);
    if (!find()) this.switchToInbox();
    this.addConversation(find() ?? createTemporary(this.options.installation.id, user, partner));
  }

  continueEarlier(begun: Conversation, earlier: Conversation): void {
    if (earlier.installationID !== this.options.installation.id) return;
    moveDraft(begun, earlier);
    this.list.remove(begun.id);
    if (!this.list.index.belongs(earlier)) this.changeList(this.isInbox() ? 'archive' : 'inbox', true);
    this.list.put(earlier);
    this.showConversation(earlier.id);
  }

  /** Shows a conversation that has just begun. */
  addConversation(conversation: Conversation): void {
    if (!this.list.index.belongs(conversation)) this.switchToInbox();
    this.list.put(conversation);
    this.showConversation(conversation.id, true);
  }

  updateConversation(fresh: Conversation, _staysInPlace = false, jumpsToInbox = false): void {
    // A link has led to a conversation of the other list, or its reader has written in the archive.
    const leadsList = this.place.leadsList(fresh, jumpsToInbox);
    if (this.list.index.belongs(fresh)) this.list.put(fresh);
    else if (leadsList) this.changeList(this.isInbox() ? 'archive' : 'inbox', true);
    else this.removeFromList(fresh.id);
  }

  removeConversation(id: string): void {
    const isOpen = id === this._activeConversationID;
    // One that has moved to the other list stays open while somebody writes there.
    const conversation = isOpen ? this.conversation.conversation : this.list.index.get(id);
    const isCopied = isOpen && this.conversation.isOver;
    if (conversation && !isCopied) forgetDraft(conversation);
    this.removeFromList(id);
  }

  clearActiveConversation(): void {
    if (!vel.mobile) return;
    this.place.id = undefined;
    this.list.look();
  }

  /** Shows the inbox or the archive. */
  changeList(name: ListName, keepsConversation = false): void {
    if (name === this.list.name) return;
    if (this.isInbox()) this.lastInInbox = this._activeConversationID;
    this.list.dispose();
    this.list = this.createList(name);
    if (vel.mobile) this.options.clientView.updateHeader();
    else if (!keepsConversation) {
      this.place.close();
      const last = this.list.index.get(this.lastInInbox);
      if (last) this.showConversation(last.id);
    }
    this.noteChange();
    void this.list.load();
  }

  /** Loads the list again, and with it the open conversation. */
  refresh(): void {
    void this.conversation.update();
    if (this.pullToRefresh) this.pullToRefresh.load();
    else void this.list.load();
  }

  dispose(): void {
    this.stopListening();
    this.list.dispose();
    this.conversation.dispose();
    this.contacts?.dispose();
    this.pullToRefresh?.dispose();
    unmountNode(this.widget);
    this.widget?.remove();
  }

  private createList(name: ListName): InboxList {
    const list = new InboxList({
      installation: this.options.installation,
      name,
      getOpenID: () => this._activeConversationID,
      onOpenChange: () => void this.conversation.update(),
      onBegin: ({ id }) => this.showConversation(id),
    });
    list.on('changed', () => {
      if (vel.mobile || list !== this.list) return;
      // On desktops a conversation is always open, by itself the newest.
      if (!this._activeConversationID) this.showConversation();
      this.options.onUpdateUnreadCount?.(this.getUnreadCount());
    });
    return list;
  }

  private removeFromList(id: string): void {
    if (id === this._activeConversationID && !this.conversation.isHeld()) this.place.close();
    this.list.remove(id);
  }

  private async openContacts(): Promise<void> {
    try {
      const Contacts = await zarn.load('vel.ui.widget.chatcomponents.Contacts');
      this.contacts ??= new Contacts({ installationID: this.options.installation.id });
      this.contacts.show({ parent: this.widget, inbox: this });
    } catch (error) {
      defaultOnError(error as Error);
    }
  }

  private async addPullToRefresh(widget: HTMLElement): Promise<void> {
    const Widget = await zarn.load('vel.ui.widget.PullToRefresh');
    this.pullToRefresh = new Widget(widget, { callback: () => this.list.load() });
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Inbox': typeof Inbox;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Inbox', Inbox);
