/** The unit of a medication reminder's frequency. */
export const TimeUnit = {
  Day: '3a6feee5-bd8b-4e3f-889a-92d840e6e3e6',
  Week: '1b788c79-7254-415f-abcb-0a1087dd2a33',
  Month: '7d277e17-7679-4483-a7a1-60f8d98251dc',
} as const;
export type TimeUnit = (typeof TimeUnit)[keyof typeof TimeUnit];

/**
 * From the id to a unit's name in the singular, kept as a literal by `as const`.
 */
export const TimeUnitDateUnit = {
  [TimeUnit.Day]: 'day',
  [TimeUnit.Week]: 'week',
  [TimeUnit.Month]: 'month',
} as const;

/**
 * Also keyed by id, but for plural texts: `TimeUnit.Week` leads to 'kalmio.ui.common.weeks'.
 */
export const TimeUnitResourceKey = {
  [TimeUnit.Day]: 'kalmio.ui.common.days',
  [TimeUnit.Week]: 'kalmio.ui.common.weeks',
  [TimeUnit.Month]: 'kalmio.ui.common.months',
} as const;
