import { ChangingState } from '../ChangingState';
import type { ChosenFile, LostMessage, Written } from './lostMessage';

/** A message that has left its field: it is on its way, or waits for the one before it. */
export interface Outgoing extends Written {
  /** Gives it up. */
  readonly run: AbortController;
  /** There as soon as the server may have it. */
  lost?: LostMessage;
}

/** What is in a field: all words, and more than one file if some have come back. */
interface Content {
  text: string;
  files: ChosenFile[];
  /** What has come back into the field although it may have arrived. It is found at the top only. */
  lost?: LostMessage;
}

let begun = 0;

/** What somebody is writing in a conversation, and what is on its way from there. */
export class Draft extends ChangingState implements Content {
  /** Tells its field from others, also when it moves to another conversation. */
  readonly key = begun++;
  text = '';
  files: ChosenFile[] = [];
  /** In the order in which it is sent. */
  outgoing: readonly Outgoing[] = [];
  lost?: LostMessage;

  get isSending(): boolean {
    return this.outgoing.length > 0;
  }

  /** Whether nothing is here, nor can come back. */
  get isEmpty(): boolean {
    return !this.text && !this.files.length && !this.isSending;
  }

  get isComplete(): boolean {
    return isWorthSending({ text: this.text, file: this.files[0] });
  }

  change(written: Partial<Pick<Draft, 'text' | 'files' | 'outgoing' | 'lost'>>): void {
    Object.assign(this, written);
    this.noteChange();
  }

  /** Takes a picked file in place of the one that its writer saw before, which others may have joined since. */
  pick(file: ChosenFile, replaced: ChosenFile | null = this.files.at(-1) ?? null): void {
    if (replaced) this.remove(replaced);
    this.change({ files: [...this.files, file] });
  }

  /** What may have arrived with the file is another message without it. */
  remove(file: ChosenFile): void {
    const lost = this.lost?.file === file ? undefined : this.lost;
    this.change({ files: this.files.filter((other) => other !== file), lost });
  }

  /** Empties the field; what was in it follows what is on its way. */
  takeOut(): void {
    const { lost, outgoing } = this;
    const others = lost && getOthers(this, lost);
    const { text, files } = others ?? this;
    const [file = null, ...more] = files;
    const messages: Omit<Outgoing, 'run'>[] = [
      { text, file },
      ...more.map((each) => ({ text: '', file: each })),
    ];
    const taken = messages.filter(isWorthSending);
    // What may have arrived goes again as it was, so that it can be found there.
    const again = this.files.find((each) => each === lost?.file) ?? null;
    if (others) taken.unshift({ text: lost.text, file: again, lost });
    const next = taken.map((message) => ({ ...message, run: new AbortController() }));
    this.change({ text: '', files: [], lost: undefined, outgoing: [...outgoing, ...next] });
  }

  /** Lets a message come back into the field. */
  giveUp(message: Outgoing): void {
    if (message === this.outgoing[0]) message.run.abort();
    else this.takeBack(message);
  }

  /** Puts a message back above what was written since, with those that were to follow it. */
  takeBack(message: Outgoing): void {
    const index = this.outgoing.indexOf(message);
    if (index < 0) return;
    this.change({ ...this.getUnsent(index), outgoing: this.outgoing.slice(0, index) });
  }

  /** What would be in the field if messages came back, by default all. */
  getUnsent(first = 0): Content {
    return this.outgoing
      .slice(first)
      .reduceRight<Content>(
        (since, { text, file, lost }) => combine({ text, files: file ? [file] : [], lost }, since),
        this,
      );
  }

  /** Empties another field into this one. */
  takeOver(other: Draft): void {
    if (!other.text && !other.files.length) return;
    this.change(combine(other, this));
    other.change({ text: '', files: [], lost: undefined });
  }

  /** Takes what has arrived after all out of the field. */
  dropLost(): void {
    this.change({ ...(this.lost && getOthers(this, this.lost)), lost: undefined });
  }
}

/** Puts what comes back above what was written since, unless that begins with something lost. */
function combine(back: Content, since: Content): Content {
  const [first, second] = since.lost && !back.lost ? [since, back] : [back, since];
  return {
    text: [first.text, second.text].filter(Boolean).join('\n'),
    files: [...first.files, ...second.files],
    lost: first.lost,
  };
}

/** Blanks alone are worth sending only beside a file. */
const isWorthSending = ({ text, file }: Partial<Written>) => Boolean(file ?? text?.trim());

/** What a field holds beside a lost message; nothing if that has been changed, for then it is another one. */
function getOthers({ text, files }: Content, lost: LostMessage): Content | undefined {
  const hasText = !lost.text || `${text}\n`.startsWith(`${lost.text}\n`);
  // Words stay when the client starts again, and files don't.
  const hasFile = !lost.file || files.includes(lost.file) || (lost.text && !files.length);
  if (!hasText || !hasFile) return undefined;
  return {
    text: lost.text ? text.slice(lost.text.length + 1) : text,
    files: files.filter((file) => file !== lost.file),
  };
}
