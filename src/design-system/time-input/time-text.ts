import dayjs from '#base/dates/dayjs';

/** Times of day stand on a day on which no clock is changed. */
const SOME_DAY = '2000-01-01';
const FORMATS = ['HH:mm', 'hh:mm A', 'HH', 'hh A', 'HH:mm:ss'].map(
  (format) => `YYYY-MM-DD ${format}`,
);

/** Writes a time of day as the current culture does. */
export const formatTime = (time: Date): string => dayjs(time).format('LT');

/** Reads a time of day on either clock. Any other text gives an invalid date. */
export function parseTime(text: string): Date | null {
  if (!text.trim()) return null;
  const padded = text
    .trim()
    .toUpperCase()
    .replace(/\s*([AP])\.?M\.?$/, ' $1M')
    .replace('.', ':')
    .replace(/\d+/g, (digits) => digits.padStart(2, '0'));
  return dayjs(`${SOME_DAY} ${padded}`, FORMATS, true).toDate();
}
