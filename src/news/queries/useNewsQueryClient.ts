import { type QueryClient, QueryClientContext } from '@tanstack/react-query';
import { useContext } from 'react';
import { queryClient, retryUnlessMissing } from '../../core/cache/queryClient';
import { NewsQueryKey } from './NewsQueryKey';

// The shared client gives up at the first failure; news are tried again, as the client of the routed pages does.
for (const key of Object.values(NewsQueryKey)) {
  queryClient.setQueryDefaults([key], { retry: retryUnlessMissing, networkMode: 'offlineFirst' });
}

/** The client that keeps loaded news: that of the routed page around the component, elsewhere the shared one. */
export const useNewsQueryClient = (): QueryClient => useContext(QueryClientContext) ?? queryClient;
