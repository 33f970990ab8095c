import type { MenuNode } from '../../records/menu';
import type { PagedList, Paging } from '../../records/paging';
import type { Channel, Post } from '../../records/post';
import { ApiClient } from '../ApiClient';
import { expectMenuItem } from '../expectMenuItem';
import { path } from '../path';

/** Reads the branch menu and the news behind its items. */
export class MenuApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/menu' });
  }

  getRootMenuItem(): Promise<MenuNode> {
    return this.get();
  }

  async getMenuItem(id: string, options?: { signal?: AbortSignal }): Promise<MenuNode> {
    return expectMenuItem(await this.get({ ...options, endpoint: path`/${id}` }));
  }

  /** The menu items that show news and match a search. */
  getNewsPages(query?: string): Promise<{ data: MenuNode[] }> {
    return this.get({ endpoint: '/news-pages', queryParams: { query } });
  }

  /** A news page's channels, each with its newest posts. */
  getNewsPageDashboard(
    id: string,
    options?: { postLimit?: number },
    signal?: AbortSignal,
  ): Promise<PagedList<Channel>> {
    const queryParams = { feedType: 'dashboard', ...options };
    return this.get({ endpoint: path`/${id}/newsfeed`, queryParams, signal });
  }

  /** The posts of all of a news page's channels, newest first. */
  getNewsPagePosts(id: string, paging?: Paging, signal?: AbortSignal): Promise<PagedList<Post>> {
    const queryParams = { feedType: 'posts', ...paging };
    return this.get({ endpoint: path`/${id}/newsfeed`, queryParams, signal });
  }
}

export const menuApi = new MenuApi();
