import type { WrittenComment } from './sendComment';

const comments = new Map<string, WrittenComment>();

/** Comments that failed to be sent when their writers had left already; the next form in their place begins with them. */
export const unsentComments = {
  keep: (parentID: string, written: WrittenComment) => void comments.set(parentID, written),

  take(parentID: string): WrittenComment | undefined {
    const written = comments.get(parentID);
    comments.delete(parentID);
    return written;
  },
};
