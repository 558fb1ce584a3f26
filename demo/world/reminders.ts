import type { AssignmentDto } from '#api/assignment-records';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { groupsOf, referenceOf, reminderTime } from './assignments.ts';
import { instant } from './clock.ts';
import type { TimelineItem } from './timeline.ts';
import type { World } from './world.ts';

const REMINDER_TYPES: Readonly<Record<string, string>> = {
  [AssignmentType.Medication]: ActivityStreamItemType.MedicationAssignmentReminder,
  [AssignmentType.MedicationPickUp]: ActivityStreamItemType.MedicationCollectionReminder,
  [AssignmentType.Therapy]: ActivityStreamItemType.TherapyReminder,
  [AssignmentType.Treatment]: ActivityStreamItemType.TreatmentReminder,
  [AssignmentType.Vaccination]: ActivityStreamItemType.VaccinationReminder,
};

/**
 * The timeline entries for the reminders sent so far. They are computed from the current time, not stored.
 */
export function remindersOf(world: World, owner: { readonly id: string }): TimelineItem[] {
  const archived = new Map(world.plans.of(owner).map(({ id, archivedUtc }) => [id, archivedUtc]));
  const isDue = (assignment: AssignmentDto) => {
    const endUtc = archived.get(referenceOf(assignment, 'planId') ?? '');
    return reminderTime(assignment) <= (endUtc ? Date.parse(endUtc) : Date.now());
  };
  const due = world.assignments.of(owner).filter(isDue);
  return [
    ...due
      .filter(({ groupId }) => !groupId)
      .map((one) => ({ ...remind(one), assignmentId: one.id })),
    ...groupsOf(due).map(({ id, assignments: [first] }) => ({
      ...remind(first),
      assignmentGroupId: id,
    })),
  ];
}

const remind = (assignment: AssignmentDto): TimelineItem => ({
  id: assignment.id,
  createdUtc: instant(reminderTime(assignment)),
  activityStreamItemTypeId: REMINDER_TYPES[assignment.typeId],
  patientId: referenceOf(assignment, 'patientId'),
  veterinarianId: referenceOf(assignment, 'veterinarianId'),
  planId: referenceOf(assignment, 'planId'),
  medicationId: referenceOf(assignment, 'medicationId'),
});
