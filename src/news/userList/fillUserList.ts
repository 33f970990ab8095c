import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { PagedList, Paging } from '../../core/records/paging';
import type { Reaction } from '../../core/records/reaction';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { ListPager } from '../../toolkit/lists/ListPager';
import { name } from '../../toolkit/names/names';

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

/** One person of the list, on the way to the profile; people whose account is gone have none. */
function createUserItem({ user }: Reaction): HTMLElement {
  const hasProfile = user && !appEnvironment.getWhitelabelOption('disableProfile');
  const item = hasProfile
    ? domUtil.createEl('a', 'user-list-item internal-link', null, {
        href: `/profile/${encodeURIComponent(user.id)}`,
      })
    : domUtil.createEl('span', 'user-list-item');
  item.classList.toggle('clickable', Boolean(hasProfile && vel.touch));
  item.append(getUserPic(user, vel.mobile ? 32 : 28), user ? name(user) : i18n.get('user.deleted'));
  cacheMgr.saveUser(user);
  return item;
}
