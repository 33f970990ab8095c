import { domUtil } from '../../core/dom/domUtil';
import type { MemberEntry } from './MemberEntry';

interface MemberSelectionOptions {
  drawRow: (entry: MemberEntry, parent: HTMLElement, isRemovable: boolean) => void;
  isRemovable?: (entry: MemberEntry) => unknown;
  onRemove: (id: string) => void;
}

const getIDs = (entries: MemberEntry[]) => entries.map(({ id }) => id);
const without = (ids: string[], others: string[]) => ids.filter((id) => !others.includes(id));

/** The chosen members in the order of choosing, with what has changed since the start and since the last look. */
export class MemberSelection {
  readonly element = domUtil.createEl('div', 'autocomplete-selected-list');
  private before?: MemberEntry[];
  private now?: MemberEntry[];
  private readonly initial: string[];

  constructor(
    public entries: MemberEntry[],
    private readonly options: MemberSelectionOptions,
  ) {
    this.initial = getIDs(entries);
    this.replace(entries);
    // Called twice, so that whoever is chosen from the start does not count as a change.
    this.applyChanges();
    this.applyChanges();
    const remove = ({ target }: Event) => {
      const row = (target as Element).closest('.action-item-remove')?.closest('[data-item-id]');
      row?.remove();
      if (row) options.onRemove(row.getAttribute('data-item-id') ?? '');
    };
    this.element.addEventListener('click', remove, true);
  }

  get ids(): string[] {
    return getIDs(this.entries);
  }

  replace(entries: MemberEntry[]): void {
    const { drawRow, isRemovable } = this.options;
    this.entries = entries;
    this.element.replaceChildren();
    for (const entry of entries) drawRow(entry, this.element, isRemovable?.(entry) !== false);
  }

  /** Takes a member in, beside the others or in their place; the row is drawn where people see it. */
  add(entry: MemberEntry, { isSingle = false, isShown = true }): void {
    this.entries = isSingle ? [entry] : [...this.entries, entry];
    if (!isShown) return;
    if (isSingle) this.element.replaceChildren();
    this.options.drawRow(entry, this.element, true);
  }

  applyChanges(): void {
    this.before = this.now;
    this.now = [...this.entries];
  }

  /** Whether the last two looks differ. */
  hasChanges(): boolean {
    const { before, now } = this;
    if (!before || !now) return false;
    return before.length !== now.length || now.some((entry) => !before.includes(entry));
  }

  getChanges(): { added: string[]; removed: string[] } {
    return { added: without(this.ids, this.initial), removed: without(this.initial, this.ids) };
  }
}
