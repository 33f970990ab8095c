import { useEffect, useRef } from 'react';
import type { Comment } from '../../../core/records/comment';
import { useCommentQuery } from '../../queries/useCommentQuery';
import { SEARCH_PAGE_SIZE } from '../revealComment';
import type { useCommentPages } from './useCommentPages';

/**
 * Loads on until the comment is there for which the reader came, and tells whether it is still looked for. For one that is
 * gone it loads nothing.
 */
export function useWantedComment(
  focusTarget: string | undefined,
  parentId: string,
  { ids, hasMore, isLoading, hasFailed, loadMore }: ReturnType<typeof useCommentPages>,
): boolean {
  const isComment = focusTarget !== 'stream' && focusTarget !== 'create';
  const { data: wanted, isLoading: isAsking } = useCommentQuery(isComment ? focusTarget : undefined);
  const id = wanted && findInList(wanted, parentId);
  /** Once found, it may leave the list again, as after the reader has written a comment. */
  const found = useRef<string>(undefined);
  const isMissing = Boolean(id) && id !== found.current && !ids.includes(id as string);
  const isSearching = isMissing && hasMore && !hasFailed;

  useEffect(() => {
    if (id && !isMissing) found.current = id;
    if (isSearching && !isLoading) void loadMore(SEARCH_PAGE_SIZE);
  });
  return isAsking || isSearching;
}

/** The comment itself, or the one that it answers, whichever stands in the list below that post or comment. */
function findInList({ id, parentID, rootID }: Comment, parentId: string): string | undefined {
  if (parentID === parentId) return id;
  return rootID === parentId ? parentID : undefined;
}
