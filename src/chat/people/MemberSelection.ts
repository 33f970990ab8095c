import type { MemberEntry } from './MemberEntry';

const getIds = (entries: MemberEntry[]) => entries.map(({ id }) => id);
const without = (ids: string[], others: string[]) => ids.filter((id) => !others.includes(id));

/** The chosen members in the order of choosing, with what has changed since the start and since the last look. */
export class MemberSelection {
  private before?: MemberEntry[];
  private now?: MemberEntry[];

  constructor(
    public entries: MemberEntry[],
    private readonly initial = [...entries],
  ) {}

  get ids(): string[] {
    return getIds(this.entries);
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
    const initial = getIds(this.initial);
    return { added: without(this.ids, initial), removed: without(initial, this.ids) };
  }
}
