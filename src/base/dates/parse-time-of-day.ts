import { MINUTE_MS } from './durations';

/** Reads a text such as "08:30" or "08:30:00" as minutes after midnight. Any other text gives NaN. */
export const parseTimeOfDay = (text: string): number =>
  Date.parse(`1970-01-01T${text}Z`) / MINUTE_MS;
