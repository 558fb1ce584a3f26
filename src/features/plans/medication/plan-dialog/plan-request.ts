import type { MedicationDto } from '#api/medication';
import type { PlanCreateModel } from '#api/plan';
import { toStoredDay } from '#base/dates/calendar-day';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import type { SelectItem } from '#design-system/select/select-value';
import { ReminderTypeByDurationType } from './plan-duration';
import type { PlanForm } from './plan-form';
import type { PlannedDoses } from './schedule/planned-doses';
import { atTime } from './schedule/schedule';

const idOf = (item: SelectItem | null): string => String(item?.value ?? '');

/** The plan as the backend keeps it, with the form's values for the next change. */
export function toPlanRequest(
  { id: medicationId, text: name, patientId, veterinarianId }: MedicationDto,
  form: PlanForm,
  { rule, sent }: PlannedDoses,
  isDosolixStandardDeviation: boolean,
): PlanCreateModel {
  const [values, end] = [form.values(), form.entered()];
  return {
    appointmentAfterEnd: true,
    name,
    typeId: PlanType.MedicationPlan,
    assignments: sent.map((date) => ({
      dateUtc: date.toISOString(),
      name,
      typeId: AssignmentType.Medication,
    })),
    details: [
      {
        typeIdentifier: 'PlanMedicationDetails',
        amount: rule.amount,
        medicationId,
        medicationUnitId: idOf(values.medicationUnit),
        routeOfAdministrationId: idOf(values.routeOfAdministration),
        customUserData: {
          dateUtc: atTime(rule.firstDay, rule.times[0]).toISOString(),
          frequency: rule.interval.length,
          frequencyUnit: rule.interval.unit,
          amountAvailable: rule.content,
          inXDaysWeeksMonth: end.duration,
          inXDaysWeeksMonthUnit: end.durationUnit ?? undefined,
          endDateUtc: end.endDate ? toStoredDay(end.endDate) : undefined,
          reminderType: ReminderTypeByDurationType[values.planDurationType],
          dosolixFieldOfApplication: idOf(values.dosolixFieldOfApplication),
          dosolixDosagesByWeight: idOf(values.dosolixDosagesByWeight),
          isDosolixStandardDeviation,
        },
      },
      { typeIdentifier: 'PlanPatientDetails', patientId },
      { typeIdentifier: 'PlanVeterinarianDetails', veterinarianId, pending: false },
    ],
  };
}
