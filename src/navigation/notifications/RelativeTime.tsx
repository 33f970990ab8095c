import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { useEffect, useReducer } from 'react';
import { callAll } from '../../core/events/Emitter';
import { NotificationCenterConstants } from './NotificationCenterConstants';

dayjs.extend(relativeTime);

const REFRESH_MS = 15_000;

const listeners = new Set<() => void>();
let ticker: ReturnType<typeof setInterval> | undefined;

/** Calls back every few seconds, until the returned function is called; all listeners share one timer. */
function followTime(listener: () => void): () => void {
  listeners.add(listener);
  ticker ??= setInterval(() => callAll(listeners), REFRESH_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size) return;
    clearInterval(ticker);
    ticker = undefined;
  };
}

/** How long ago something happened, in words, which keep up with the time for the first hour. */
export function RelativeTime({ timestamp }: { timestamp: string }) {
  const [, refresh] = useReducer((times: number) => times + 1, 0);
  const time = Date.parse(timestamp);
  useEffect(() => {
    const isRecent = Date.now() - time < NotificationCenterConstants.RECENT_WINDOW;
    return isRecent ? followTime(refresh) : undefined;
  }, [time]);
  // The clock of the server may be ahead.
  const text = dayjs(Math.min(time, Date.now())).fromNow();
  return (
    <time className="relative-time" dateTime={timestamp}>
      {text}
    </time>
  );
}
