import { type RefObject, useLayoutEffect, useRef } from 'react';
import { protectUnsent } from '../../core/navigation/renewClient';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';

export interface WrittenComment {
  /** As comments are stored. */
  text: string;
  image: MediaImage | null;
}

/** What was begun and left, or failed to be sent when its writer had left already; it is kept while the client runs. */
const comments = new Map<string, WrittenComment>();
protectUnsent(comments);

export const keepUnsent = (place: string, written: WrittenComment) => void comments.set(place, written);

interface BegunComment {
  place: string;
  /** The picture of the comment that is changed. */
  image: MediaImage | null;
  /** What was left in the same place before. */
  left?: WrittenComment;
}

/** What a form begins with that answers a post or a comment, or changes a comment. */
export function beginComment(parentID: string, edited?: Comment): BegunComment {
  const place = edited ? `change of ${parentID}` : parentID;
  const left = comments.get(place);
  comments.delete(place);
  return { place, image: edited?.image ?? null, left };
}

/** Keeps what a form holds when it goes, unless the result says that this is being sent or was given up. */
export function useUnsentComment(
  { place, image: imageBefore, left }: BegunComment,
  field: RefObject<{ value: string } | null>,
  image: MediaImage | null,
): RefObject<boolean> {
  const isOver = useRef(false);
  const latestImage = useRef(image);
  latestImage.current = image;
  useLayoutEffect(() => {
    const { current: text } = field;
    if (!text) return;
    const { value: textBefore } = text;
    if (left) text.value = left.text;
    return () => {
      const written = { text: text.value, image: latestImage.current };
      const isChanged = written.text !== textBefore || written.image !== imageBefore;
      if (isChanged && !isOver.current) keepUnsent(place, written);
    };
  }, [field, place, imageBefore, left]);
  return isOver;
}
