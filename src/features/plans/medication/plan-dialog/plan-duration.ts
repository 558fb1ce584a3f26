/** How the end of a plan was chosen, as the backend stores it. */
export const MedicationReminderType = {
  ENTIRE_PACKAGE: 0,
  DATE: 1,
  IN_X_DAYS_WEEKS_MONTH: 2,
} as const;

/** The same choice as the form holds it. */
export const MedicationPlanDurationType = {
  ENTIRE_PACKAGE: 'ENTIRE_PACKAGE',
  END_DATE: 'END_DATE',
  IN_X_DAYS_WEEKS_MONTH: 'IN_X_DAYS_WEEKS_MONTH',
} as const;
export type MedicationPlanDurationType = keyof typeof MedicationPlanDurationType;

export const ReminderTypeByDurationType: Readonly<Record<MedicationPlanDurationType, number>> = {
  ENTIRE_PACKAGE: MedicationReminderType.ENTIRE_PACKAGE,
  END_DATE: MedicationReminderType.DATE,
  IN_X_DAYS_WEEKS_MONTH: MedicationReminderType.IN_X_DAYS_WEEKS_MONTH,
};

export const DurationTypeByReminderType: Readonly<
  Partial<Record<number, MedicationPlanDurationType>>
> = {
  [MedicationReminderType.ENTIRE_PACKAGE]: 'ENTIRE_PACKAGE',
  [MedicationReminderType.DATE]: 'END_DATE',
  [MedicationReminderType.IN_X_DAYS_WEEKS_MONTH]: 'IN_X_DAYS_WEEKS_MONTH',
};
