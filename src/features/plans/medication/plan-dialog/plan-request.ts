import type { MedicationDto } from '#api/medication';
import type { PlanCreateModel, PlanMedicationDetails } from '#api/plan';
import { toStoredDay } from '#base/dates/calendar-day';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import type { SelectItem } from '#design-system/select/select-value';
import { ReminderTypeByDurationType } from './plan-duration';
import type { PlanForm } from './plan-form';
import { atTime } from './schedule/schedule';

const idOf = (item: SelectItem | null): string => String(item?.value ?? '');

/** The form's values as the backend keeps them with the plan. Null while one is missing. */
export function toMedicationDetails(
  form: PlanForm,
  medicationId: string,
  isDosolixStandardDeviation: boolean,
): PlanMedicationDetails | null {
  const values = form.values();
  const { amount, packageContent, frequency, frequencyUnit, startDate, ...end } = form.entered();
  if (!amount || !packageContent || !frequency || !frequencyUnit || !startDate) return null;
  return {
    typeIdentifier: 'PlanMedicationDetails',
    amount,
    medicationId,
    medicationUnitId: idOf(values.medicationUnit),
    routeOfAdministrationId: idOf(values.routeOfAdministration),
    customUserData: {
      dateUtc: atTime(startDate, Math.min(...form.times.times())).toISOString(),
      frequency,
      frequencyUnit,
      amountAvailable: packageContent,
      inXDaysWeeksMonth: end.duration,
      inXDaysWeeksMonthUnit: end.durationUnit ?? undefined,
      endDateUtc: end.endDate ? toStoredDay(end.endDate) : undefined,
      reminderType: ReminderTypeByDurationType[values.planDurationType],
      dosolixFieldOfApplication: idOf(values.dosolixFieldOfApplication),
      dosolixDosagesByWeight: idOf(values.dosolixDosagesByWeight),
      isDosolixStandardDeviation,
    },
  };
}

export function toPlanRequest(
  { text: name, patientId, veterinarianId }: MedicationDto,
  details: PlanMedicationDetails,
  doses: readonly Date[],
): PlanCreateModel {
  return {
    appointmentAfterEnd: true,
    name,
    typeId: PlanType.MedicationPlan,
    assignments: doses.map((date) => ({
      dateUtc: date.toISOString(),
      name,
      typeId: AssignmentType.Medication,
    })),
    details: [
      details,
      { typeIdentifier: 'PlanPatientDetails', patientId },
      { typeIdentifier: 'PlanVeterinarianDetails', veterinarianId, pending: false },
    ],
  };
}
