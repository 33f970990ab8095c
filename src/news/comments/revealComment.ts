import { flushSync } from 'react-dom';

const find = (id: string) =>
  document.querySelector<HTMLElement>(`.comment[data-comment-id="${CSS.escape(id)}"]`);

/** Moves the focus to a comment on the page, so that screen readers say whose it is. */
export function focusComment(id: string): void {
  find(id)?.focus();
}

/** Scrolls as far as it takes to see a comment on the page. */
export function revealComment(id: string): void {
  find(id)?.scrollIntoView({ block: 'nearest' });
}

/** Leads the reader to the comment that a link names, with those around it in view. */
export function goToComment(id: string): void {
  find(id)?.scrollIntoView({ block: 'center' });
  focusComment(id);
}

/**
 * Where people go on once a comment is gone: at what has taken its place, the next comment or the one before, else at the
 * comments as a whole. To be asked while the comment is there; the answer moves the focus.
 */
export function findWayOn(id: string): () => void {
  const comment = find(id) as HTMLElement;
  const section = comment?.closest<HTMLElement>('.comments-section:not(.comment-replies *)');
  const all = [...(section?.querySelectorAll<HTMLElement>('.comment') ?? [])];
  const place = all.indexOf(comment);
  const others = [...all.slice(place + 1), ...all.slice(0, place).reverse(), section];
  return () => (find(id) ?? others.find((other) => other?.isConnected))?.focus();
}

/** Gives the cursor to the field for a comment, at once: phones open their keyboard only for a focus that comes with the touch. */
export function beginToWrite(field?: HTMLTextAreaElement | null): void {
  // The form grows with the focus.
  flushSync(() => field?.focus());
  field?.form?.scrollIntoView({ block: 'nearest' });
}
