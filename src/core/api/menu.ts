import type { FeedType, MenuNode } from '../records/menu';
import type { PagedList, Paging } from '../records/paging';
import type { Channel, Post } from '../records/post';
import { expectMenuItem } from '../requests/expectMenuItem';
import { path } from '../requests/path';
import { call } from './call';
import type { PendingCall } from './PendingCall';

export function getMenuItem(id: string): PendingCall<MenuNode> {
  return call<MenuNode | undefined>(path`menu/${id}`).map(expectMenuItem);
}

export function getMenuItemChildren(id: string): PendingCall<{ data: MenuNode[] }> {
  return call(path`menu/${id}/children`);
}

/** The menu items that lead to an installation. */
export function getInstallationMenuItems(installationID: string): PendingCall<{ data: MenuNode[] }> {
  return call(path`installations/${installationID}/menu-items`);
}

/** The news of a menu item: its channels, each with up to `postLimit` posts. */
export function getMenuItemNewsfeed(
  id: string,
  feedType: 'dashboard',
  options?: Paging & { postLimit?: number },
): PendingCall<PagedList<Channel>>;
/** The news of a menu item: the posts of all its channels, newest first. */
export function getMenuItemNewsfeed(
  id: string,
  feedType: 'posts',
  options?: Paging,
): PendingCall<PagedList<Post>>;
export function getMenuItemNewsfeed(
  id: string,
  feedType: FeedType,
  options?: Paging & { postLimit?: number },
): PendingCall<PagedList<Channel> | PagedList<Post>>;
export function getMenuItemNewsfeed(id: string, feedType: FeedType, options?: object): unknown {
  return call(path`menu/${id}/newsfeed`, { feedType, ...options });
}
