import { cacheMgr } from '../../core/cache/cacheMgr';
import { protectFiles, protectUnsent } from '../../core/navigation/renewClient';
import type { Conversation } from '../../core/records/conversation';
import { keepOverRestart } from '../../core/session/keepOverRestart';
import { isListed } from '../records/conversations';
import { Draft } from './Draft';

/** By conversation. They outlive its view, and are there until they have been sent. */
const drafts = new Map<string, Draft>();
protectUnsent({
  get size() {
    return [...drafts.values()].filter((draft) => draft.getUnsent().text).length;
  },
});
protectFiles({
  get size() {
    return [...drafts.values()].filter((draft) => draft.getUnsent().files.length).length;
  },
});

/**
 * Nobody hears the answer to what is on its way when the client starts again, so that comes back into the field. A
 * conversation that begins with the text is known here alone, so it is kept, too.
 */
const restore = keepOverRestart('unsentMessages', () =>
  [...drafts]
    .map(([place, draft]) => ({ place, ...draft.getUnsent() }))
    .filter(({ text }) => text)
    .map(({ place, text, lost }) => {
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
  // The field in use stays, unless something can come back into the other one.
  const [kept, left] = there.isSending ? [there, draft] : [draft, there];
  drafts.set(getPlace(to), kept);
  kept.takeOver(left);
  // What is on its way from there, too, can still come back.
  left.on('changed', () => kept.takeOver(left));
}

/** Drops what can't be sent any more. */
export function forgetDraft(conversation: Conversation): void {
  drafts.delete(getPlace(conversation));
}
