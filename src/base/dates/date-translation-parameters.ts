import type { TranslationParameter } from '../translation-parameter';
import dayjs, { type Dayjs } from './dayjs';

/**
 * The date as the parameters prefix_DATE, prefix_DATETIME and prefix_TIME, in the given time zone
 * or else the device's. Without a valid date the texts are empty.
 */
export function dateTranslationParameters(
  prefix: string,
  date: Date | string | number | Dayjs | null | undefined,
  timeZone?: string | null,
): [date: TranslationParameter, dateTime: TranslationParameter, time: TranslationParameter] {
  // The date library takes a missing value for the current moment, but null for no date.
  const local = dayjs(date ?? null);
  const shown = timeZone && local.isValid() ? local.tz(timeZone) : local;
  const parameter = (ending: string, format: string) => ({
    name: `${prefix}_${ending}`,
    text: shown.isValid() ? shown.format(format) : '',
  });
  return [parameter('DATE', 'L'), parameter('DATETIME', 'L | LT'), parameter('TIME', 'LT')];
}
