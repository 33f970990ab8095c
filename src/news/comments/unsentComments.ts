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
protectUnsent(unsentComments);

export const keepUnsent = (place: string, written: WrittenComment) => void unsentComments.set(place, written);

/** Tell what open forms hold that is worth keeping, by their place. */
const openForms = new Map<string, () => WrittenComment | undefined>();

const restore = keepOverRestart('unsentComments', () =>
  [...unsentComments, ...[...openForms].map(([place, read]) => [place, read()] as const)].filter(
    (entry): entry is [string, WrittenComment] => Boolean(entry[1]),
  ),
);

interface BegunComment {
  place: string;
  /** The picture of the comment that is changed. */
  image: MediaImage | null;
  /** What was left in the same place before. */
  unsent?: WrittenComment;
}

/** What a form begins with that answers a post or a comment, or changes a comment. */
export function beginComment(parentID: string, edited?: Comment): BegunComment {
  for (const [place, comment] of restore()) unsentComments.set(place, comment);
  const place = edited ? `change of ${parentID}` : parentID;
  const unsent = unsentComments.get(place);
  unsentComments.delete(place);
  return { place, image: edited?.image ?? null, unsent };
}

/** Keeps what a form holds when it goes, unless the form has set the result because that is being sent or was given up. */
export function useUnsentComment(
  { place, image: imageBefore, unsent }: BegunComment,
  field: RefObject<{ value: string } | null>,
  image: MediaImage | null,
): RefObject<boolean> {
  const hasNothingToKeep = useRef(false);
  const latestImage = useRef(image);
  latestImage.current = image;
  useLayoutEffect(() => {
    const { current: text } = field;
    if (!text) return;
    const { value: textBefore } = text;
    if (unsent) text.value = unsent.text;
    const read = () => {
      const written = { text: text.value, image: latestImage.current };
      const isChanged = written.text !== textBefore || written.image !== imageBefore;
      return isChanged && !hasNothingToKeep.current ? written : undefined;
    };
    openForms.set(place, read);
    return () => {
      openForms.delete(place);
      const written = read();
      if (written) keepUnsent(place, written);
    };
  }, [field, place, imageBefore, unsent]);
  return hasNothingToKeep;
}
