import type { TranslationParameter } from '../translation-parameter';
import { DateTime, type DateTimeInput } from './date-time';

/**
 * The date as the parameters prefix_DATE, prefix_DATETIME and prefix_TIME, in the given time zone
 * or else the device's. Without a valid date the texts are empty.
 */
export function dateTranslationParameters(
  prefix: string,
  date: DateTimeInput,
  timeZone?: string | null,
): [date: TranslationParameter, dateTime: TranslationParameter, time: TranslationParameter] {
  // DateTime takes undefined for the current instant, but null for no date.
  const shown = new DateTime(date ?? null);
  const parameter = (ending: string, format: string) => ({
    name: `${prefix}_${ending}`,
    text: shown.toFormat(format, timeZone),
  });
  return [parameter('DATE', 'L'), parameter('DATETIME', 'L | LT'), parameter('TIME', 'LT')];
}
