import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';

// The plugins bring the formats of each language ("L", "LT" …), for writing and for reading.
dayjs.extend(localizedFormat);
dayjs.extend(customParseFormat);

/** The date in figures, as the language of the interface writes it. */
export function formatDateL(date: Date): string {
  return dayjs(date).format('L');
}

/** Reads what `formatDateL` writes; null for anything else. */
export function parseDateL(text: string): Date | null {
  const date = dayjs(text, 'L', true);
  return date.isValid() ? date.toDate() : null;
}
