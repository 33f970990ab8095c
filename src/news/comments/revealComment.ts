import { findWayOn } from '../../toolkit/lists/findWayOn';

/** So many comments come at a time while the one is looked for that a link names. */
export const SEARCH_PAGE_SIZE = 100;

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

/** Leads the reader to the comment that a link names, with those around it in view, unless they are writing by now. */
export function goToComment(id: string): void {
  if (document.activeElement?.closest('.comment-form')) return;
  find(id)?.scrollIntoView({ block: 'center' });
  focusComment(id);
}

/** Leads from a comment that is to be deleted to what takes its place, else to its neighbours: see `findWayOn`. */
export function leaveComment(id: string): () => void {
  const comment = find(id);
  const section = comment?.closest<HTMLElement>('.comments-section:not(.comment-replies *)');
  const goOn = findWayOn(comment, '.comment', section);
  return () => (find(id) ? focusComment(id) : goOn());
}
