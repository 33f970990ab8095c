import { domUtil } from '../../core/dom/domUtil';
import { hasDialogMarker } from '../../core/navigation/addresses';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import type { User } from '../../core/records/user';
import type { RegistryModules } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { wait } from '../../core/util/common';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { createFailureNote } from '../../toolkit/lists/createFailureNote';
import { EndlessScrolling } from '../../toolkit/lists/EndlessScrolling';
import type { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import type { PullToRefresh } from '../../toolkit/pullToRefresh/PullToRefresh';
import { defaultOnError } from '../../toolkit/ui/failures';
import { forgetDraft, moveDraft } from '../composer/drafts';
import { outbox } from '../composer/sendDraft';
import { type ConversationOwner, ConversationView } from '../conversation/ConversationView';
import { ConversationList } from '../list/ConversationList';
import { ConversationListChooser, type ListName } from '../list/ConversationListChooser';
import { createTemporary, getPartnerID, isTemporary } from '../records/conversations';
import { whenStill } from '../whenStill';
import { announceMessages } from './announceMessages';
import { ConversationIndex } from './ConversationIndex';
import { createConversationButton, getPhoneHeader } from './createInboxHeader';
import { getConversationPath } from './getConversationPath';
import { InboxLoader } from './InboxLoader';
import './inbox.css';

const { createEl } = domUtil;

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
  widget?: HTMLElement;
  readonly conversation = new ConversationView();
  _activeConversationID?: string;
  private listName: ListName;
  private index: ConversationIndex;
  private loader: InboxLoader;
  /** What was open in each list when the other one was chosen. */
  private readonly lastOpen: { [Name in ListName]?: string } = {};
  private readonly conversationList = new ConversationList({
    blankSlate: i18n.get('widget.chat.inbox.blankslate'),
    onSelect: { callback: (id) => this.showConversation(id, true) },
  });
  private readonly scrolling = new EndlessScrolling({
    scroller: this.conversationList.getWidget(),
    callback: () => this.loadMore(),
    hasMore: () => this.loader.hasMore,
    getApiCall: () => this.loader.isLoading,
  });
  private readonly stopListening = outbox.on('sent', (sent) => {
    if (sent.installationID === this.options.installation.id) this.updateConversation(sent, false, true);
  });
  private chooser?: ConversationListChooser;
  private contacts?: InstanceType<RegistryModules['vel.ui.widget.chatcomponents.Contacts']>;
  private pullToRefresh?: PullToRefresh;

  constructor(private readonly options: InboxOptions) {
    this.listName = options.defaultList ?? 'inbox';
    this.index = new ConversationIndex(options.installation.id, this.listName);
    this.loader = this.createLoader();
  }

  /** The element of the list, which begins to load with it. */
  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = createEl('div', 'inbox page-content scrolling', null, { 'aria-live': 'polite' });
    if (vel.mobile) void this.addPullToRefresh(this.widget);
    else this.widget.append(this.createHeader());
    this.widget.append(this.conversationList.getWidget());
    const { activeConversation } = this.options;
    if (activeConversation && !vel.mobile) this.showConversation(activeConversation);
    this.startList();
    return this.widget;
  }

  getConversationWidget(): HTMLElement {
    return this.conversation.getWidget();
  }

  /** The page's header on phones. */
  getHeader(usual: HeaderOptions): HeaderOptions {
    return getPhoneHeader(usual, {
      listName: this.listName,
      onChoose: (listName) => this.changeList(listName),
      onCreate: this.canCreate() ? this.openContacts : undefined,
    });
  }

  /** Opens a conversation, by default the newest. One that isn't listed loads and then tells where it belongs. */
  showConversation(wantedID?: string, isChosen = false): void {
    const { index, conversation: view } = this;
    const isKnown = wantedID && (index.get(wantedID) || !isTemporary(wantedID));
    const id = isKnown ? wantedID : index.getSorted()[0]?.id;
    if (!id || id === view.conversationID) return;
    this._activeConversationID = id;
    void view.show({ conversation: index.get(id), conversationID: id, inbox: this });
    if (vel.mobile) return;
    this.conversationList.changeSelection(id);
    if (isChosen) navigationMgr.goTo(getConversationPath(this.options.clientView, id));
    else void this.nameInAddress(id);
  }

  switchToInbox(): void {
    this.changeList('inbox');
  }

  isInbox(): boolean {
    return this.listName === 'inbox';
  }

  isArchive(): boolean {
    return this.listName === 'archive';
  }

  getUnreadCount(): number {
    return this.index.getSorted().filter(({ unreadMessagesCount }) => unreadMessagesCount).length;
  }

  /** Begins a conversation with the first of these colleagues, or opens the one that there is. */
  createTemporaryConversation([partner]: User[]): void {
    const user = authMgr.getUser();
    if (!partner?.id || !user) return;
    if (!this.index.findDirect(partner.id)) this.switchToInbox();
    const conversation =
      this.index.findDirect(partner.id) ?? createTemporary(this.options.installation.id, user, partner);
    this.addConversation(conversation);
  }

  /** Shows a conversation that has just begun. */
  addConversation(conversation: Conversation): void {
    if (!this.index.belongs(conversation)) this.switchToInbox();
    this.index.put(conversation);
    this.drawList();
    this.showConversation(conversation.id, true);
  }

  updateConversation(fresh: Conversation, staysInPlace = false, jumpsToInbox = false): void {
    if (!this.index.belongs(fresh)) {
      // A link has led to a conversation of the other list, or its reader has written in the archive.
      const isFollowed = jumpsToInbox || !this.index.get(fresh.id);
      if (fresh.id !== this._activeConversationID || !isFollowed) this.removeFromList(fresh.id);
      else this.changeList(this.isInbox() ? 'archive' : 'inbox', true);
      return;
    }
    const conversation = this.index.put(fresh);
    this.replaceTemporaries();
    if (!this.conversationList.updateListItem(conversation, staysInPlace)) this.drawList();
    this.loader.expectNews();
    this.reportUnread();
  }

  removeConversation(id: string): void {
    const conversation = this.index.get(id);
    if (conversation) forgetDraft(conversation);
    this.removeFromList(id);
  }

  clearActiveConversation(): void {
    if (vel.mobile) this._activeConversationID = undefined;
  }

  /** Loads the list again, and with it the open conversation. */
  refresh(): void {
    void this.conversation.refresh(true);
    if (this.pullToRefresh) this.pullToRefresh.load();
    else void this.loader.load();
  }

  dispose(): void {
    this.stopListening();
    this.loader.dispose();
    this.scrolling._removeScrollHandler();
    this.conversation.dispose();
    this.contacts?.dispose();
    this.pullToRefresh?.dispose();
    this.widget?.remove();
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

  private canCreate(): boolean {
    return authMgr.hasRight('CONTRIBUTE', this.options.installation.rights);
  }

  private createHeader(): HTMLElement {
    const header = createEl('div', 'header');
    this.chooser = new ConversationListChooser({
      selected: this.listName,
      onChange: (listName) => this.changeList(listName as ListName),
      parent: header,
    });
    if (this.canCreate()) header.append(createConversationButton(this.openContacts));
    return header;
  }

  private async addPullToRefresh(area: HTMLElement): Promise<void> {
    const Widget = await zarn.load('vel.ui.widget.PullToRefresh');
    this.pullToRefresh = new Widget(area, { callback: () => this.loader.load() });
  }

  private createLoader(): InboxLoader {
    return new InboxLoader({
      installation: this.options.installation,
      listName: this.listName,
      takeNewest: (...page) => this.takeNewest(...page),
      takeMore: (conversations) => {
        for (const conversation of conversations) this.index.put(conversation);
      },
      onChange: () => {
        this.replaceTemporaries();
        this.drawList();
      },
      onError: (error) => {
        this.conversationList.hideLoading();
        defaultOnError(error);
        if (this.index.getSorted().length) return;
        this.conversationList.getWidget().replaceChildren(createFailureNote(() => this.startList()));
      },
    });
  }
  /** Shows what is known of the list and loads the rest. */
  private startList(): void {
    if (this.index.getSorted().length) this.drawList();
    else {
      this.conversationList.clear();
      this.conversationList.showLoading();
    }
    void this.loader.load();
  }

  private changeList(listName: ListName, keepsConversation = false): void {
    if (listName === this.listName) return;
    this.lastOpen[this.listName] = this._activeConversationID;
    this.listName = listName;
    this.loader.dispose();
    this.index = new ConversationIndex(this.options.installation.id, listName);
    this.loader = this.createLoader();
    this.chooser?.changeSelection(listName);
    if (vel.mobile) this.options.clientView.updateHeader();
    else if (!keepsConversation) {
      this.closeConversation();
      const { [listName]: lastOpen } = this.lastOpen;
      if (lastOpen) this.showConversation(lastOpen);
    }
    this.startList();
  }

  /** Draws the list; on desktops a conversation is always open, by itself the newest. */
  private drawList(): void {
    const conversations = this.index.getSorted();
    this.conversationList.refresh(conversations, this.loader.hasMore);
    if (this._activeConversationID) this.conversationList.changeSelection(this._activeConversationID);
    else if (!vel.mobile && conversations.length) this.showConversation();
    this.scrolling.addScrollHandler();
    this.reportUnread();
  }

  private loadMore(): void {
    this.conversationList.showLoading();
    void this.loader.loadMore();
  }

  private takeNewest(conversations: Conversation[], isComplete: boolean, isPoll: boolean): boolean {
    const { index, _activeConversationID: openID } = this;
    if (isPoll) announceMessages(conversations, { get: (id) => index.get(id), openID });
    const { etag } = index.get(openID) ?? {};
    const left = index.takeNewest(conversations, isComplete);
    for (const { id } of left) if (id !== openID) index.delete(id);
    // The open one stays unless the server says that it is gone or lies in the other list.
    const isConcerned = left.some(({ id }) => id === openID) || index.get(openID)?.etag !== etag;
    if (isPoll && isConcerned) void this.conversation.refresh(true);
    return left.length > 0;
  }

  /** Goes on in the real conversation with a colleague as soon as there is one, also when the colleague began it. */
  private replaceTemporaries(): void {
    for (const temporary of this.index.getSorted().filter(({ id }) => isTemporary(id))) {
      const conversation = this.index.findDirect(getPartnerID(temporary) ?? '');
      if (!conversation || isTemporary(conversation.id)) continue;
      moveDraft(temporary, conversation);
      this.index.delete(temporary.id);
      this.conversationList.removeListItem(temporary);
      if (temporary.id === this._activeConversationID) this.showConversation(conversation.id);
    }
  }

  private removeFromList(id: string): void {
    this.index.delete(id);
    this.conversationList.removeListItem({ id });
    if (id === this._activeConversationID) this.closeConversation();
    this.drawList();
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
    await whenStill();
    navigationMgr.hideAllOverlays(clientView.isOverlay ? clientView : null, { skipTransition: true });
  }

  /** Names a conversation that has opened by itself in the address, unless the reader is on the way to another page. */
  private async nameInAddress(conversationID: string): Promise<void> {
    const { clientView } = this.options;
    // The chat may still be on its way itself, or a dialog has its own entry in the browser's history.
    do await wait(20);
    while (navigationMgr.attempt?.page === clientView || hasDialogMarker(window.location.pathname));
    const path = getConversationPath(clientView, conversationID);
    const isWanted = conversationID === this._activeConversationID && navigationMgr.page === clientView;
    if (!isWanted || navigationMgr.attempt || `/${navigationMgr.getCurrentURL()}` === path) return;
    navigationMgr.goTo(path, undefined, { isRedirect: true });
  }

  private reportUnread(): void {
    if (!vel.mobile) this.options.onUpdateUnreadCount?.(this.getUnreadCount());
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Inbox': typeof Inbox;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Inbox', Inbox);
