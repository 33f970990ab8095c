/*
 * Turns search requests into calls to the server. What can't be asked is answered with null
 * through `nothing`, so callers handle a pending call either way. Both searches for people share
 * `userQuery`, which decides what is sent.
 */
import type { PagedList, Paging } from '../records/paging';
import type { Space } from '../records/space';
import type { User } from '../records/user';
import { path } from '../requests/path';
import { authMgr } from '../session/authMgr';
import { call } from './call';
import { PendingCall } from './PendingCall';
import type { UserQuery } from './users';

export interface UserSearch extends UserQuery {
  groupID?: string;
  /** The session's own link for finding people is not to be used. */
  skipLink?: boolean;
}

type Found<Record> = PendingCall<PagedList<Record> | null>;

/** Finds people, spaces and the users of an installation; null when there is nothing to ask for. */
export const search = {
  /** Whether the branch offers search. */
  available: true,

  users(request: UserSearch): Found<User> {
    if (!search.available || !request.query) return nothing();
    // Only this search passes the filter on; `userQuery` leaves it out.
    const query = { ...userQuery(request), filter: request.filter };
    const link = request.skipLink ? undefined : authMgr.getUserSearchLink();
    if (!link?.href) return call('users', query);
    // The link holds a whole address and may name its own method, so it is not treated as a path
    // of the API.
    return call(link.href, query, { type: link.method, absoluteURL: true });
  },

  spaces({ limit, offset, query }: Paging & { query?: string }): Found<Space> {
    return query ? call('spaces', { limit, offset, query }) : nothing();
  },

  installationUsers(installationID: string | undefined, request: UserSearch): Found<User> {
    if (!search.available || !installationID || !request.query) return nothing();
    return call(path`installations/${installationID}/users`, userQuery(request));
  },
};

/**
 * Zero becomes undefined and so drops out of the address, while `extended` is sent even if not
 * given: offset 0 and limit 10 leave `extended=false&limit=10`.
 */
function userQuery({ query, offset, limit, groupID, enabled, extended, pending, sourceType }: UserSearch) {
  return {
    query,
    offset: offset || undefined,
    limit: limit || undefined,
    groupID,
    enabled,
    extended: extended === true,
    pending,
    sourceType,
  };
}

/**
 * Already resolved when it is returned, without any request.
 */
function nothing(): PendingCall<null> {
  const call = new PendingCall<null>();
  call.resolve(null);
  return call;
}
