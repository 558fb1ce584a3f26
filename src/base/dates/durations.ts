export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
/** Elapsed time: a calendar day is shorter or longer when the clocks change. */
export const DAY_MS = 24 * HOUR_MS;
