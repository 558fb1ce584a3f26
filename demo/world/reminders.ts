/*
 * Derives reminder entries for an owner's timeline from the assignments whose reminder time has
 * passed. Each call filters by age and by the lifetime of the plan, then turns what is left into
 * entries: one for each single assignment and one for each group. Nothing is written to the world,
 * so the result changes as time goes by.
 */
import type { AssignmentDto } from '#api/assignment-records';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { groupsOf, referenceOf, reminderTime } from './assignments.ts';
import { DAY, instant } from './clock.ts';
import type { TimelineItem } from './timeline.ts';
import type { World } from './world.ts';

/**
 * An assignment type that is missing here would yield an entry without a type id.
 */
const REMINDER_TYPES: Readonly<Record<string, string>> = {
  [AssignmentType.Medication]: ActivityStreamItemType.MedicationAssignmentReminder,
  [AssignmentType.MedicationPickUp]: ActivityStreamItemType.MedicationCollectionReminder,
  [AssignmentType.Therapy]: ActivityStreamItemType.TherapyReminder,
  [AssignmentType.Treatment]: ActivityStreamItemType.TreatmentReminder,
  [AssignmentType.Vaccination]: ActivityStreamItemType.VaccinationReminder,
};

/** Older reminders drop out of the stream, or past doses would crowd out everything else. */
const KEPT_FOR = 28 * DAY;

/**
 * The timeline entries for the reminders sent so far. They are computed from the current time, not stored.
 */
export function remindersOf(world: World, owner: { readonly id: string }): TimelineItem[] {
  // Indexed by id so that `isDue` needs no search per assignment.
  const plans = new Map(world.plans.of(owner).map((plan) => [plan.id, plan]));
  const isDue = (assignment: AssignmentDto) => {
    const plan = plans.get(referenceOf(assignment, 'planId') ?? '');
    // The later of the two limits applies: for a plan created 3 days ago, reminders start 3 days
    // back and not 28. Without a plan, 0 leaves just the 28 days.
    const from = Math.max(Date.now() - KEPT_FOR, plan ? Date.parse(plan.createdUtc) : 0);
    // Archiving a plan ends its reminders, but those from before that moment stay.
    const until = plan?.archivedUtc ? Date.parse(plan.archivedUtc) : Date.now();
    const time = reminderTime(assignment);
    return from <= time && time <= until;
  };
  // Filtering comes before grouping, so a group is built from its due assignments alone and one
  // with none due doesn't appear.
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

/**
 * Reuses the assignment's id, so that an entry keeps its id from one call to the next although it
 * is computed anew.
 */
const remind = (assignment: AssignmentDto): TimelineItem => ({
  id: assignment.id,
  createdUtc: instant(reminderTime(assignment)),
  activityStreamItemTypeId: REMINDER_TYPES[assignment.typeId],
  patientId: referenceOf(assignment, 'patientId'),
  veterinarianId: referenceOf(assignment, 'veterinarianId'),
  planId: referenceOf(assignment, 'planId'),
  medicationId: referenceOf(assignment, 'medicationId'),
});
