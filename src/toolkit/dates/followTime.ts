import { useSyncExternalStore } from 'react';
import { callAll } from '../../core/events/Emitter';

const REFRESH_MS = 15_000;

const listeners = new Set<() => void>();
let ticker: ReturnType<typeof setInterval> | undefined;

/** Calls back every few seconds, until the returned function is called; all listeners share one timer. */
export function followTime(listener: () => void): () => void {
  listeners.add(listener);
  ticker ??= setInterval(() => callAll(listeners), REFRESH_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size) return;
    clearInterval(ticker);
    ticker = undefined;
  };
}

/** Draws a component that says "today" or "yesterday" again when another day has begun; answers the day. */
export function useToday(): string {
  return useSyncExternalStore(followTime, () => new Date().toDateString());
}
