import { useEffect, useRef } from 'react';
import type { Comment } from '../../../core/records/comment';
import { useCommentQuery } from '../../queries/useCommentQuery';
import type { useCommentPages } from './useCommentPages';

/** Loads on until the comment is there for which the reader came. For one that is gone it loads nothing. */
export function useWantedComment(
  focusTarget: string | undefined,
  parentId: string,
  { ids, next, isLoading, hasFailed, loadMore }: ReturnType<typeof useCommentPages>,
): void {
  const isComment = focusTarget !== 'stream' && focusTarget !== 'create';
  const { data: wanted } = useCommentQuery(isComment ? focusTarget : undefined);
  const id = wanted && findInList(wanted, parentId);
  /** Once found, it may leave the list again, as after the reader has written a comment. */
  const found = useRef<string>(undefined);

  useEffect(() => {
    if (!id || id === found.current) return;
    if (ids.includes(id)) found.current = id;
    else if (next && !isLoading && !hasFailed) loadMore();
  });
}

/** The comment itself, or the one that it answers, whichever stands in the list below that post or comment. */
function findInList({ id, parentID, rootID }: Comment, parentId: string): string | undefined {
  if (parentID === parentId) return id;
  return rootID === parentId ? parentID : undefined;
}
