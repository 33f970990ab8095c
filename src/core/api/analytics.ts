import dayjs, { type ConfigType } from 'dayjs';
import { path } from '../requests/path';
import { call } from './call';
import type { PendingCall } from './PendingCall';

interface Period {
  /** The beginning of the day seven days ago unless given. */
  since?: ConfigType;
  until?: ConfigType;
}

const apiPath = 'api/analytics/';

/** Figures of how the branch uses the app. */
export const analytics = {
  /** What was used most. */
  getRanking<Answer>(
    name: string,
    { limit, ...period }: Period & { limit?: number } = {},
  ): PendingCall<Answer> {
    return call(path`ranking/${name}`, { limit, ...periodQuery(period) }, { apiPath });
  },

  /** How use went over time. */
  getTimeseries<Answer>(
    name: string,
    { intervals = 'daily', ...period }: Period & { intervals?: string } = {},
  ): PendingCall<Answer> {
    return call(path`timeseries/${name}`, { intervals, ...periodQuery(period) }, { apiPath });
  },
};

function periodQuery({ since = dayjs().subtract(7, 'days').startOf('day'), until }: Period) {
  return {
    since: dayjs(since).format(),
    until: until && dayjs(until).format(),
    timezoneOffset: new Date().getTimezoneOffset(),
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  };
}
