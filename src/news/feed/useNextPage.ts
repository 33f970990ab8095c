import { useEffect, useState } from 'react';

/** A reader who stays at the end sees the posts come by themselves, so long after a failure. */
const PAUSE_MS = 5000;

/** Loads the page that follows these entries while their reader is near the last one. */
export function useNextPage(
  isNearEnd: boolean,
  entries: readonly unknown[],
  loadMore?: () => Promise<boolean>,
): void {
  const [failures, setFailures] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other entries and failures lead to the next request.
  useEffect(() => {
    if (!isNearEnd || !loadMore) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    loadMore().catch(() => {
      if (!isOver) timer = setTimeout(() => setFailures(failures + 1), PAUSE_MS);
    });
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isNearEnd, entries, loadMore, failures]);
}
