import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { Spinner } from '../../core/dom/Spinner';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import type { PagedList, Paging } from '../../core/records/paging';
import type { Reaction } from '../../core/records/reaction';
import { i18n } from '../../core/texts/i18n';
import { Mouse } from '../../toolkit/mouse/Mouse';
import { defaultOnError } from '../../toolkit/ui/failures';
import { createUserItem } from './createUserItem';

const operations = {
  likes: api.getPostLikes,
  commentLikes: api.getCommentLikes,
  acknowledges: api.getPostAcknowledges,
} satisfies { [kind: string]: (id: string, paging: Paging) => PendingCall<PagedList<Reaction>> };

/** What the listed people have done. */
export type UserListKind = keyof typeof operations;

export interface UserListOptions {
  kind: UserListKind;
  /** The post or the comment. */
  id: string;
  list: HTMLElement;
  /** What scrolls the list. */
  scroller: HTMLElement;
}

const PAGE_SIZE = 20;

/** Lists the people page by page, as far as the user scrolls; returns the function that ends it. */
export function fillUserList({ kind, id, list, scroller }: UserListOptions): () => void {
  const spinner = new Spinner({ cssClass: 'alone' });
  const mouse = new Mouse(scroller);
  let offset = 0;
  let pending: PendingCall<PagedList<Reaction>> | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const loadMore = async () => {
    if (pending) return;
    spinner.showOrAdd(list);
    pending = operations[kind](id, { limit: PAGE_SIZE, offset });
    try {
      const page: Partial<PagedList<Reaction>> | null = await pending;
      if (!page?.data) throw {} satisfies ApiError;
      show(page.data, page.total ?? 0);
    } catch (error) {
      showFailure(error as ApiError);
    } finally {
      pending = undefined;
    }
  };

  const show = (data: readonly Reaction[], total: number) => {
    spinner.wrapper.remove();
    list.append(...data.map(createUserItem));
    offset += data.length;
    const hasMore = data.length > 0 && total > offset;
    list.classList.toggle('more', hasMore);
    if (!hasMore) return mouse.off('scrollend', loadMore);
    mouse.on('scrollend', loadMore);
    // A list that leaves room has no end to scroll to.
    const fillsScroller = scroller.scrollHeight > scroller.clientHeight + 10;
    if (!fillsScroller) timer = setTimeout(loadMore, 150);
  };

  const showFailure = (error: ApiError) => {
    spinner.wrapper.remove();
    if (isAborted(error)) return;
    mouse.off('scrollend', loadMore);
    const text = encodeHTML(i18n.get(`userList.${kind}.error`));
    list.replaceChildren(domUtil.createEl('p', 'blank-slate', text));
    defaultOnError(error);
  };

  void loadMore();
  return () => {
    api.abortCall(pending);
    clearTimeout(timer);
    mouse.off('scrollend', loadMore);
  };
}
