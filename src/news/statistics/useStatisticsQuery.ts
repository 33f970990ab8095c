import { useQuery } from '@tanstack/react-query';
import { queryClient } from '../../core/cache/queryClient';

/** Loads figures once while the statistics are open; who opens them again gets new ones. */
export function useStatisticsQuery<Figures>(key: string[], load: (signal: AbortSignal) => Promise<Figures>) {
  const query = {
    queryKey: ['statistics', ...key],
    queryFn: ({ signal }: { signal: AbortSignal }) => load(signal),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  };
  return useQuery(query, queryClient);
}
