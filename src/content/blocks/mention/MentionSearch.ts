import { abortCall } from '../../../core/api/PendingCall';
import type { HypermediaLink } from '../../../core/links/HypermediaLink';
import { endsComposing } from '../../../core/navigation/layers';
import type { PagedList } from '../../../core/records/paging';
import type { User } from '../../../core/records/user';
import { describeWork } from '../../../toolkit/names/describeWork';
import { name } from '../../../toolkit/names/names';

/** Letters with their accents and vowel signs, and what stands within names, also between parts of foreign ones. */
const part = String.raw`[\p{L}\p{M}\p{N}.'’‘\-‐‑·・\u200c-\u200f]`;
const blank = String.raw`[ \u00a0\u3000]`;
/** Up to four words after an at sign, where the text ends; no part of an address. Some languages write without blanks. */
const begunName = new RegExp(
  `(?<![\\w.+/-])[@＠]${part}+(?:${blank}${part}+){0,2}(?:${blank}${part}*)?$`,
  'u',
);

/** On phones, people need most of it from key to key. */
const PAUSE_MS = 300;
const MOST = 5;

const fold = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Whether each word that is typed begins one of what a list says of somebody. */
function fits(user: User, query: string): boolean {
  const text = fold(` ${name(user)} ${describeWork(user, ' ')}`);
  return fold(query)
    .split(' ')
    .every((word) => text.includes(` ${word}`));
}

/** Finds people while their name is typed after an at sign. */
export class MentionSearch {
  people: readonly User[] = [];
  /** The one that the keyboard chooses. */
  active = 0;
  /** What is typed of the name, with its at sign; empty while nobody is looked for. */
  begun = '';
  /** Finds those who may read the text. */
  link?: HypermediaLink | null;
  private query = '';
  /** Whom the server has found last, and for what. */
  private answered?: { query: string; found: readonly User[] };
  /** Where the list was closed by hand, it stays closed while the text goes on. */
  private givenUp = '';
  private timer?: ReturnType<typeof setTimeout>;
  private call?: { abort(): void };

  constructor(
    private readonly onChange: () => void,
    private readonly choose: (user: User, begun: string) => void,
  ) {}

  /** Whether nobody has a name that begins so. After a blank, it may be no name. */
  get isNobody(): boolean {
    const { answered, query } = this;
    return answered?.found.length === 0 && query.startsWith(answered.query) && !query.includes(' ');
  }

  /** Follows the text before the caret. What stands for somebody who was chosen before (`chosen`) is no beginning. */
  follow(text: string, chosen: Iterable<string> = []): void {
    const begun = begunName.exec(text)?.[0] ?? '';
    // Who has taken a name out can type the same one again, for a namesake.
    const isTypedOn = this.begun && begun.startsWith(this.begun);
    const isChosen = (label: string) =>
      begun.startsWith(label) && !/^[\p{L}\p{M}\p{N}]/u.test(begun.slice(label.length));
    if (!begun || (!isTypedOn && [...chosen].some(isChosen))) {
      this.end();
      return;
    }
    if (this.givenUp && begun.startsWith(this.givenUp)) return;
    this.givenUp = '';
    this.begun = begun;
    const query = begun
      .slice(1)
      .replace(/[\s・]+/g, ' ')
      .trim();
    if (query === this.query) return;
    this.query = query;
    this.stopAsking();
    // Those who still fit stay until the answer comes: fast writers type on and choose at once.
    this.people = this.answered?.found.filter((user) => fits(user, query)) ?? [];
    this.active = 0;
    this.onChange();
    if (!this.isAnswered()) this.timer = setTimeout(() => this.ask(query), PAUSE_MS);
  }

  /** Closes the list until another name is begun. */
  readonly giveUp = (): void => {
    const { begun } = this;
    this.end();
    this.givenUp = begun;
  };

  /** Closes the list, for the writer is elsewhere. */
  readonly end = (): void => {
    const wasOpen = Boolean(this.begun);
    this.stopAsking();
    Object.assign(this, { people: [], active: 0, begun: '', query: '', answered: undefined, givenUp: '' });
    if (wasOpen) this.onChange();
  };

  readonly take = (user: User): void => {
    const { begun } = this;
    this.end();
    this.choose(user, begun);
  };

  /** Makes the one under the mouse the one that the keyboard chooses. */
  readonly pointAt = (index: number): void => {
    if (index === this.active) return;
    this.active = index;
    this.onChange();
  };

  /** Whether the list has used the key. */
  press(event: KeyboardEvent): boolean {
    const { people, active } = this;
    if (!people.length || endsComposing(event)) return false;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) this.pointAt((active + step + people.length) % people.length);
    else if (event.key === 'Enter' || event.key === 'Tab') this.take(people[active]);
    else if (event.key === 'Escape') this.giveUp();
    else return false;
    event.preventDefault();
    return true;
  }

  /** Whether the last answer tells all: it held everybody, or nobody, and then more words change nothing. */
  private isAnswered(): boolean {
    const { answered, people, query } = this;
    if (!answered) return false;
    if (answered.found.length === 0) return query.startsWith(`${answered.query} `);
    return answered.found.length < MOST && people.length > 0 && query.startsWith(answered.query);
  }

  private ask(query: string): void {
    // Without an answer the text stays as it is typed.
    const call = this.link?.perform<PagedList<User>>({ query, limit: MOST });
    this.call = call;
    call?.done(({ data }) => {
      this.people = data ?? [];
      this.active = 0;
      this.answered = { query, found: this.people };
      this.onChange();
    });
  }

  private stopAsking(): void {
    clearTimeout(this.timer);
    this.call = abortCall(this.call);
  }
}
