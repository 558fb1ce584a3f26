/*
 * Keeps the links between appointments and the tasks and plans they were made for. A link is
 * stored as an entry with an `appointmentId` in the `additionalDetails` of the task or plan, not
 * on the appointment, so finding or moving links means going through the owner's records.
 */
import type { AppointmentLinkageModel, AppointmentReferencesModel } from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import { groupsOf, referenceOf } from './assignments.ts';
import type { Owner } from './owner.ts';
import { toPlanDtos } from './plans.ts';
import type { World } from './world.ts';

/** Notes on tasks and plans which appointment has been made for them. */
export function linkAppointment(
  world: World,
  owner: Owner,
  appointmentId: string,
  linkages: readonly AppointmentLinkageModel[],
): void {
  for (const { id, typeIdentifier } of linkages) {
    if (typeIdentifier === AppointmentLinkageType.Plan) {
      // An id that matches no plan of this owner is skipped silently. The entry is added to those
      // already there, so a plan can be linked to several appointments.
      const plan = world.plans.of(owner).find((one) => one.id === id);
      plan?.additionalDetails.push({ typeIdentifier: 'PlanAppointmentDetails', appointmentId });
      continue;
    }
    const isGroup = typeIdentifier === AppointmentLinkageType.AssignmentGroup;
    // The loop doesn't stop at the first match, because a group's id matches each of its tasks.
    for (const assignment of world.assignments.of(owner)) {
      if (id !== (isGroup ? assignment.groupId : assignment.id)) continue;
      // Unlike a plan, a task keeps only the latest appointment: the older link is filtered out
      // before the new one is added.
      assignment.additionalDetails = [
        ...assignment.additionalDetails.filter((detail) => !('appointmentId' in detail)),
        { typeIdentifier: 'AssignmentAppointmentDetails', appointmentId },
      ];
    }
  }
}

/** Moves the links of tasks and plans from one appointment to another, or removes them. */
export function moveLinks(world: World, owner: Owner, from: string, to?: string): void {
  const move = <Detail extends object>(details: readonly Detail[]): Detail[] =>
    details.flatMap((detail) => {
      // Details of other kinds, and links to other appointments, pass through untouched.
      if (!('appointmentId' in detail) || detail.appointmentId !== from) return [detail];
      // flatMap drops an entry for which an empty list is returned; this is how a link is removed
      // when there is no new appointment.
      return to ? [{ ...detail, appointmentId: to }] : [];
    });
  for (const assignment of world.assignments.of(owner)) {
    assignment.additionalDetails = move(assignment.additionalDetails);
  }
  for (const plan of world.plans.of(owner)) plan.additionalDetails = move(plan.additionalDetails);
}

export function referencesOf(
  world: World,
  owner: Owner,
  appointmentId: string,
): AppointmentReferencesModel {
  // The first reference is enough here, as linking leaves a task with one appointment at most.
  // Plans need the search through all their details below.
  const assignments = world.assignments
    .of(owner)
    .filter((assignment) => referenceOf(assignment, 'appointmentId') === appointmentId);
  const plans = world.plans
    .of(owner)
    .filter(({ additionalDetails }) =>
      additionalDetails.some(
        (detail) => 'appointmentId' in detail && detail.appointmentId === appointmentId,
      ),
    );
  // A task in a group is reported only through its group, and that group contains just the members
  // linked to this appointment.
  return {
    referencedAssignments: byId(assignments.filter(({ groupId }) => !groupId)),
    referencedAssignmentGroups: byId(groupsOf(assignments)),
    referencedPlans: byId(toPlanDtos(world, owner, plans)),
  };
}

const byId = <T extends { readonly id: string }>(records: readonly T[]): Record<string, T> =>
  Object.fromEntries(records.map((record) => [record.id, record]));
