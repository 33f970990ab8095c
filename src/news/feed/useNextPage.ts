import { useEffect, useState } from 'react';

/** A reader who stays at the end sees the posts come by themselves, so long after a failure. */
const PAUSE_MS = 5000;

/** Loads the page that follows these entries while their reader is near the last one. */
export function useNextPage(
  isNearEnd: boolean,
  entries: readonly unknown[],
  loadMore?: () => Promise<boolean>,
): void {
  const [tries, setTries] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other entries begin anew, and each try leads to the next.
  useEffect(() => {
    if (!isNearEnd || !loadMore) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const goOn = (pause = 0) => {
      if (!isOver) timer = setTimeout(() => setTries(tries + 1), pause);
    };
    loadMore().then(
      (hasMore) => hasMore && goOn(),
      () => goOn(PAUSE_MS),
    );
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isNearEnd, entries, loadMore, tries]);
}
