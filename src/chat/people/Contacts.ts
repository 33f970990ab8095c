import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import { closeTopLayer } from '../../core/navigation/layers';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, PageObject } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import type { Group, User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import type { Header } from '../../toolkit/header/Header';
import { closeOverlay, getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { defaultOnError } from '../../toolkit/ui/failures';
import { coverParent } from '../coverParent';
import { whenStill } from '../whenStill';
import { ContactList } from './ContactList';
import type { ContactsInbox, ContactsOptions, ContactsShowOptions } from './ContactsOptions';
import {
  createActionButton,
  createDesktopHeader,
  createMobileHeader,
  getContactsTitle,
} from './createContactsHeader';
import { ParticipantChoice } from './ParticipantChoice';
import './contacts.css';

const { createEl } = domUtil;

/** The most that take part in a group conversation; a group of people counts as one. */
const LARGEST_GROUP = 128;

/** Lets people choose with whom they write: one colleague, the members of a new group, or more for a group that there is. */
export class Contacts implements PageObject {
  readonly id = 'contacts';
  widget?: HTMLElement;
  content?: HTMLElement;
  inbox?: ContactsInbox;
  /** The choice of one colleague from which this group was begun. */
  siblingPanel?: ContactsShowOptions['sibling'];
  _isDisposed = true;
  private isBuilt = false;
  private readonly choice = new ParticipantChoice();
  private readonly groupMode: boolean;
  private list?: ContactList;
  private phoneHeader?: Header;
  private readonly meta = createEl('div', 'meta', null, { role: 'text', tabindex: 0 });
  /** Goes on to a group, creates it or, in a group that there is, shows that changes are being saved. */
  private action: HTMLElement = createEl('span');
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

  getWidget(): HTMLElement {
    return this.widget ?? this.build();
  }

  show(options?: ContactsShowOptions | null): void {
    const { parent, inbox, sibling, selectedUserIDs = new Map(), skipDispose, forceOverlay } = options ?? {};
    const isShownAgain = this.isBuilt && !skipDispose;
    if (isShownAgain) this.dispose(true);
    const widget = this.isBuilt && this.widget ? this.widget : this.build();
    this.choice.begin(selectedUserIDs);
    this.inbox = inbox;
    this.siblingPanel = sibling;
    this._isDisposed = false;
    this.updateMetaArea();
    if (isShownAgain) this.list?.search.autocomplete.reloadData();
    if (vel.mobile || forceOverlay) {
      void whenStill().then(() => this._isDisposed || navigationMgr.showOverlay(this));
    } else if (parent && !this.uncover) {
      this.uncover = coverParent(parent, widget);
      this.list?.search.input.focus();
    }
  }

  getSelectedUsers(options: { onlyIDs: true }): string[];
  getSelectedUsers(options?: { onlyIDs?: false }): User[];
  getSelectedUsers({ onlyIDs = false } = {}): string[] | User[] {
    const ids = this.choice.getIDs('user');
    return onlyIDs ? ids : (this.list?.getUsers(ids) ?? []);
  }

  getSelectedGroups(options: { onlyIDs: true }): string[];
  getSelectedGroups(options?: { onlyIDs?: false }): Group[];
  getSelectedGroups({ onlyIDs = false } = {}): string[] | Group[] {
    const ids = this.choice.getIDs('userGroup');
    return onlyIDs ? ids : (this.list?.getGroups(ids) ?? []);
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.options.editMode) this.options.refreshMembersCallback?.();
    if (navigationMgr.history.includes(this)) closeOverlay(this, event, options);
    else this.dispose();
  }

  /** On phones the search lies over the header; the way back closes it first. */
  _isSearchOpen(): boolean {
    return vel.mobile && Boolean(this.list?.search._isActive);
  }

  _closeSearch(): void {
    this.list?.search.cancel();
  }

  /** Forgets what was chosen; the elements stay for the next time if they are wanted. */
  dispose(keepsElements = false): void {
    this._isDisposed = true;
    this.isCreating = false;
    abortCall(this.call);
    this.choice.begin(new Map());
    if (!keepsElements) this.remove();
    this.list?.clear();
  }

  /** The element stays known, for an overlay may still be closing. */
  private remove(): void {
    if (!this.isBuilt) return;
    this.isBuilt = false;
    this.uncover?.();
    this.uncover = undefined;
    this.widget?.remove();
    this.phoneHeader?.dispose();
    this.list?.dispose();
    // On phones it is an overlay of its own.
    if (!vel.mobile) this.groupPanel?.dispose();
  }

  private build(): HTMLElement {
    const { groupMode, meta } = this;
    const { installationID, editMode, headless, renderMe = false } = this.options;
    const isMobile = vel.mobile;
    const widget = createEl('div', 'contacts');
    widget.classList.toggle('with-multi-select', groupMode);
    widget.addEventListener('keydown', (event) => this.onKeyDown(event), true);
    this.list = new ContactList({
      installationID,
      groupMode,
      renderMe,
      search: { framed: isMobile, activeByDefault: !isMobile },
      getState: (id) => this.choice.getState(id),
      onChoose: (id) => this.choose(id),
    });
    const { search } = this.list;
    this.action = editMode
      ? createEl('span', 'loader-slot right', null, { 'aria-hidden': 'true' })
      : this.createAction();
    const parts = { groupMode, action: this.action, onClose: (event: Event) => this._onClose(event) };
    const searchWidget = api.search.available ? [search.getWidget()] : [];
    if (isMobile) {
      widget.classList.add('page', getOverlayTransition());
      this.phoneHeader = createMobileHeader(parts, () => search.show());
      widget.append(this.phoneHeader.getWidget(), ...searchWidget, meta);
    } else {
      widget.classList.toggle('with-search', api.search.available);
      const header = headless ? [] : [createDesktopHeader(parts)];
      widget.append(...(editMode ? [meta, ...header, ...searchWidget] : [...header, ...searchWidget, meta]));
    }
    this.content = createEl('div', 'page-content scrolling', null, null, widget);
    this.content.append(this.list.element);
    this.widget = widget;
    this.isBuilt = true;
    return widget;
  }

  private createAction(): HTMLButtonElement {
    return createActionButton(this.groupMode, () => {
      if (this.groupMode) void this.create();
      else this.openGroupPanel();
    });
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
    this.choice.toggle(id, this.list?.users.has(id) ? 'user' : 'userGroup');
    this.list?.update(id);
    this.updateMetaArea();
  }

  /** Changes the group on the server. Until that has answered, the row can't be changed again. */
  private change(id: string, action: 'add' | 'remove'): void {
    this.choice.changing.add(id);
    this.list?.update(id);
    this.showChanges();
    const onChanged = (result: 'done' | 'fail') => {
      if (!this.choice.changing.delete(id)) return;
      if (result === 'fail') this.toggle(id);
      else this.list?.update(id);
      this.showChanges(result);
    };
    this.options.changeMemberCallback?.(id, action, onChanged, true);
  }

  private showChanges(result?: 'done' | 'fail'): void {
    const isSaving = this.choice.changing.size > 0;
    this.action.replaceChildren();
    if (isSaving) new Spinner({ parent: this.action, cssClass: 'alone' });
    this.action.classList.toggle('done', !isSaving && result === 'done');
  }

  private updateMetaArea(): void {
    if (!this.groupMode) return;
    this.meta.textContent = this.choice.describe();
    if (!this.options.editMode) this.action.toggleAttribute('disabled', !this.choice.size);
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
    // On phones the conversation comes over this, perhaps after a picker that still moves. Then nobody sees this go.
    for (let moves = 0; moves < 2; moves++) await whenStill();
    const { siblingPanel } = this;
    this._onClose(null, { skipTransition: true });
    siblingPanel?._onClose?.(null, { skipTransition: true });
    // On phones, the keyboard would cover what has been written before.
    if (!vel.mobile) this.inbox?.conversation.widget?.querySelector('textarea')?.focus();
  }

  private async createGroup(): Promise<Conversation | undefined> {
    const { list, meta } = this;
    const participantIDs = [
      ...this.getSelectedUsers({ onlyIDs: true }),
      ...this.getSelectedGroups({ onlyIDs: true }),
    ];
    const spinner = new Spinner({ parent: meta, cssClass: 'alone' });
    list?.element.classList.add('loading');
    try {
      this.call = api.createConversation(this.options.installationID, { participantIDs, type: 'group' });
      return await this.call;
    } catch (error) {
      this.isCreating = false;
      defaultOnError(error as ApiError);
      return undefined;
    } finally {
      list?.element.classList.remove('loading');
      spinner.wrapper.remove();
    }
  }

  /** Arrows lead from the field through the list and back. Escape first clears the field, then closes the picker. */
  private onKeyDown(event: KeyboardEvent): void {
    const { key, target } = event;
    const input = this.list?.search.input;
    const isWritten = target === input && input?.value;
    if (event.isComposing) return;
    if (key === 'ArrowDown' || key === 'ArrowUp') {
      if (!this.list?.moveFocus(target, key === 'ArrowDown')) return;
    } else if (key === 'Escape' && !isWritten && !vel.mobile) {
      if (this.options.headless) closeTopLayer();
      else this._onClose(event);
    } else return;
    event.preventDefault();
    event.stopPropagation();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Contacts': typeof Contacts;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Contacts', Contacts);
