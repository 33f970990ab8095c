import dayjs from 'dayjs';
import { i18n } from '../../core/texts/i18n';
import { date as dateUtil } from './date';

type DateLike = Date | string | number;

interface FormatDateOptions {
  /** Says "today" and "yesterday". */
  relative?: boolean;
  includeDate?: boolean;
  includeTime?: boolean;
  /** Puts day, month, year and time into elements of these classes. */
  wrapped?: boolean;
  shortMonth?: boolean;
  /** Writes the current year too. */
  showYear?: boolean;
  dateTimeSeparator?: string;
}

type Piece = (name: 'day' | 'month' | 'year' | 'time', text: string | number) => string;

/** The date as people say it, with the time; empty without a date. */
export function formatDate(given: DateLike | null | undefined, options: FormatDateOptions = {}): string {
  const date = new Date(given ?? '');
  if (Number.isNaN(date.getTime())) return '';
  const piece: Piece = (name, text) =>
    options.wrapped ? `<span class="${name}" >${text}</span>` : `${text}`;
  const day =
    options.includeDate === false
      ? ''
      : (options.relative && nearDay(date, piece)) || fullDate(date, options, piece);
  if (options.includeTime === false) return day;
  return `${day}${options.dateTimeSeparator ?? ' '}${piece('time', dateUtil.getFormattedTime(date))}`;
}

function nearDay(date: Date, piece: Piece): string {
  if (dateIsToday(date)) return `${piece('day', i18n.get('date.today'))} `;
  const isYesterday = dayjs(date).isSame(dateUtil.daysAgo(1), 'day');
  return isYesterday ? `${piece('day', i18n.get('date.yesterday'))} ` : '';
}

function fullDate(date: Date, { shortMonth, showYear }: FormatDateOptions, piece: Piece): string {
  const isThisYear = date.getFullYear() === new Date().getFullYear();
  const form = isThisYear && !shortMonth ? '' : 'short.';
  const month = i18n.get(`date.month.${form}${date.getMonth() + 1}`);
  const order = i18n.get(isThisYear && !showYear ? 'date.order' : 'date.order.year');
  const pieces = [
    ['day', date.getDate() === 1 ? i18n.get('date.first', undefined, '1') : date.getDate()],
    ['month', month],
    ['year', date.getFullYear()],
  ] as const;
  // What follows a figure without a blank belongs to it, such as the full stop in "5. März".
  return order.replace(/\{(\d)\}([^\s{]*)/g, (_, position, end) => {
    const [name, text] = pieces[position];
    return piece(name, `${text}${end}`);
  });
}

/** Whether the date lies before the reference by more than the tolerance in milliseconds. */
export function dateIsPast(
  date: DateLike,
  reference: DateLike = new Date(),
  tolerance: unknown = 0,
): boolean {
  const allowed = typeof tolerance === 'number' && !Number.isNaN(tolerance) ? tolerance : 0;
  return new Date(reference).getTime() - new Date(date).getTime() > allowed;
}

export function dateIsToday(date: DateLike): boolean {
  return dayjs(date).isSame(dayjs(), 'day');
}
