import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, PageObject } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import type { Group, User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { closeOverlay } from '../../toolkit/pages/closeOverlay';
import { defaultOnError } from '../../toolkit/ui/failures';
import { afterTransition } from '../afterTransition';
import { coverParent } from '../coverParent';
import { ContactsFrame } from './ContactsFrame';
import type { ContactsInbox, ContactsOptions, ContactsShowOptions } from './ContactsOptions';
import { getContactsTitle } from './createContactsHeader';
import { ParticipantChoice } from './ParticipantChoice';

/** The most that take part in a group conversation; a group of people counts as one. */
const LARGEST_GROUP = 128;

/** Lets people choose with whom they write: one colleague, the members of a new group, or more for a group that there is. */
export class Contacts implements PageObject {
  readonly id = 'contacts';
  inbox?: ContactsInbox;
  /** The choice of one colleague from which this group was begun. */
  siblingPanel?: ContactsShowOptions['sibling'];
  _isDisposed = true;
  private readonly choice = new ParticipantChoice();
  private readonly groupMode: boolean;
  /** Stays known when it has gone from the page, for an overlay may still be closing. */
  private frame?: ContactsFrame;
  private groupPanel?: Contacts;
  private isCreating = false;
  private call?: PendingCall<Conversation>;
  private uncover?: () => void;

  constructor(private readonly options: ContactsOptions) {
    this.groupMode = options.groupMode === true;
  }

  get headerTitle(): string {
    return getContactsTitle(this.groupMode);
  }

  get widget(): HTMLElement | undefined {
    return this.frame?.widget;
  }

  get content(): HTMLElement | undefined {
    return this.frame?.content;
  }

  getWidget(): HTMLElement {
    return this.widget ?? this.build().widget;
  }

  show(options?: ContactsShowOptions | null): void {
    const { parent, inbox, sibling, selectedUserIDs = new Map(), skipDispose, forceOverlay } = options ?? {};
    const built = this.frame?.isDisposed ? undefined : this.frame;
    const isShownAgain = built && !skipDispose;
    if (isShownAgain) this.dispose(true);
    const frame = built ?? this.build();
    this.choice.begin(selectedUserIDs);
    this.inbox = inbox;
    this.siblingPanel = sibling;
    this._isDisposed = false;
    frame.showCount();
    const { autocomplete, input } = frame.list.search;
    if (isShownAgain) autocomplete.reloadData();
    if (vel.mobile || forceOverlay) {
      void afterTransition().then(() => this._isDisposed || navigationMgr.showOverlay(this));
    } else if (parent && !this.uncover) {
      this.uncover = coverParent(parent, frame.widget);
      input.focus();
    }
  }

  getSelectedUsers(options: { onlyIDs: true }): string[];
  getSelectedUsers(options?: { onlyIDs?: false }): User[];
  getSelectedUsers({ onlyIDs = false } = {}): string[] | User[] {
    const ids = this.choice.getIDs('user');
    return onlyIDs ? ids : (this.frame?.list.getUsers(ids) ?? []);
  }

  getSelectedGroups(options: { onlyIDs: true }): string[];
  getSelectedGroups(options?: { onlyIDs?: false }): Group[];
  getSelectedGroups({ onlyIDs = false } = {}): string[] | Group[] {
    const ids = this.choice.getIDs('userGroup');
    return onlyIDs ? ids : (this.frame?.list.getGroups(ids) ?? []);
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.options.editMode) this.options.refreshMembersCallback?.();
    if (navigationMgr.history.includes(this)) closeOverlay(this, event, options);
    else this.dispose();
  }

  /** On phones the search lies over the header; the way back closes it first. */
  _isSearchOpen(): boolean {
    return vel.mobile && Boolean(this.frame?.list.search._isActive);
  }

  _closeSearch(): void {
    this.frame?.list.search.cancel();
  }

  /** Forgets what was chosen; the elements stay for the next time if they are wanted. */
  dispose(keepsElements = false): void {
    this._isDisposed = true;
    this.isCreating = false;
    abortCall(this.call);
    this.choice.begin(new Map());
    if (!keepsElements) this.remove();
    this.frame?.list.clear();
  }

  private remove(): void {
    if (!this.frame || this.frame.isDisposed) return;
    this.uncover?.();
    this.uncover = undefined;
    this.frame.dispose();
    // On phones it is an overlay of its own.
    if (!vel.mobile) this.groupPanel?.dispose();
  }

  private build(): ContactsFrame {
    this.frame = new ContactsFrame({
      ...this.options,
      groupMode: this.groupMode,
      choice: this.choice,
      onChoose: (id) => this.choose(id),
      onGoOn: () => {
        if (this.groupMode) void this.create();
        else this.openGroupPanel();
      },
      onClose: (event) => this._onClose(event),
    });
    return this.frame;
  }

  private openGroupPanel(): void {
    const { inbox, widget } = this;
    this.groupPanel = new Contacts({ installationID: this.options.installationID, groupMode: true });
    this.groupPanel.show({ parent: widget?.parentElement ?? inbox?.widget, inbox, sibling: this });
  }

  private choose(id: string): void {
    const { groupMode, choice } = this;
    const room = this.options.renderMe ? LARGEST_GROUP : LARGEST_GROUP - 1;
    const isChosen = choice.has(id);
    if (groupMode && !isChosen && choice.size >= room) {
      const text = i18n.get('widget.chat.contacts.group.limit_reached', [LARGEST_GROUP]);
      getGrowlAdapter().show(text, { type: 'error' });
      return;
    }
    this.toggle(id);
    if (this.options.editMode) this.change(id, isChosen ? 'remove' : 'add');
    else if (!groupMode) void this.create();
  }

  private toggle(id: string): void {
    const { choice, frame } = this;
    choice.toggle(id, frame?.list.users.has(id) ? 'user' : 'userGroup');
    frame?.list.update(id);
    frame?.showCount();
  }

  /** Changes the group on the server. Until that has answered, the row can't be changed again. */
  private change(id: string, action: 'add' | 'remove'): void {
    const { choice, frame } = this;
    choice.changing.add(id);
    frame?.list.update(id);
    frame?.showChanges();
    const onChanged = (result: 'done' | 'fail') => {
      if (!choice.changing.delete(id)) return;
      if (result === 'fail') this.toggle(id);
      else frame?.list.update(id);
      frame?.showChanges(result);
    };
    this.options.changeMemberCallback?.(id, action, onChanged, true);
  }

  /** Begins the conversation with those who are chosen. */
  private async create(): Promise<void> {
    if (!this.choice.size || this.isCreating) return;
    this.isCreating = true;
    if (this.groupMode) {
      const conversation = await this.createGroup();
      if (!conversation) return;
      this.inbox?.addConversation(conversation);
    } else this.inbox?.createTemporaryConversation(this.getSelectedUsers());
    // On phones the conversation slides over this picker, perhaps after another overlay. Then nobody sees the picker go.
    for (let moves = 0; moves < 2; moves++) await afterTransition();
    const { siblingPanel } = this;
    this._onClose(null, { skipTransition: true });
    siblingPanel?._onClose?.(null, { skipTransition: true });
    // On phones, the keyboard would cover what has been written before.
    if (!vel.mobile) this.inbox?.conversation.widget?.querySelector('textarea')?.focus();
  }

  private async createGroup(): Promise<Conversation | undefined> {
    const participantIDs = [
      ...this.getSelectedUsers({ onlyIDs: true }),
      ...this.getSelectedGroups({ onlyIDs: true }),
    ];
    const endProgress = this.frame?.showCreating();
    try {
      this.call = api.createConversation(this.options.installationID, { participantIDs, type: 'group' });
      return await this.call;
    } catch (error) {
      this.isCreating = false;
      defaultOnError(error as ApiError);
      return undefined;
    } finally {
      endProgress?.();
    }
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Contacts': typeof Contacts;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Contacts', Contacts);
