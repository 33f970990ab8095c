import { useCallback } from 'react';
import { useRefresh } from '../../shell/routed/useRefresh';
import { defaultOnError } from '../../toolkit/ui/failures';

type Refetch = () => Promise<{ data?: unknown; error: Error | null }>;

/** Loads a view's query again, also for the page; when that fails, what is in view stays, and its reader is told. */
export function useQueryRefresh(refetch: Refetch): () => Promise<void> {
  const refresh = useCallback(async () => {
    const { data, error } = await refetch();
    if (data && error) defaultOnError(error);
  }, [refetch]);
  useRefresh(refresh);
  return refresh;
}
