/** Format strings of the date library; "L" and "LT" are the locale's short date and short time. */
export const DateFormats = {
  date: 'DD.MM.YYYY',
  dateTime: 'DD.MM.YYYY • HH:mm',
  localizedDate: 'L',
  localizedTime: 'LT',
  localizedDateTime: 'L | LT',
  dateTimeAlt: 'DD.MM.YYYY | HH:mm',
  localizedDateTimeAlt: 'L | LT',
  time: 'HH:mm',
} as const;

/** Patterns of the framework's own date pipe. */
export const PipeDateFormats = {
  dateTimeFormat: 'dd.MM.yyyy HH:mm',
  shortTimeFormat: 'HH:mm',
} as const;

export function bulletSeparator(): string {
  return ' • ';
}
