import dayjs, { type Dayjs } from 'dayjs';
import { zarn } from '../../core/registry/zarn';
import { getClientLanguage } from '../../core/texts/chosenLanguages';

const twoDigits = (value: number) => String(value).padStart(2, '0');
const language = () => getClientLanguage()?.key ?? 'en';

/** Days, hours and short forms of dates in the language of the interface. */
export const date = {
  /** The start of the day that lies so many days back. */
  daysAgo: (days: number, reference: Date = new Date()): Dayjs =>
    dayjs(reference).subtract(days, 'day').startOf('day'),

  /** The full hour that lies so many hours back. */
  hoursAgo: (hours: number, reference: Date = new Date()): Date =>
    dayjs(reference).subtract(hours, 'hour').startOf('hour').toDate(),

  /** Whole days of 24 hours that have passed since then. */
  daysSince: (then: Date): number => Math.floor((Date.now() - then.getTime()) / 86_400_000),

  /** Day and month in figures. */
  getFormattedDateShort(given: Date): string {
    const [day, month] = [given.getDate(), given.getMonth() + 1];
    const [dd, mm] = [twoDigits(day), twoDigits(month)];
    switch (language()) {
      case 'zh':
        return `${month}-${day}`;
      case 'de':
      case 'no':
      case 'tr':
        return `${dd}.${mm}.`;
      case 'es':
      case 'pt':
        return `${dd}/${mm}`;
      case 'fr':
        return `${dd}-${mm}`;
      default:
        return `${mm}/${dd}`;
    }
  },

  /** The time of day; hours and the part with the minutes can be given in place of the date's own. */
  getFormattedTime(
    given: Date,
    hours: number = given.getHours(),
    minutes = `:${twoDigits(given.getMinutes())}`,
  ): string {
    if (language() === 'en') return `${hours % 12 || 12}${minutes} ${hours < 12 ? 'am' : 'pm'}`;
    return `${hours}${minutes}${language() === 'de' ? ' Uhr' : ''}`;
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.date': typeof date;
  }
}
zarn.setModule('vel.util.date', date);
