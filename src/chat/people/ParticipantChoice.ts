import { i18n } from '../../core/texts/i18n';

type ParticipantKind = 'user' | 'userGroup';
/** Who is chosen, in the order of choosing. */
export type ChosenParticipants = Map<string, ParticipantKind>;

/** How somebody is shown in the list. */
export interface ChoiceState {
  isChosen: boolean;
  /** It can't be changed here. */
  isFixed: boolean;
  /** The server hasn't taken the last change yet. */
  isChanging: boolean;
}

/** The colleagues and groups that somebody has chosen so far. */
export class ParticipantChoice {
  /** Whose change is on its way to the server. */
  readonly changing = new Set<string>();
  private chosen: ChosenParticipants = new Map();
  private fixed = new Set<string>();

  get size(): number {
    return this.chosen.size;
  }

  /** Starts with those who belong to the group already, and can't be taken out here. */
  begin(chosen: ChosenParticipants): void {
    this.chosen = chosen;
    this.fixed = new Set(chosen.keys());
    this.changing.clear();
  }

  has(id: string): boolean {
    return this.chosen.has(id);
  }

  toggle(id: string, kind: ParticipantKind): void {
    if (!this.chosen.delete(id)) this.chosen.set(id, kind);
  }

  getState(id: string): ChoiceState {
    return { isChosen: this.has(id), isFixed: this.fixed.has(id), isChanging: this.changing.has(id) };
  }

  getIDs(kind: ParticipantKind): string[] {
    return [...this.chosen].flatMap(([id, chosenKind]) => (chosenKind === kind ? [id] : []));
  }

  /** Says how many are chosen. */
  describe(): string {
    const [users, groups] = [this.getIDs('user').length, this.getIDs('userGroup').length];
    const key = 'widget.chat.contacts.group.info';
    if (users && groups) return i18n.get(`${key}.with.groups`, [users, groups]);
    return groups ? i18n.get(`${key}.only.groups`, [groups]) : i18n.get(key, [users]);
  }
}
