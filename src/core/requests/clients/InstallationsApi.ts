/*
 * Reads installations and the people connected with them through one shared client. The methods
 * put ids into paths with the path tag and leave sending to the inherited get. The accessor count
 * alone unpacks its answer, while the others pass it on as it comes.
 */
import type { Installation } from '../../records/installation';
import type { PagedList, Paging } from '../../records/paging';
import type { User } from '../../records/user';
import { ApiClient } from '../ApiClient';
import { path } from '../path';

/** Reads installations: channels, pages, chats, directories. */
export class InstallationsApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/installations' });
  }

  getById(id: string, signal?: AbortSignal): Promise<Installation> {
    return this.get({ endpoint: path`/${id}`, signal });
  }

  /** The people who can use an installation. */
  getNetworkUsers(
    id: string,
    queryParams?: Paging & { query?: string; pending?: boolean; enabled?: boolean; filter?: string },
    signal?: AbortSignal,
  ): Promise<PagedList<User>> {
    return this.get({ endpoint: path`/${id}/users`, queryParams, signal });
  }

  /** The news channels that the user manages. */
  getManagedNewsChannels(query?: string): Promise<{ data: Installation[] }> {
    return this.get({ endpoint: '/managed', queryParams: { pluginId: 'news', query } });
  }

  /** How many people can see a channel. */
  async getNewsChannelAccessorCount(channelID: string, signal?: AbortSignal): Promise<number> {
    const endpoint = path`/${channelID}/accessors`;
    // Only total is read, so a limit of 0 asks for no entries; an answer without total counts as
    // 0.
    const answer = await this.get<{ total?: number }>({ endpoint, queryParams: { limit: 0 }, signal });
    return answer.total ?? 0;
  }
}

export const installationsApi = new InstallationsApi();
