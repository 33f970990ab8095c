/*
 * Holds the selection that belongs to an input field and reports its changes to the owner. The
 * constructor settles which kinds are usable, turns the preselected members into entries and lets
 * MemberSelection draw their rows. Choosing, removing and replacing all end in reportSelection,
 * which adapts the field to the limit and calls onSelectionChanged if the selection differs from
 * the last report. The subclass supplies reloadData, so that the suggestions follow a removal.
 */
import type { Deferred } from '../../core/deferred/Deferred';
import type { MemberAutocompleteOptions, MembersByType } from './MemberAutocompleteOptions';
import { createEntries, createMemberRow, type MemberEntry, type MemberRowOptions } from './MemberEntry';
import { MemberSelection } from './MemberSelection';
import { type Member, type MemberType, memberTypes } from './memberTypes';

/**
 * A missing handler fails here as well. The optional name function isn't checked, since
 * createEntries falls back to the title.
 */
const isType = (type?: MemberType) =>
  [type?.fetch, type?.icon, type?.title].every((part) => typeof part === 'function') &&
  typeof type?.entity === 'string';

/** Keeps whom somebody has chosen with a field, and hides it while nobody else can be. Subclasses find the members. */
export abstract class MemberChooser {
  /** The rows of those that are chosen; the owner places it. */
  readonly selectedItemsEl: HTMLElement;
  protected readonly handlers: { [type: string]: MemberType };
  protected readonly types: string[];
  private readonly selectLimit: number;
  private readonly selection: MemberSelection;

  constructor(
    readonly inputEl: HTMLInputElement,
    protected readonly options: MemberAutocompleteOptions = {},
  ) {
    const { types = Object.keys(memberTypes), typeMap, selectLimit, selected, isRemovable } = options;
    // The built-in kinds are spread last, so an owner's typeMap can add kinds but not replace a
    // built-in one of the same key.
    this.handlers = { ...typeMap, ...memberTypes };
    // Kinds without a usable handler are dropped silently. The filter also makes a new array, so
    // taking a kind out later leaves the owner's list as it was.
    this.types = types.filter((type) => isType(this.handlers[type]));
    // Must be set before the selection is created, because drawing the first rows reads it. A
    // limit of 0 is kept; 99 stands in when no number is given.
    this.selectLimit = typeof selectLimit === 'number' ? selectLimit : 99;
    this.selection = new MemberSelection(this.createEntries(selected), {
      isRemovable,
      onRemove: (id) => this.removeSelectedId(id),
      drawRow: (entry, parent, renderRemoveBtn) => {
        this.drawRow(entry, undefined, parent, { renderRemoveBtn, singleItemRender: this.selectLimit === 1 });
      },
    });
    this.selectedItemsEl = this.selection.element;
    this.updateSelectedLimit();
  }

  /** Searches anew, also for the same term. */
  abstract reloadData(): Deferred<MemberEntry[], string>;

  getSelectedIds(): string[] {
    return this.selection.ids;
  }

  getSelected(): { [type: string]: Member[] } {
    const selected: { [type: string]: Member[] } = {};
    for (const { handlerType, entity } of this.selection.entries) {
      // Grouped by the kind of the search, not by the entity type, so the result can be passed to
      // updatedSelected again. Kinds without a chosen member have no key.
      selected[handlerType] = [...(selected[handlerType] ?? []), entity];
    }
    return selected;
  }

  isSelectedId(id: string): boolean {
    return this.selection.ids.includes(id);
  }

  canSelectItems(): boolean {
    // With a limit of 3, two chosen members leave room for another, and three don't.
    return this.selectLimit > this.selection.entries.length;
  }

  updatedSelected(selected: MembersByType): void {
    this.selection.replace(this.createEntries(selected));
    this.reportSelection();
  }

  removeSelectedId(id: string): void {
    if (!this.isSelectedId(id)) return;
    this.selection.entries = this.selection.entries.filter((entry) => entry.id !== id);
    // The term hasn't changed, so it takes a forced search to offer the removed member again.
    this.reloadData();
    this.reportSelection();
  }

  applyChanges(): void {
    this.selection.applyChanges();
  }

  getChanges(): { added: string[]; removed: string[] } {
    return this.selection.getChanges();
  }

  hasChanges(): boolean {
    return this.selection.hasChanges();
  }

  /** Shows the field only while more can be chosen. */
  updateSelectedLimit(): void {
    const { parentElement } = this.inputEl;
    const canSelect = this.canSelectItems();
    const wasHidden = parentElement?.classList.contains('hidden');
    parentElement?.classList.toggle('hidden', !canSelect);
    // Focus moves only when the field comes back from being hidden, not at each update.
    if (canSelect && wasHidden) this.inputEl.focus();
  }

  /** Takes a member in, beside the others or in their place. */
  protected choose(entry: MemberEntry): void {
    const { singleItemSelect, renderResults } = this.options;
    this.selection.add(entry, { isSingle: singleItemSelect, isShown: renderResults !== false });
    this.reportSelection();
  }

  private reportSelection(): void {
    const { singleItemSelect, onSelectionChanged } = this.options;
    this.updateSelectedLimit();
    // Moves the previous state back and stores the current one, so it has to run after the change
    // and before hasChanges. Choosing somebody and removing them again gives two reports: the
    // second has empty lists, because getChanges compares with the start and hasChanges with the
    // last report.
    this.applyChanges();
    if (this.hasChanges()) {
      onSelectionChanged?.(singleItemSelect ? this.selection.entries[0] : this.getChanges());
    }
  }

  private createEntries(selected: MembersByType = {}): MemberEntry[] {
    // The order follows the kinds, not the keys of the given object, and members of kinds outside
    // this list are left out.
    return this.types.flatMap((type) => {
      const members = selected[type] ?? [];
      const list = 'data' in members ? members.data : members;
      return createEntries(type, this.handlers[type], list, this.options.itemFilter);
    });
  }

  protected drawRow(
    entry: MemberEntry,
    name: string | undefined,
    parent: HTMLElement,
    options?: MemberRowOptions,
  ): HTMLElement {
    return (this.options.itemRenderer ?? createMemberRow)(entry, name, parent, options);
  }
}
