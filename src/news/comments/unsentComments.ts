import { type RefObject, useLayoutEffect, useRef } from 'react';
import { protectUnsent } from '../../core/navigation/renewClient';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { keepOverRestart } from '../../core/session/keepOverRestart';

export interface WrittenComment {
  /** As comments are stored. */
  text: string;
  image: MediaImage | null;
}

/**
 * What was begun and left, or failed to be sent when its writer had left already, by its place: what the comment answers
 * or, for a change, which comment it is.
 */
const unsentComments = new Map<string, WrittenComment>();

interface OpenForm {
  /** What it holds, if that is worth keeping. */
  read(): WrittenComment | undefined;
  fill(written: Partial<WrittenComment>): void;
}

const openForms = new Map<string, OpenForm>();
/** Comments that wait for the server's answer. They come back only if the client starts again before it. */
const sentComments = new Map<string, WrittenComment>();

const readAll = () =>
  [
    ...unsentComments,
    ...sentComments,
    ...[...openForms].map(([place, form]) => [place, form.read()] as const),
  ].filter((entry): entry is [string, WrittenComment] => Boolean(entry[1]));

protectUnsent({
  get size() {
    return readAll().length;
  },
});
const restore = keepOverRestart('unsentComments', readAll);
const takeRestored = () => {
  for (const [place, comment] of restore()) unsentComments.set(place, comment);
};

/** Whether an answer to a comment was begun and left, so that its form has to be there again. */
export function isAnswerBegun(commentID: string): boolean {
  takeRestored();
  return unsentComments.has(commentID);
}

interface BegunComment {
  place: string;
  /** The picture of the comment that is changed. */
  image: MediaImage | null;
  /** What was left in the same place before. */
  unsent?: WrittenComment;
}

/** What a form begins with that answers a post or a comment, or changes a comment. */
export function beginComment(parentID: string, edited?: Comment): BegunComment {
  takeRestored();
  const place = edited ? `change of ${parentID}` : parentID;
  const unsent = unsentComments.get(place);
  unsentComments.delete(place);
  return { place, image: edited?.image ?? null, unsent };
}

/** Sends what a form holds. When that fails after its writer has left, it is there again in the same place. */
export async function sendWritten<Answer>(
  place: string,
  written: WrittenComment,
  send: (written: WrittenComment) => Promise<Answer>,
): Promise<Answer> {
  const form = openForms.get(place);
  sentComments.set(place, written);
  try {
    return await send(written);
  } catch (error) {
    const present = openForms.get(place);
    if (!present) unsentComments.set(place, written);
    else if (present !== form) {
      // Who has come back meanwhile may have begun another text.
      const begun = present.read();
      const text = [written.text, begun?.text].filter(Boolean).join('\n');
      present.fill({ text, image: begun?.image ?? written.image });
    }
    throw error;
  } finally {
    sentComments.delete(place);
  }
}

interface FormContent {
  field: RefObject<{ value: string } | null>;
  image: MediaImage | null;
  setImage: (image: MediaImage) => void;
}

/**
 * Keeps what a form holds when it goes, unless the form has set the first result because that is being sent or was given
 * up. The second adds a picture, also to what was kept when its writer left before it was stored.
 */
export function useUnsentComment(
  { place, image: imageBefore, unsent }: BegunComment,
  { field, image, setImage }: FormContent,
): [hasNothingToKeep: RefObject<boolean>, addImage: (image: MediaImage) => void] {
  const hasNothingToKeep = useRef(false);
  const latest = useRef<WrittenComment>({ text: '', image });
  latest.current.image = image;
  useLayoutEffect(() => {
    const { current: text } = field;
    if (!text) return;
    const { value: textBefore } = text;
    if (unsent) text.value = unsent.text;
    const form: OpenForm = {
      read() {
        const written = { ...latest.current, text: text.value };
        const isChanged = written.text !== textBefore || written.image !== imageBefore;
        return isChanged && !hasNothingToKeep.current ? written : undefined;
      },
      fill(written) {
        if (written.text !== undefined) text.value = written.text;
        if (written.image) setImage(written.image);
      },
    };
    openForms.set(place, form);
    return () => {
      const written = form.read();
      latest.current.text = text.value;
      openForms.delete(place);
      if (written) unsentComments.set(place, written);
    };
  }, [field, place, imageBefore, unsent, setImage]);

  const addImage = (added: MediaImage) => {
    if (hasNothingToKeep.current) return;
    const form = openForms.get(place);
    if (form) form.fill({ image: added });
    else unsentComments.set(place, { ...(unsentComments.get(place) ?? latest.current), image: added });
  };
  return [hasNothingToKeep, addImage];
}
