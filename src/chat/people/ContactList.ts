/*
 * Searches for people and groups and draws them as rows of plain DOM. Entries come through
 * `onRefresh` to `show`, which remembers their records and adds the rows; scrolling asks the
 * autocomplete for more, and those take the same way. The list keeps no choice of its own. A click
 * goes out through `onChoose`, and the owner, having changed its state, calls `update` to have the
 * row marked anew.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import type { Group, User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { EndlessScrolling } from '../../toolkit/lists/EndlessScrolling';
import { groupName, name } from '../../toolkit/names/names';
import { AutocompleteSearch, knowsAccessors } from './AutocompleteSearch';
import { createGroupRow, createUserRow } from './createContactRow';
import type { MemberEntry } from './MemberEntry';
import type { ChoiceState } from './ParticipantChoice';

const { createEl } = domUtil;

const ROW = '.contact';
const getID = ({ dataset }: HTMLElement) => dataset.userId ?? dataset.groupId ?? '';

interface ContactListOptions {
  /** The chat whose people are listed. */
  installationID: string;
  /**
   * Offers groups besides users and makes the rows checkboxes instead of options.
   */
  groupMode: boolean;
  renderMe: boolean;
  /**
   * Asked at each click and each marking, so it has to give the state of that moment.
   */
  getState: (id: string) => ChoiceState;
  onChoose: (id: string) => void;
}

/** The colleagues and groups that a search has found, page by page. */
export class ContactList {
  readonly element: HTMLElement;
  readonly search: AutocompleteSearch;
  /** Everybody who has been listed so far. */
  readonly users = new Map<string, User>();
  /**
   * Like `users`, it outlives a new search, so that somebody chosen under an earlier term can
   * still be looked up. Only `clear` empties both.
   */
  private readonly groups = new Map<string, Group>();
  private readonly scrolling: EndlessScrolling;

  constructor(private readonly options: ContactListOptions) {
    const { groupMode, installationID, renderMe } = options;
    const [role, key] = groupMode
      ? ['group', 'widget.chat.contacts.select.group']
      : ['listbox', 'widget.chat.contacts.select.direct'];
    this.element = createEl('div', 'contact-list', null, { role, 'aria-label': i18n.get(key) });
    // One listener serves all rows, so they can come and go without handlers of their own.
    domUtil.on(this.element, 'click keydown', ROW, (event, row) => {
      if (!a11yUtil.isTriggerEvent(event)) return;
      // Stands before the check of the state, so that the browser's own reaction is also held back
      // on rows that can't be chosen.
      event.preventDefault();
      const { isFixed, isChanging } = options.getState(getID(row));
      if (!isFixed && !isChanging) options.onChoose(getID(row));
    });

    const [groups, users] = knowsAccessors()
      ? ['groups_with_chat_access', 'users_with_chat_access']
      : ['groups', 'users'];
    this.search = new AutocompleteSearch({
      installationID,
      framed: vel.mobile,
      activeByDefault: !vel.mobile,
      types: groupMode ? [groups, users] : [users],
      itemFilter: ({ id }) => renderMe || id !== authMgr.getUserId(),
      onRefresh: (entries, isAppended) => this.show(entries, isAppended),
    });
    const { autocomplete } = this.search;
    this.scrolling = new EndlessScrolling({
      scroller: this.element,
      callback: () => void autocomplete.getNextItems(true),
      // A failed page counts as the end here, or scrolling at the bottom would send the same
      // request over and over.
      hasMore: () =>
        autocomplete.hasMore() && autocomplete.isEndlessScrollingSupported() && !autocomplete.hasFailed(),
      getApiCall: () => autocomplete.isLoading(),
    });
    this.element.append(autocomplete.statusEl);
    // The list itself has a spinner.
    this.search.setInputLoaderVisibility(false);
  }

  /**
   * IDs that were never listed are dropped, so the result can be shorter than `ids`.
   */
  getUsers(ids: string[]): User[] {
    return sortByName(ids, this.users, (user) => name(user));
  }

  getGroups(ids: string[]): Group[] {
    return sortByName(ids, this.groups, (group) => groupName(group, true, 'flat'));
  }

  /** Shows what has become of a choice. */
  update(id: string): void {
    // Another search may have removed the row. Nothing is lost, for `createRow` marks it when it
    // is listed again.
    const row = [...this.element.querySelectorAll<HTMLElement>(ROW)].find((other) => getID(other) === id);
    if (row) this.mark(row);
  }

  /** Moves the focus from the field through the rows and back; false when there is nowhere to go. */
  moveFocus(from: EventTarget | null, isDown: boolean): boolean {
    const stops = [this.search.input, ...this.element.querySelectorAll<HTMLElement>(ROW)];
    const place = stops.indexOf(from as HTMLElement);
    // With two rows, down from the first (place 1) leads to place 2, and up from the field to
    // place -1, where there is nothing. An element from elsewhere also has place -1 and is ruled
    // out first, as one step down would land in the field.
    const next = place >= 0 ? stops[place + (isDown ? 1 : -1)] : undefined;
    next?.focus();
    return Boolean(next);
  }

  clear(): void {
    this.users.clear();
    this.groups.clear();
    this.element.replaceChildren();
  }

  dispose(): void {
    this.scrolling._removeScrollHandler();
    this.search.dispose();
  }

  private show(entries: MemberEntry[], isAppended: boolean): void {
    // The first search begins while its field is being made.
    const autocomplete = this.search?.autocomplete;
    if (!autocomplete) return;
    if (!isAppended) this.element.replaceChildren();
    // Whoever has opted out gets neither a row nor a place in `users`.
    const reachable = entries.filter(({ entity }) => !(entity as User).chatOptOut);
    this.element.append(...reachable.map((entry) => this.createRow(entry)));
    // A page can consist wholly of people who were left out. While more pages may follow, that
    // doesn't mean that nobody was found, so the note has to wait.
    const isOver = !autocomplete.isLoading() && !autocomplete.hasMore() && !autocomplete.hasFailed();
    if (isOver && !this.element.querySelector(ROW)) {
      const note = createEl('div', 'blank-slate', null, { role: 'status' }, this.element);
      note.textContent = i18n.get('widget.chat.contacts.blankslate.search');
    }
    // Appending an element that is already there moves it, so the status stays below the newest
    // rows.
    this.element.append(autocomplete.statusEl);
    this.scrolling.addScrollHandler();
  }

  /**
   * `Contacts` tells users from groups by asking whether `users` has the ID, so each record must
   * go into the right map.
   */
  private createRow(entry: MemberEntry): HTMLElement {
    const isGroup = entry.type === 'group';
    if (isGroup) this.groups.set(entry.id, entry.entity as Group);
    else this.users.set(entry.id, entry.entity as User);
    const row = isGroup ? createGroupRow(entry) : createUserRow(entry.entity as User);
    row.role = this.options.groupMode ? 'checkbox' : 'option';
    this.mark(row);
    return row;
  }

  private mark(row: HTMLElement): void {
    const { isChosen, isFixed, isChanging } = this.options.getState(getID(row));
    row.classList.toggle('selected', isChosen);
    row.classList.toggle('disabled', isFixed);
    row.setAttribute(this.options.groupMode ? 'aria-checked' : 'aria-selected', String(isChosen));
    row.ariaDisabled = String(isFixed);
    row.ariaBusy = String(isChanging);
  }
}

/** The records with these ids, by name. */
function sortByName<Entry>(
  ids: string[],
  records: Map<string, Entry>,
  getName: (record: Entry) => string,
): Entry[] {
  const named = ids.flatMap((id) => {
    const record = records.get(id);
    return record ? [{ record, name: getName(record).toLowerCase() }] : [];
  });
  // Names are compared as 1, -1 or 0: "bert" against "ann" gives 1 - 0, so it comes later. Equal
  // names keep the order of `ids`, since the sort is stable.
  return named
    .sort((first, second) => Number(first.name > second.name) - Number(first.name < second.name))
    .map(({ record }) => record);
}
