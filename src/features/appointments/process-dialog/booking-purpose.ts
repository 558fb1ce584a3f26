import type { AppointmentLinkageModel } from '#api/appointment-records';
import { AppointmentCategoryType, AppointmentLinkageType } from '#api/enumerations';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { openVaccinationNames } from '#features/plans/vaccinations/vaccination-names';
import type { LanguageService } from '#i18n/language-service';
import { buildTranslationParameters } from '#i18n/translation-parameters';

/** What an appointment is booked for. */
export interface BookingPurpose {
  readonly assignmentGroup?: AssignmentGroupModel | null;
  readonly assignment?: AssignmentModel | null;
  readonly plan?: PlanModel | null;
}

/** The text with which the free-text field of the reason form starts. */
export function initialReasonText(
  { assignmentGroup, assignment, plan }: BookingPurpose,
  languageService: LanguageService,
): string {
  const dateOf = (task: AssignmentModel) =>
    dateTranslationParameters('TREATMENT', task.getAssignmentDateUtc());
  const planOfTask = plan ?? assignment?.plan;

  if (assignment && planOfTask) {
    return languageService.translate(
      'kalmio.ui.dashboard.appointment.appointment-process.date-selection.appointments.initial-reason.with-treatment',
      [
        { name: 'TREATMENT_NAME', text: assignment.name },
        { name: 'TREATMENTPLAN_NAME', text: planOfTask.name },
        ...dateOf(assignment),
      ],
    );
  }
  if (assignmentGroup) {
    return languageService.translate(
      'kalmio.ui.dashboard.appointment.appointment-process.date-selection.appointments.initial-reason.with-vaccination-groups',
      [
        { name: 'TREATMENT_NAMES', text: openVaccinationNames(assignmentGroup) },
        ...dateOf(assignmentGroup.getFirstAssignment()),
      ],
    );
  }
  if (plan?.isMedicationPlan() && plan.medication) {
    return languageService.translate(
      'kalmio.ui.dashboard.appointment.appointment-process-modal.medication-recollection-reason',
      [{ name: '0', text: plan.medication.text }],
    );
  }
  if (plan?.isTherapyPlan()) {
    return languageService.translate(
      'kalmio.ui.dashboard.appointment.appointment-process.date-selection.appointments.initial-reason.with-therapy-plan',
      buildTranslationParameters(languageService, { plan }),
    );
  }
  return '';
}

export function suggestedCategoryType({
  assignmentGroup,
  plan,
}: BookingPurpose): AppointmentCategoryType | undefined {
  if (assignmentGroup?.getFirstAssignment().isVaccination()) {
    return AppointmentCategoryType.Vaccination;
  }
  return plan?.isMedicationPlan() ? AppointmentCategoryType.MedicationPickUp : undefined;
}

/** The given links, or else one link to the most specific purpose. */
export function buildAppointmentLinkageModels(
  given: readonly AppointmentLinkageModel[] | null | undefined,
  { assignmentGroup, assignment, plan }: BookingPurpose,
): AppointmentLinkageModel[] {
  const { AssignmentGroup, Assignment, Plan } = AppointmentLinkageType;
  if (given?.length) return [...given];
  if (assignmentGroup) return [{ id: assignmentGroup.id, typeIdentifier: AssignmentGroup }];
  if (assignment) return [{ id: assignment.id, typeIdentifier: Assignment }];
  return plan ? [{ id: plan.id, typeIdentifier: Plan }] : [];
}
