import { useCallback, useEffect, useState } from 'react';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { type AppState, AppStore } from '../../core/store/AppStore';
import { useAppStore } from '../../core/store/useAppStore';
import { trackFetch } from '../../core/tracking/trackFetch';
import { defaultOnError } from '../../toolkit/ui/failures';

/** A record of the shared store as a view sees it while it is loaded. */
export interface StoreRecord<Item> {
  result?: Item;
  isLoading: boolean;
  /** The record could not be loaded and there is none to show. */
  isError: boolean;
  /** Loads the record again; when that fails, one that is in view stays, and its reader is told. */
  refresh: () => Promise<void>;
}

/**
 * The record of that id from the shared store, loaded once while the store lacks it. The fetcher puts it there. A record
 * that the store drops stays in view until its successor comes.
 */
export function useStoreRecord<Item extends { id: string }>(
  fetcher: (id: string, signal?: AbortSignal) => Promise<Item>,
  selector: (state: AppState, id?: string) => Item | undefined,
  id?: string,
): StoreRecord<Item> {
  const stored = useAppStore((state) => selector(state, id));
  const [last, setLast] = useState(stored);
  const [failedID, setFailedID] = useState<string>();
  if (stored && stored !== last) setLast(stored);

  const load = useCallback(
    async (signal?: AbortSignal) => {
      if (!id) return;
      try {
        await trackFetch('fetch_store_item', () => fetcher(id, signal));
        setFailedID(undefined);
      } catch (error) {
        if (isAborted(error)) return;
        setFailedID(id);
        if (selector(AppStore.getState(), id)) defaultOnError(error as ApiError);
      }
    },
    [fetcher, selector, id],
  );
  const isAbsent = !stored;
  useEffect(() => {
    if (!isAbsent) return;
    const controller = new AbortController();
    void load(controller.signal);
    return () => controller.abort();
  }, [isAbsent, load]);

  const result = stored ?? (last?.id === id ? last : undefined);
  const isError = !result && failedID !== undefined && failedID === id;
  const refresh = useCallback(() => load(), [load]);
  return { result, isError, isLoading: Boolean(id) && !result && !isError, refresh };
}
