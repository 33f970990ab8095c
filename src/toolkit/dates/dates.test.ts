/*
 * Checks how dates are written, counted and read back, against a fixed clock and a small set of
 * texts. Each test starts in English with the same patterns; tests that need another language or
 * order change it themselves.
 */
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { _getLanguages, _setLanguages } from '../../core/texts/chosenLanguages';
import { setDateLocale } from '../../core/texts/dateLocale';
import { i18n } from '../../core/texts/i18n';
import { date } from './date';
import { dateIsPast, formatDate } from './formatDate';
import { formatDateL, parseDateL } from './localeDate';

const speak = (clientLang: string) => _setLanguages({ ..._getLanguages(), clientLang });

beforeEach(() => {
  // Months count from 0, so this is 12 June 2024, 10:00 local time. Only Date is faked; real
  // timers keep running.
  vi.useFakeTimers({ now: new Date(2024, 5, 12, 10, 0), toFake: ['Date'] });
  speak('en');
  i18n.set('date.today', 'Today');
  i18n.set('date.yesterday', 'Yesterday');
  // {0} is the day, {1} the month and {2} the year. The month keys below count from 1, unlike
  // Date.
  i18n.set('date.order', '{1} {0}');
  i18n.set('date.order.year', '{1} {0} {2}');
  i18n.set('date.month.3', 'March');
  i18n.set('date.month.short.3', 'Mar');
  i18n.set('date.month.short.6', 'Jun');
});
afterEach(() => vi.useRealTimers());

/**
 * Day, hour and minute have one digit each, which shows where a zero is put in front.
 */
const inMarch = new Date(2024, 2, 5, 9, 5);

// Missing and unreadable dates give an empty text. A relative date other than today or yesterday
// is written out, and a date from another year gets a short month and its year without being
// asked.
test.each([
  ['a missing date', null, {}, ''],
  ['a broken date', 'soon', {}, ''],
  ['minutes ago', new Date(2024, 5, 12, 9, 40), { relative: true }, 'Today  9:40 am'],
  ['last night', new Date(2024, 5, 11, 23, 0), { relative: true }, 'Yesterday  11:00 pm'],
  ['next week', new Date(2024, 5, 19, 9, 0), { relative: true, shortMonth: true }, 'Jun 19 9:00 am'],
  ['this year', inMarch, { includeTime: false }, 'March 5'],
  ['this year in short', inMarch, { includeTime: false, shortMonth: true, showYear: true }, 'Mar 5 2024'],
  ['last year', new Date(2023, 2, 5), { includeTime: false }, 'Mar 5 2023'],
  ['a time alone', inMarch, { includeDate: false, dateTimeSeparator: ' at ' }, ' at 9:05 am'],
  [
    'pieces with classes',
    inMarch,
    { wrapped: true },
    '<span class="month" >March</span> <span class="day" >5</span> <span class="time" >9:05 am</span>',
  ],
])('writes %s', (_, given, options, expected) => {
  expect(formatDate(given, options)).toBe(expected);
});

// Text that touches a placeholder goes inside that part's span, as in "5." or "5日"; text set apart
// by spaces, such as "de", stays between the spans.
test.each([
  ['{0}. {1}', '<span class="day" >5.</span> <span class="month" >March</span>'],
  ['{0} de {1}', '<span class="day" >5</span> de <span class="month" >March</span>'],
  ['{1}{0}日', '<span class="month" >March</span><span class="day" >5日</span>'],
])('writes a day in the order that a language gives: %s', (order, expected) => {
  i18n.set('date.order', order);
  expect(formatDate(inMarch, { includeTime: false, wrapped: true })).toBe(expected);
});

test.each([
  ['en', '03/05', '12:05 am'],
  ['de', '05.03.', '0:05 Uhr'],
  ['no', '05.03.', '0:05'],
  ['fr', '05-03', '0:05'],
  ['pt', '05/03', '0:05'],
  ['zh', '3-5', '0:05'],
])('writes figures in the order of %s', (language, day, time) => {
  speak(language);
  // Five past midnight tests the edge of the twelve-hour clock: 0 % 12 is 0, which English writes
  // as 12, while the others keep 0.
  const midnight = new Date(2024, 2, 5, 0, 5);
  expect([date.getFormattedDateShort(midnight), date.getFormattedTime(midnight)]).toEqual([day, time]);
});

test('counts days and hours back', () => {
  expect(date.daysAgo(1).toDate()).toEqual(new Date(2024, 5, 11));
  // Eleven hours before 10:00 is 23:00 on the day before.
  expect(date.hoursAgo(11)).toEqual(new Date(2024, 5, 11, 23));
  // 47 hours are 1.96 days, rounded down to 1.
  expect(date.daysSince(dayjs().subtract(47, 'hour').toDate())).toBe(1);
  const aMinuteAgo = Date.now() - 60_000;
  // The clock stands still, so the age is exactly 60,000 ms. With that same number as the third
  // argument, the moment does not yet count as past.
  expect([dateIsPast(aMinuteAgo), dateIsPast(aMinuteAgo, undefined, 60_000)]).toEqual([true, false]);
});

test('reads the dates that it writes, and nothing else', async () => {
  // The date locale is set apart from the interface language, which is still English here.
  await setDateLocale('de');
  expect(formatDateL(inMarch)).toBe('05.03.2024');
  expect(parseDateL('05.03.2024')).toEqual(new Date(2024, 2, 5));
  // The first has the right form but names a day that does not exist; the second is in another
  // order, and the last two are no dates.
  expect(['31.02.2024', '03/05/2024', 'bald', ''].map(parseDateL)).toEqual([null, null, null, null]);
});
