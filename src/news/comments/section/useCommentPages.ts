import { useEffect, useMemo } from 'react';
import { useObservableValue } from '../../../core/slots/ObservableValue';
import { AppStore } from '../../../core/store/AppStore';
import { selectComment } from '../../../core/store/commentSlice';
import { useAppStore } from '../../../core/store/useAppStore';
import { CommentPages, type LoadComments, type ParentType } from './CommentPages';
import { writtenComments } from './storeComments';

/** The comments under a post or under another comment, which come page by page into the shared store. */
export function useCommentPages(apiCall: LoadComments, parentType: ParentType, parentId: string) {
  const pages = useMemo(() => {
    const answers = selectComment(AppStore.getState(), parentId)?.comments;
    return new CommentPages(apiCall, parentType, answers);
  }, [apiCall, parentType, parentId]);
  const answers = useAppStore((state) => selectComment(state, parentId)?.comments);
  const [{ ids, written, next, followed, isOpening, hasFailed }] = useObservableValue(pages.state);
  useEffect(() => pages.open(answers), [pages, answers]);
  useEffect(() => () => pages.dispose(), [pages]);
  useEffect(() => writtenComments.on(parentId, ({ id }) => pages.add(id)), [parentId, pages]);

  return {
    /** All comments that are there, the newest first. */
    ids: written.length ? [...new Set([...written, ...ids])] : ids,
    hasMore: next !== undefined,
    /** What the reader waits for is on its way. */
    isLoading: isOpening || (next !== undefined && next === followed),
    hasFailed,
    /** Not even the first page came. */
    isMissing: hasFailed && ids.length === 0,
    reload: pages.reload,
    loadMore: pages.loadMore,
  };
}
