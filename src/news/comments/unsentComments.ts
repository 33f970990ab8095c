import { type RefObject, useLayoutEffect, useRef } from 'react';
import { protectUnsent } from '../../core/navigation/renewClient';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { authMgr } from '../../core/session/authMgr';

export interface WrittenComment {
  /** As comments are stored. */
  text: string;
  image: MediaImage | null;
}

/** What was begun and left, or failed to be sent when its writer had left already. */
const comments = new Map<string, WrittenComment>();
protectUnsent(comments);

export const keepUnsent = (place: string, written: WrittenComment) => void comments.set(place, written);

/** What open forms hold that is worth keeping, by their place. */
const openForms = new Map<string, () => WrittenComment | undefined>();
const KEPT = 'unsentComments';
let isTaken = false;

/** Takes over what the same user had written in this window before the client started again, as after a session's end. */
function takeKept(): void {
  if (isTaken) return;
  isTaken = true;
  const { userID, written = [] } = JSON.parse(sessionStorage.getItem(KEPT) ?? '{}');
  if (userID === authMgr.getUser()?.id) for (const [place, comment] of written) comments.set(place, comment);
}

window.addEventListener('pagehide', () => {
  // Without a form in this run, the next one finds what is kept already.
  if (!isTaken) return;
  const open = [...openForms].map(([place, read]) => [place, read()] as const);
  const written = [...comments, ...open].filter(([, comment]) => comment);
  const userID = authMgr.getUser()?.id;
  if (userID && written.length) sessionStorage.setItem(KEPT, JSON.stringify({ userID, written }));
  else sessionStorage.removeItem(KEPT);
});

interface BegunComment {
  place: string;
  /** The picture of the comment that is changed. */
  image: MediaImage | null;
  /** What was left in the same place before. */
  left?: WrittenComment;
}

/** What a form begins with that answers a post or a comment, or changes a comment. */
export function beginComment(parentID: string, edited?: Comment): BegunComment {
  takeKept();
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
    const read = () => {
      const written = { text: text.value, image: latestImage.current };
      const isChanged = written.text !== textBefore || written.image !== imageBefore;
      return isChanged && !isOver.current ? written : undefined;
    };
    openForms.set(place, read);
    return () => {
      openForms.delete(place);
      const written = read();
      if (written) keepUnsent(place, written);
    };
  }, [field, place, imageBefore, left]);
  return isOver;
}
