import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import type { User } from '../../core/records/user';
import type { RegistryModules } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import type { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { afterTransition } from '../afterTransition';
import { forgetDraft } from '../composer/drafts';
import { outbox } from '../composer/sendDraft';
import { type ConversationOwner, ConversationView } from '../conversation/ConversationView';
import { ConversationList } from '../list/ConversationList';
import type { ListName } from '../list/ConversationListChooser';
import { createTemporary, isTemporary } from '../records/conversations';
import { goToConversation, nameInAddress } from './conversationAddress';
import { getPhoneHeader } from './createInboxHeader';
import { findEarlierConversation } from './findEarlierConversation';
import { InboxFrame } from './InboxFrame';
import { InboxList } from './InboxList';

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
export class Inbox implements ConversationOwner {
  readonly conversation = new ConversationView();
  _activeConversationID?: string;
  private readonly rows = new ConversationList({
    blankSlate: i18n.get('widget.chat.inbox.blankslate'),
    onSelect: { callback: (id) => this.showConversation(id, true) },
  });
  private list: InboxList;
  /** What was open when the archive was chosen. */
  private lastInInbox?: string;
  private frame?: InboxFrame;
  private contacts?: InstanceType<RegistryModules['vel.ui.widget.chatcomponents.Contacts']>;
  private readonly stopListening = outbox.on('sent', (sent) => {
    if (sent.installationID === this.options.installation.id) this.updateConversation(sent, false, true);
  });

  constructor(private readonly options: InboxOptions) {
    this.list = this.createList(options.defaultList ?? 'inbox');
  }

  get widget(): HTMLElement | undefined {
    return this.frame?.widget;
  }

  /** The element of the list, which begins to load with it. */
  getWidget(): HTMLElement {
    if (this.frame) return this.frame.widget;
    this.frame = new InboxFrame({
      rows: this.rows.getWidget(),
      listName: this.list.name,
      onChooseList: (name) => this.changeList(name),
      onCreate: this.getWayToCreate(),
      load: () => this.list.load(),
    });
    const { activeConversation } = this.options;
    if (activeConversation && !vel.mobile) this.showConversation(activeConversation);
    this.list.start();
    return this.frame.widget;
  }

  getConversationWidget(): HTMLElement {
    return this.conversation.getWidget();
  }

  /** The page's header on phones. */
  getHeader(usual: HeaderOptions): HeaderOptions {
    return getPhoneHeader(usual, {
      listName: this.list.name,
      onChoose: (listName) => this.changeList(listName),
      onCreate: this.getWayToCreate(),
    });
  }

  /** Opens a conversation, by default the newest. One that isn't listed loads and then tells where it belongs. */
  showConversation(wantedID?: string, isChosen = false): void {
    const { conversation: view, options } = this;
    const { isTransitioning } = navigationMgr;
    if (isTransitioning?.method === 'hideOverlay' && isTransitioning.page === view) {
      // The end of the last conversation would take this one along.
      void afterTransition().then(
        () => this.widget?.isConnected && this.showConversation(wantedID, isChosen),
      );
      return;
    }
    const { index } = this.list;
    const isKnown = wantedID && (index.get(wantedID) || !isTemporary(wantedID));
    const id = isKnown ? wantedID : index.getSorted()[0]?.id;
    if (!id) return;
    this._activeConversationID = id;
    if (id !== view.conversationID) {
      void view.show({ conversation: index.get(id), conversationID: id, inbox: this });
    }
    if (vel.mobile) return;
    this.rows.changeSelection(id);
    if (isChosen) {
      goToConversation(options.clientView, id);
      void view.focusField();
    } else void nameInAddress(options.clientView, id, () => id === this._activeConversationID);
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
    const known = find();
    this.addConversation(known ?? createTemporary(this.options.installation.id, user, partner));
    if (!known) void this.addEarlier(partner);
  }

  /** Shows a conversation that has just begun. */
  addConversation(conversation: Conversation): void {
    if (!this.list.index.belongs(conversation)) this.switchToInbox();
    this.list.index.put(conversation);
    this.list.draw();
    this.showConversation(conversation.id, true);
  }

  updateConversation(fresh: Conversation, staysInPlace = false, jumpsToInbox = false): void {
    const { index } = this.list;
    // A link has led to a conversation of the other list, or its reader has written in the archive.
    const isFollowed = fresh.id === this._activeConversationID && (jumpsToInbox || !index.get(fresh.id));
    if (index.belongs(fresh)) this.list.update(fresh, staysInPlace);
    else if (isFollowed) this.changeList(this.isInbox() ? 'archive' : 'inbox', true);
    else this.removeFromList(fresh.id);
  }

  removeConversation(id: string): void {
    const conversation = this.list.index.get(id);
    if (conversation) forgetDraft(conversation);
    this.removeFromList(id);
  }

  clearActiveConversation(): void {
    if (vel.mobile) this._activeConversationID = undefined;
  }

  /** Loads the list again, and with it the open conversation. */
  refresh(): void {
    void this.conversation.refresh(true);
    this.frame?.reload();
  }

  dispose(): void {
    this.stopListening();
    this.list.dispose();
    this.conversation.dispose();
    this.contacts?.dispose();
    this.frame?.dispose();
  }

  private createList(name: ListName): InboxList {
    return new InboxList({
      installation: this.options.installation,
      name,
      rows: this.rows,
      getOpenID: () => this._activeConversationID,
      onDraw: () => {
        if (vel.mobile) return;
        // On desktops a conversation is always open, by itself the newest.
        if (!this._activeConversationID) this.showConversation();
        this.options.onUpdateUnreadCount?.(this.getUnreadCount());
      },
      onOpenChange: () => void this.conversation.refresh(true),
      onBegin: ({ id }) => this.showConversation(id),
    });
  }

  /** Shows what was written before in place of the new conversation. */
  private async addEarlier(partner: User): Promise<void> {
    const earlier = await findEarlierConversation(partner);
    const isHere = earlier?.installationID === this.options.installation.id;
    if (earlier && isHere && this.list.index.belongs(earlier)) this.list.update(earlier, true);
  }

  private changeList(name: ListName, keepsConversation = false): void {
    if (name === this.list.name) return;
    if (this.isInbox()) this.lastInInbox = this._activeConversationID;
    this.list.dispose();
    this.list = this.createList(name);
    this.frame?.showName(name);
    if (vel.mobile) this.options.clientView.updateHeader();
    else if (!keepsConversation) {
      this.closeConversation();
      const last = this.list.index.get(this.lastInInbox);
      if (last) this.showConversation(last.id);
    }
    this.list.start();
  }

  private removeFromList(id: string): void {
    this.list.remove(id);
    if (id === this._activeConversationID) this.closeConversation();
    this.list.draw();
  }

  private closeConversation(): void {
    const { conversation: view } = this;
    this._activeConversationID = undefined;
    if (navigationMgr.history.includes(view)) {
      void this.closeOverlays();
      return;
    }
    // Beside the list, or on its way to a phone's screen.
    view.dispose(true);
    view.widget?.classList.add('hidden');
  }

  /** Closes all that lies over the list. */
  private async closeOverlays(): Promise<void> {
    const { clientView } = this.options;
    await afterTransition();
    navigationMgr.hideAllOverlays(clientView.isOverlay ? clientView : null, { skipTransition: true });
  }

  private readonly openContacts = async (): Promise<void> => {
    try {
      const Contacts = await zarn.load('vel.ui.widget.chatcomponents.Contacts');
      this.contacts ??= new Contacts({ installationID: this.options.installation.id });
      this.contacts.show({ parent: this.widget, inbox: this });
    } catch (error) {
      defaultOnError(error as Error);
    }
  };

  /** What begins a new conversation; nothing for those who may only read. */
  private getWayToCreate(): (() => void) | undefined {
    const mayCreate = authMgr.hasRight('CONTRIBUTE', this.options.installation.rights);
    return mayCreate ? this.openContacts : undefined;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Inbox': typeof Inbox;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Inbox', Inbox);
