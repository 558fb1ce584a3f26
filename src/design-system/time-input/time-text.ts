import dayjs from '#base/dates/dayjs';

/** Times are parsed on a fixed day that has no daylight-saving change. */
const SOME_DAY = '2000-01-01';
const FORMATS = ['HH:mm', 'hh:mm A', 'HH', 'hh A', 'HH:mm:ss'].map(
  (format) => `YYYY-MM-DD ${format}`,
);

/** Formats a time of day in the current culture. */
export const formatTime = (time: Date): string => dayjs(time).format('LT');

/** Parses a time of day such as 8:30, 830, 8h30, 20:30 Uhr or 8:30 p.m. Any other text gives an invalid date. */
export function parseTime(text: string): Date | null {
  if (!text.trim()) return null;
  const padded = text
    .trim()
    .toUpperCase()
    .replace(/\s*([AP])\.?M\.?$/, ' $1M')
    .replace(/\s*(H|UHR|UUR)$/, '')
    .replace(/^(\d{1,2})(\d\d)\b/, '$1:$2')
    .replace(/\s*[.H]\s*/, ':')
    .replace(/\d+/g, (digits) => digits.padStart(2, '0'));
  return dayjs(`${SOME_DAY} ${padded}`, FORMATS, true).toDate();
}
