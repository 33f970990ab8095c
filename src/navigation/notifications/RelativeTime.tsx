import { useEffect, useReducer } from 'react';
import { i18n } from '../../core/texts/i18n';
import { followTime } from '../../toolkit/dates/followTime';
import { NotificationCenterConstants } from './NotificationCenterConstants';

const units = [
  ['year', 365 * 24 * 60],
  ['month', 30 * 24 * 60],
  ['day', 24 * 60],
  ['hour', 60],
] as const;

/** The time since then in the interface's language, in its largest unit; the platform knows the plurals of them all. */
function sayAge(time: number): string {
  // The clock of the server may be ahead.
  const minutes = Math.max(0, Date.now() - time) / 60_000;
  const [unit, length] = units.find((candidate) => minutes >= candidate[1]) ?? ['minute', 1];
  // "Yesterday" would be wrong for what lies 30 hours back.
  const numeric = minutes < 1 ? 'auto' : 'always';
  const format = new Intl.RelativeTimeFormat(i18n.getTag(), { numeric });
  return format.format(-Math.floor(minutes / length), unit);
}

/** How long ago something happened, in words, which keep up with the time for the first hour; nothing for an unknown time. */
export function RelativeTime({ timestamp }: { timestamp: string }) {
  const [, refresh] = useReducer((times: number) => times + 1, 0);
  const time = Date.parse(timestamp);
  useEffect(() => {
    const isRecent = Date.now() - time < NotificationCenterConstants.RECENT_WINDOW;
    return isRecent ? followTime(refresh) : undefined;
  }, [time]);
  if (Number.isNaN(time)) return null;
  return (
    <time className="relative-time" dateTime={timestamp}>
      {sayAge(time)}
    </time>
  );
}
