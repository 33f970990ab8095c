import { useCallback } from 'react';
import { useRefresh } from '../../shell/routed/useRefresh';
import { defaultOnError } from '../../toolkit/ui/failures';

type Refetch = () => Promise<{ data?: unknown; error: Error | null }>;

/** Loads a view's query again, as the page around it can do, too. When that fails, readers are told and keep what they see. */
export function useQueryRefresh(refetch: Refetch): () => Promise<void> {
  const refresh = useCallback(async () => {
    const { data, error } = await refetch();
    if (data && error) defaultOnError(error);
  }, [refetch]);
  useRefresh(refresh);
  return refresh;
}
