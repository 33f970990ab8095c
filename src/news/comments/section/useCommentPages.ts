import { useCallback, useEffect, useRef, useState } from 'react';
import { type ApiError, isAborted } from '../../../core/errors/ApiError';
import { linkStore } from '../../../core/links/LinkStore';
import type { Comment } from '../../../core/records/comment';
import type { LinkRecord } from '../../../core/records/link';
import type { PagedList } from '../../../core/records/paging';
import { AppStore } from '../../../core/store/AppStore';
import { commentCacheBulk } from '../../../core/store/commentSlice';
import { i18n } from '../../../core/texts/i18n';
import { PerformanceTracker } from '../../../core/tracking/PerformanceTracker';
import { isPerformanceTracked } from '../../../core/tracking/performanceEvents';
import { sizeof } from '../../../core/util/sizeof';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { writtenComments } from './storeComments';

type Page = PagedList<Comment>;
export type ParentType = 'post' | 'comment';
/** Loads the first page, until the controller ends that. */
export type LoadComments = (controller?: AbortController) => Promise<Page>;

interface CommentPages {
  /** The loaded comments, the newest first. */
  ids: readonly string[];
  /** Leads to older ones. */
  next?: LinkRecord;
  isLoading: boolean;
  hasFailed: boolean;
}

const nothing: CommentPages = { ids: [], isLoading: true, hasFailed: false };

async function trackPage(parentType: ParentType, request: Promise<Page>): Promise<Page> {
  const mark = PerformanceTracker.start(`fetch-${parentType}-comments`);
  const page = await request;
  const { offset, limit, total } = page;
  if (isPerformanceTracked()) PerformanceTracker.finish(mark, { offset, limit, total, size: sizeof(page) });
  return page;
}

/** The comments under a post or under another comment, which come page by page into the shared store. */
export function useCommentPages(apiCall: LoadComments, parentType: ParentType, parentId: string) {
  const [pages, setPages] = useState(nothing);
  /** The one request that counts; what comes of an earlier one reaches nobody. */
  const running = useRef<AbortController>(undefined);

  /** Adds a page to those given; when that fails, what is shown stays. */
  const load = useCallback(
    async (request: LoadComments, before: readonly string[]): Promise<void> => {
      running.current?.abort();
      const controller = new AbortController();
      running.current = controller;
      const change = (result: Partial<CommentPages>) => {
        if (!controller.signal.aborted) setPages((known) => ({ ...known, ...result }));
      };
      change({ isLoading: true });
      try {
        const { data, links } = await trackPage(parentType, request(controller));
        AppStore.dispatch(commentCacheBulk(data));
        const ids = [...new Set([...before, ...data.map(({ id }) => id)])];
        change({ ids, next: links?.next, isLoading: false, hasFailed: false });
      } catch (error) {
        change({ isLoading: false, hasFailed: true });
        const isAsked = before.length > 0 && !controller.signal.aborted;
        if (isAsked && !isAborted(error as ApiError)) defaultOnError(i18n.get('rendering.comments.error'));
      }
    },
    [parentType],
  );
  const reload = useCallback(() => load(apiCall, []), [load, apiCall]);

  useEffect(() => {
    setPages(nothing);
    void reload();
    return () => running.current?.abort();
  }, [reload]);

  // What was written here shows at once; the first page is loaded anew for what others have written.
  useEffect(
    () =>
      writtenComments.on(parentId, ({ id }) => {
        setPages((known) => ({ ...known, ids: [...new Set([id, ...known.ids])] }));
        void reload();
      }),
    [parentId, reload],
  );

  const { ids, next, isLoading } = pages;
  return {
    ...pages,
    reload,
    loadMore: () => {
      if (next && !isLoading)
        void load(() => linkStore.performActionPromise<Page>({ links: { next } }, 'next'), ids);
    },
  };
}
