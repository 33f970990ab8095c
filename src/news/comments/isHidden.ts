import type { Comment } from '../../core/records/comment';

/** Whether a comment is hidden from readers; only those who may show it again get to see it. */
export function isHidden({ published, links }: Comment): boolean {
  if (published !== undefined) return !published;
  return Boolean(links?.publish) && !links?.unpublish;
}
