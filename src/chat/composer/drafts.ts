import type { NativeFile } from '../../core/bridge/nativeBridge';
import { Emitter } from '../../core/events/Emitter';
import { protectUnsent } from '../../core/navigation/renewClient';
import type { Conversation } from '../../core/records/conversation';
import { keepOverRestart } from '../../core/session/keepOverRestart';

interface Written {
  text: string;
  /** From the browser, or from the phone app. */
  file: File | NativeFile | null;
}

/** What somebody is writing in a conversation. It outlives the view, and is there until it has been sent. */
export class Draft extends Emitter<{ changed: undefined }> implements Written {
  text = '';
  file: Written['file'] = null;
  isSending = false;

  get isEmpty(): boolean {
    return !this.text && !this.file;
  }

  /** Blanks alone are worth sending only beside a file. */
  get isComplete(): boolean {
    return Boolean(this.file ?? this.text.trim());
  }

  change(written: Partial<Written> & { isSending?: boolean }): void {
    Object.assign(this, written);
    this.emit('changed');
  }
}

const drafts = new Map<string, Draft>();
protectUnsent({
  get size() {
    return [...drafts.values()].filter(({ isEmpty }) => !isEmpty).length;
  },
});

/** Files can't be kept that way. */
const restore = keepOverRestart('unsentMessages', () =>
  [...drafts].filter(([, { text }]) => text).map(([place, { text }]) => [place, text] as const),
);

const getPlace = ({ installationID, id }: Conversation) => `${installationID} ${id}`;

export function getDraft(conversation: Conversation): Draft {
  for (const [written, text] of restore()) drafts.set(written, Object.assign(new Draft(), { text }));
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
