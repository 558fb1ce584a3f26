/** The days of business hours, beginning with Sunday. */
export const WeekDayNumber = {
  NUMBER_0: 0,
  NUMBER_1: 1,
  NUMBER_2: 2,
  NUMBER_3: 3,
  NUMBER_4: 4,
  NUMBER_5: 5,
  NUMBER_6: 6,
} as const;
export type WeekDayNumber = (typeof WeekDayNumber)[keyof typeof WeekDayNumber];
