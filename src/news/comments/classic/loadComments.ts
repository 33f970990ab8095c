import { api } from '../../../core/api/api';
import { type ApiError, isAborted } from '../../../core/errors/ApiError';
import { i18n } from '../../../core/texts/i18n';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { SEARCH_PAGE_SIZE } from '../revealComment';
import type { CommentThread } from './CommentThread';

const REPLIES_PER_PAGE = 5;

/** Loads the next page of replies, or lets the owner of the list load the next comments. */
export async function loadMore(thread: CommentThread, button?: HTMLButtonElement): Promise<void> {
  const { showLoadMoreButton, isReplyThread } = thread.options;
  thread.change({ offersMore: false });
  if (typeof showLoadMoreButton === 'function') return button && showLoadMoreButton(button);
  if (isReplyThread) await thread.inTurn(() => loadReplies(thread, REPLIES_PER_PAGE));
}

/** Loads replies until that one is there. */
export async function findReply(thread: CommentThread, id: string): Promise<void> {
  let offset = -1;
  // A page that doesn't come ends the search.
  while (!thread.get(id) && thread.hasMore() && thread.state.get().offset !== offset) {
    offset = thread.state.get().offset;
    await loadReplies(thread, SEARCH_PAGE_SIZE);
  }
}

async function loadReplies(thread: CommentThread, limit: number): Promise<void> {
  thread.change({ isLoading: true });
  try {
    const { parentID = '' } = thread.options;
    const { offset } = thread.state.get();
    thread.addPage(await api.getCommentReplies(parentID, { limit, offset }));
  } catch (error) {
    showFailure(thread, error as ApiError);
  } finally {
    thread.change({ isLoading: false });
  }
}

/** Tells that a page could not be loaded, and offers another try. */
export function showFailure(thread: CommentThread, error?: ApiError | null): void {
  if (!isAborted(error) && !error?.isAsked) defaultOnError(i18n.get('rendering.comments.error'));
  const canTry = thread.state.get().total === null || thread.hasMore();
  thread.change({ offersMore: Boolean(thread.options.showLoadMoreButton) && canTry });
}
