import type { User } from '../../records/user';
import { ApiClient } from '../ApiClient';
import { path } from '../path';

/** Texts that people have entered in a profile field; `after_key` leads to the next ones. */
export interface ProfileFieldValues {
  results?: string[];
  after_key?: string;
}

/** Reads people and what their profiles say. */
export class UsersApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/users' });
  }

  getUser(id: string, signal?: AbortSignal): Promise<User> {
    return this.get({ endpoint: path`/${id}`, signal });
  }

  /** The different values of a profile field; `after` continues an earlier answer. */
  getProfileFieldValues(
    slug: string,
    queryParams: { limit?: number; after?: string; query?: string; filter?: string },
    signal?: AbortSignal,
  ): Promise<ProfileFieldValues> {
    return this.get({ endpoint: path`/profile-fields/${slug}/values`, queryParams, signal });
  }
}

export { UsersApi as UserApiClient };

/** The client of the people. */
export const usersApi = new UsersApi();
