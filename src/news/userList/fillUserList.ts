import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import type { PagedList, Paging } from '../../core/records/paging';
import type { Reaction } from '../../core/records/reaction';
import { i18n } from '../../core/texts/i18n';
import { ListPager } from '../../toolkit/lists/ListPager';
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
}

const PAGE_SIZE = 20;

/** Lists the people page by page, as far as the user scrolls; returns the function that ends it. */
export function fillUserList({ kind, id, list }: UserListOptions): () => void {
  const pager = new ListPager<Reaction>({
    list,
    request: (offset) => operations[kind](id, { limit: PAGE_SIZE, offset }),
    show: ({ data }) => list.append(...data.map(createUserItem)),
    errorText: i18n.get(`userList.${kind}.error`),
  });
  void pager.loadMore();
  return () => pager.dispose();
}
