import dayjs from 'dayjs';

/** The date in figures, as the language of the interface writes it. */
export function formatDateL(date: Date): string {
  return dayjs(date).format('L');
}

const withoutZeros = (text: string) => text.trim().replace(/\b0+/g, '');

/** Reads what `formatDateL` writes, with or without leading zeros; null for anything else. */
export function parseDateL(text: string): Date | null {
  const date = dayjs(text.trim(), 'L');
  // The library takes 31 February for a day in March.
  return date.isValid() && withoutZeros(date.format('L')) === withoutZeros(text) ? date.toDate() : null;
}
