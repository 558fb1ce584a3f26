export const ANY_EMPLOYEE =
  'kalmio.ui.dashboard.appointment.appointment-process.date-selection.any-employee';

export interface ReasonItem {
  readonly label: string;
  readonly value: string;
  readonly subtext?: string | null;
}

/** The value of the reason form. */
export interface ReasonData {
  /** Its value is the category's display name, its subtext the practice's remark. */
  readonly reason?: ReasonItem | null;
  /** Its value is the employee's name, or empty for anyone. Missing while there is no choice. */
  readonly employee?: ReasonItem | null;
  readonly info?: string;
}

/** For example "Vaccination | Anyone available". */
export function formatReasonSubtitle(
  data: ReasonData | null | undefined,
  anyEmployeeText: string,
): string {
  if (!data) return '';
  const employee = data.employee?.label ?? anyEmployeeText;
  return data.reason?.label ? `${data.reason.label} | ${employee}` : employee;
}
