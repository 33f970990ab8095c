import type { Group, User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { EndlessScrolling } from '../../toolkit/lists/EndlessScrolling';
import { groupName, name } from '../../toolkit/names/names';
import { AutocompleteSearch, knowsAccessors } from './AutocompleteSearch';
import type { MemberEntry } from './MemberEntry';

interface ContactSearchOptions {
  /** The chat whose people are searched. */
  installationID: string;
  groupMode: boolean;
  /** Finds the signed-in user, too. */
  renderMe?: boolean;
  onChange: () => void;
}

/** Finds colleagues and groups, page by page. */
export class ContactSearch {
  entries: MemberEntry[] = [];
  readonly box: AutocompleteSearch;
  /** Everybody who has been found so far. */
  private readonly users = new Map<string, User>();
  private readonly groups = new Map<string, Group>();
  private readonly scrolling: EndlessScrolling;

  constructor({ installationID, groupMode, renderMe, onChange }: ContactSearchOptions) {
    const [groups, users] = knowsAccessors()
      ? ['groups_with_chat_access', 'users_with_chat_access']
      : ['groups', 'users'];
    this.box = new AutocompleteSearch({
      installationID,
      framed: vel.mobile,
      activeByDefault: !vel.mobile,
      types: groupMode ? [groups, users] : [users],
      itemFilter: ({ id }) => renderMe || id !== authMgr.getUserId(),
      onRefresh: (entries, isAppended) => {
        this.take(entries, isAppended);
        onChange();
        this.scrolling?.addScrollHandler();
      },
    });
    const { autocomplete } = this.box;
    this.scrolling = new EndlessScrolling({
      scroller: autocomplete.statusEl,
      callback: () => void autocomplete.getNextItems(true),
      hasMore: () =>
        autocomplete.hasMore() && autocomplete.isEndlessScrollingSupported() && !autocomplete.hasFailed(),
      getApiCall: () => autocomplete.isLoading(),
    });
    // The list itself has a spinner.
    this.box.setInputLoaderVisibility(false);
  }

  /** Whether the search has come to its end without finding anybody. */
  get isEmpty(): boolean {
    const { autocomplete } = this.box;
    const isOver = !autocomplete.isLoading() && !autocomplete.hasMore() && !autocomplete.hasFailed();
    return isOver && !this.entries.length;
  }

  /** How many are listed for what was searched; undefined while nobody has searched and until the answer is there. */
  get found(): number | undefined {
    const { autocomplete } = this.box;
    return autocomplete.getSearchTerm() && !autocomplete.isLoading() ? this.entries.length : undefined;
  }

  isUser(id: string): boolean {
    return this.users.has(id);
  }

  getUsers(ids: string[]): User[] {
    return sortByName(ids, this.users, (user) => name(user));
  }

  getGroups(ids: string[]): Group[] {
    return sortByName(ids, this.groups, (group) => groupName(group, true, 'flat'));
  }

  /** Begins anew, for somebody else to be chosen. */
  restart(): void {
    this.forget();
    this.box.autocomplete.reloadData();
  }

  dispose(): void {
    this.forget();
    this.scrolling._removeScrollHandler();
    this.box.dispose();
  }

  private forget(): void {
    this.entries = [];
    this.users.clear();
    this.groups.clear();
  }

  private take(found: MemberEntry[], isAppended: boolean): void {
    const before = isAppended ? this.entries : [];
    // Pages overlap when somebody has joined meanwhile.
    const known = new Set(before.map(({ id }) => id));
    const reachable = found.filter(({ id, entity }) => !known.has(id) && !(entity as User).chatOptOut);
    this.entries = [...before, ...reachable];
    for (const { id, type, entity } of reachable) {
      if (type === 'group') this.groups.set(id, entity as Group);
      else this.users.set(id, entity as User);
    }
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
  return named
    .sort((first, second) => Number(first.name > second.name) - Number(first.name < second.name))
    .map(({ record }) => record);
}
