import { cacheMgr } from '../../core/cache/cacheMgr';
import { protectFiles, protectUnsent } from '../../core/navigation/renewClient';
import type { Conversation } from '../../core/records/conversation';
import { keepOverRestart } from '../../core/session/keepOverRestart';
import { ChangingState } from '../ChangingState';
import { isListed } from '../records/conversations';
import type { LostMessage, Written } from './lostMessage';

let begun = 0;

/** What somebody is writing in a conversation. It outlives the view, and is there until it has been sent. */
export class Draft extends ChangingState implements Written {
  /** Tells its field from others, also when it moves to another conversation. */
  readonly key = begun++;
  text = '';
  file: Written['file'] = null;
  /** There while it is being sent; gives that up. */
  sending?: AbortController;
  /** Was sent from here, and nobody knows yet whether it has arrived. */
  lost?: LostMessage;

  get isSending(): boolean {
    return this.sending !== undefined;
  }

  get isEmpty(): boolean {
    return !this.text && !this.file;
  }

  /** Blanks alone are worth sending only beside a file. */
  get isComplete(): boolean {
    return Boolean(this.file ?? this.text.trim());
  }

  change(written: Partial<Pick<Draft, 'text' | 'file' | 'sending' | 'lost'>>): void {
    Object.assign(this, written);
    this.noteChange();
  }
}

const drafts = new Map<string, Draft>();
protectUnsent({
  get size() {
    return [...drafts.values()].filter(({ text }) => text).length;
  },
});
protectFiles({
  get size() {
    return [...drafts.values()].filter(({ file }) => file).length;
  },
});

/** A conversation that begins with the text is known here alone, so it is kept, too. */
const restore = keepOverRestart('unsentMessages', () =>
  [...drafts]
    .filter(([, { text }]) => text)
    .map(([place, { text, lost }]) => {
      const [installationID, id] = place.split(' ');
      const conversation = cacheMgr.getConversation(id, installationID);
      return { place, text, lost, begun: conversation && !isListed(conversation) ? conversation : undefined };
    }),
);

const getPlace = ({ installationID, id }: Conversation) => `${installationID} ${id}`;

/** Brings back what was written before the client started again. */
export function restoreDrafts(): void {
  for (const { place, text, lost, begun } of restore()) {
    drafts.set(place, Object.assign(new Draft(), { text, lost }));
    if (begun) cacheMgr.saveConversation(begun, begun.installationID);
  }
}

export function getDraft(conversation: Conversation): Draft {
  restoreDrafts();
  const place = getPlace(conversation);
  const draft = drafts.get(place) ?? new Draft();
  drafts.set(place, draft);
  return draft;
}

/** Takes what was written along to the conversation that has taken the other one's place. */
export function moveDraft(from: Conversation, to: Conversation): void {
  const draft = getDraft(from);
  const there = getDraft(to);
  drafts.delete(getPlace(from));
  if (there.isEmpty) drafts.set(getPlace(to), draft);
  else if (!draft.isSending) {
    there.change({
      text: [there.text, draft.text].filter(Boolean).join('\n'),
      file: there.file ?? draft.file,
    });
  }
}

/** Drops what can't be sent any more. */
export function forgetDraft(conversation: Conversation): void {
  drafts.delete(getPlace(conversation));
}
