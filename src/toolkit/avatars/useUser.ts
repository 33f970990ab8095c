import { queryOptions, type UseQueryOptions, useQuery } from '@tanstack/react-query';
import { queryClient } from '../../core/cache/queryClient';
import type { User } from '../../core/records/user';
import { usersApi } from '../../core/requests/clients/UsersApi';

const TEN_MINUTES = 600_000;

/** How to load a user: once for all who ask within ten minutes. */
export const userQuery = (id?: string) =>
  queryOptions<User | null>({
    queryKey: ['users', id],
    queryFn: ({ signal }) => (id ? usersApi.getUser(id, signal) : null),
    staleTime: TEN_MINUTES,
    // Also while nobody shows the user.
    gcTime: TEN_MINUTES,
    enabled: Boolean(id),
  });

/** The user of that id. */
export function useUser(id?: string, options?: Partial<UseQueryOptions<User | null>>) {
  return useQuery<User | null>({ ...options, ...userQuery(id) }, queryClient);
}
