import { type RefObject, useLayoutEffect } from 'react';

/** So long screen readers may take to notice what has come. */
const SETTLE_MS = 1000;

/** Silences the live region that an element is, or is in, while its content loads: only what is new is read aloud. */
export function useQuietLoading(element: RefObject<HTMLElement | null>, isLoading: boolean): void {
  useLayoutEffect(() => {
    const region = element.current?.closest('[role="log"], [aria-live]');
    if (isLoading) region?.setAttribute('aria-live', 'off');
    const timer = isLoading
      ? undefined
      : setTimeout(() => region?.setAttribute('aria-live', 'polite'), SETTLE_MS);
    return () => clearTimeout(timer);
  }, [element, isLoading]);
}
