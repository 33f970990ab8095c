import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import { closeTopLayer } from '../../core/navigation/layers';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import type { Group, User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { isAnswerLost } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import type { UsualHeader } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ChatPanel } from '../ChatPanel';
import { ContactSearch } from './ContactSearch';
import type { ContactsInbox, ContactsOptions, ContactsShowOptions } from './ContactsOptions';
import { ContactsPanel } from './ContactsPanel';
import { createGroup } from './createGroup';
import { listenToKeys } from './listenToKeys';
import { ParticipantChoice } from './ParticipantChoice';
import './contacts.css';

/** The most that take part in a group conversation; a group of people counts as one. */
const LARGEST_GROUP = 128;

/** Lets people choose with whom they write: one colleague, the members of a new group, or more for a group that there is. */
export class Contacts extends ChatPanel {
  inbox?: ContactsInbox;
  /** The choice of one colleague from which this group was begun. */
  siblingPanel?: ContactsShowOptions['sibling'];
  private readonly choice = new ParticipantChoice();
  private readonly groupMode: boolean;
  private search?: ContactSearch;
  private groupPanel?: Contacts;
  private isCreating = false;
  /** Gives up the group that is being created. */
  private creation?: AbortController;
  /** In a group that there is, phones show in the header that a choice is being saved, and that the last one is. */
  private readonly savingSign = domUtil.createEl('span', 'loader-slot right', null, {
    'aria-hidden': 'true',
  });

  constructor(private readonly options: ContactsOptions) {
    super('contacts');
    this.groupMode = options.groupMode === true;
    this.title = i18n.get(`widget.chat.contacts.title${this.groupMode ? '.multiple' : ''}`);
  }

  override get classNames(): string {
    const hasSearch = !vel.mobile && api.search.available;
    return [this.groupMode && 'with-multi-select', hasSearch && 'with-search'].filter(Boolean).join(' ');
  }

  override async show(options?: ContactsShowOptions | null): Promise<void> {
    const { parent, inbox, sibling, selectedUserIDs = new Map(), skipDispose, forceOverlay } = options ?? {};
    const isShownAgain = this.widget && !skipDispose;
    if (isShownAgain) this.dispose(true);
    Object.assign(this, { inbox, siblingPanel: sibling, _isDisposed: false });
    this.isOverlay = Boolean(vel.mobile || forceOverlay);
    this.choice.begin(selectedUserIDs);
    void this.open(parent);
    this.renderTree();
    if (isShownAgain) this.search?.restart();
    if (!this.isOverlay && parent) this.search?.box.input.focus();
  }

  override initUI(): HTMLElement {
    const { installationID, renderMe } = this.options;
    this.search = new ContactSearch({
      installationID,
      groupMode: this.groupMode,
      renderMe,
      onChange: () => this.renderTree(),
    });
    const widget = super.initUI();
    listenToKeys(widget, this.search.box.input, (event) => {
      if (this.options.headless) closeTopLayer();
      else this._onClose(event);
    });
    return widget;
  }

  override render() {
    const { title, options, groupMode, search, choice, isCreating } = this;
    return (
      search && (
        <ContactsPanel
          {...{ title, groupMode, search, choice, isCreating }}
          headless={options.headless}
          editMode={options.editMode}
          onChoose={this.choose}
          onGoOn={this.goOn}
          onClose={(event) => this._onClose(event)}
        />
      )
    );
  }

  getSelectedUsers(options: { onlyIDs: true }): string[];
  getSelectedUsers(options?: { onlyIDs?: false }): User[];
  getSelectedUsers({ onlyIDs = false } = {}): string[] | User[] {
    const ids = this.choice.getIDs('user');
    return onlyIDs ? ids : (this.search?.getUsers(ids) ?? []);
  }

  getSelectedGroups(options: { onlyIDs: true }): string[];
  getSelectedGroups(options?: { onlyIDs?: false }): Group[];
  getSelectedGroups({ onlyIDs = false } = {}): string[] | Group[] {
    const ids = this.choice.getIDs('userGroup');
    return onlyIDs ? ids : (this.search?.getGroups(ids) ?? []);
  }

  override _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.options.editMode) this.options.refreshMembersCallback?.();
    this.close(event, options);
  }

  /** On phones the search lies over the header; the way back closes it first. */
  _isSearchOpen(): boolean {
    return vel.mobile && Boolean(this.search?.box._isActive);
  }

  _closeSearch(): void {
    this.search?.box.cancel();
  }

  /** Forgets what was chosen; the elements stay for the next time if they are wanted. */
  override dispose(keepsElements = false): void {
    this._isDisposed = true;
    this.isCreating = false;
    this.creation?.abort();
    this.choice.begin(new Map());
    if (keepsElements) return;
    // First the panel, which gives the focus back.
    super.dispose();
    this.search?.dispose();
    this.search = undefined;
    // On phones it is an overlay of its own.
    if (!vel.mobile) this.groupPanel?.dispose();
  }

  protected override getHeader(usual: UsualHeader): HeaderOptions | null {
    const { groupMode, choice, search } = this;
    if (!this.isOverlay) return null;
    const goOn = {
      type: 'vel-icon right',
      text: groupMode ? IconGlyph.checkmark : IconGlyph.group,
      label: i18n.get(
        groupMode ? 'widget.chat.contacts.done' : 'widget.chat.conversation.create.group.label',
      ),
      disabled: groupMode && !choice.size,
      action: this.goOn,
    };
    const openSearch = {
      type: 'vel-icon right right-2',
      text: IconGlyph.search,
      label: i18n.get('chat.inbox.search'),
      action: () => search?.box.show(),
    };
    const buttons = [
      this.options.editMode ? this.savingSign : goOn,
      api.search.available ? openSearch : null,
    ];
    return { ...usual, buttons: [...usual.buttons, ...buttons], bypassComponents: true };
  }

  /** Leads from the choice of one colleague to that of a group, and from there to the conversation. */
  private readonly goOn = (): void => {
    if (this.groupMode) return void this.create();
    const { inbox, widget } = this;
    this.groupPanel = new Contacts({ installationID: this.options.installationID, groupMode: true });
    void this.groupPanel.show({ parent: widget?.parentElement ?? inbox?.widget, inbox, sibling: this });
  };

  private readonly choose = (id: string): void => {
    const { groupMode, choice } = this;
    const room = this.options.renderMe ? LARGEST_GROUP : LARGEST_GROUP - 1;
    const isChosen = choice.has(id);
    if (groupMode && !isChosen && choice.size >= room) {
      const text = i18n.get('widget.chat.contacts.group.limit_reached', [LARGEST_GROUP]);
      getGrowlAdapter().show(text, { type: 'error' });
      return;
    }
    this.toggle(id);
    if (this.options.editMode) this.save(id, isChosen ? 'remove' : 'add');
    else if (!groupMode) void this.create();
  };

  private toggle(id: string): void {
    const { choice, search } = this;
    const wasEmpty = !choice.size;
    choice.toggle(id, search?.isUser(id) ? 'user' : 'userGroup');
    this.renderTree();
    // Without anybody, a group can't begin.
    if (wasEmpty !== !choice.size) this.updateHeader();
  }

  /** Changes the group on the server. Until that has answered, the row can't be changed again. */
  private save(id: string, action: 'add' | 'remove'): void {
    const { changing } = this.choice;
    changing.add(id);
    this.showSaving();
    const onSaved = (result: 'done' | 'fail') => {
      if (!changing.delete(id)) return;
      if (result === 'fail') this.toggle(id);
      this.showSaving(result);
    };
    this.options.changeMemberCallback?.(id, action, onSaved, true);
  }

  private showSaving(result?: 'done' | 'fail'): void {
    const { savingSign, choice } = this;
    const isSaving = choice.changing.size > 0;
    savingSign.replaceChildren();
    if (isSaving) new Spinner({ parent: savingSign, cssClass: 'alone' });
    savingSign.classList.toggle('done', !isSaving && result === 'done');
    this.renderTree();
  }

  /** Begins the conversation with those who are chosen. */
  private async create(): Promise<void> {
    if (!this.choice.size || this.isCreating) return;
    this.isCreating = true;
    if (this.groupMode) {
      const conversation = await this.beginGroup();
      if (!conversation) return;
      this.inbox?.addConversation(conversation);
    } else this.inbox?.createTemporaryConversation(this.getSelectedUsers());
    // On phones the conversation slides over this picker, perhaps after another overlay. Then nobody sees the picker go.
    for (let moves = 0; moves < 2; moves++) await navigationMgr.waitForOverlays();
    const { siblingPanel } = this;
    this._onClose(null, { skipTransition: true });
    siblingPanel?._onClose?.(null, { skipTransition: true });
    // On phones, the keyboard would cover what has been written before.
    if (!vel.mobile) this.inbox?.conversation.widget?.querySelector('textarea')?.focus();
  }

  private async beginGroup(): Promise<Conversation | undefined> {
    const ids = [...this.getSelectedUsers({ onlyIDs: true }), ...this.getSelectedGroups({ onlyIDs: true })];
    this.renderTree();
    this.creation = new AbortController();
    try {
      return await createGroup(this.options.installationID, ids, this.creation.signal);
    } catch (error) {
      defaultOnError(isAnswerLost(error) ? i18n.get('widget.chat.contacts.group.lost') : (error as ApiError));
      this.isCreating = false;
      this.renderTree();
      return undefined;
    }
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.Contacts': typeof Contacts;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.Contacts', Contacts);
