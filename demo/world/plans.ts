/*
 * Stores plans apart from their tasks and joins the two again on reading. Adding a plan writes the
 * plan first and then its tasks, each carrying a reference with the plan's id. That reference is
 * the only tie between them: it gathers the tasks into DTOs and hides those of archived plans.
 */
import type { AssignmentDetailDto, AssignmentDto } from '#api/assignment-records';
import type { PlanDetailDto, PlanDto } from '#api/plan';
import { addAssignment, dateOf, referenceOf, type AssignmentDraft } from './assignments.ts';
import { instant } from './clock.ts';
import type { Owner } from './owner.ts';
import type { World } from './world.ts';

/** A stored plan. Its tasks are stored with all other tasks, so that a change shows everywhere. */
export type PlanRecord = Omit<PlanDto, 'assignments'>;

export interface PlanDraft extends Partial<
  Omit<PlanDto, 'additionalDetails' | 'assignments' | 'name' | 'typeId'>
> {
  readonly name: string;
  readonly typeId: string;
  readonly details: PlanDetailDto[];
  readonly assignments: (Omit<AssignmentDraft, 'details'> &
    Partial<Pick<AssignmentDraft, 'details'>>)[];
}

export function addPlan(
  world: World,
  owner: { readonly id: string },
  { details, assignments, ...draft }: PlanDraft,
): PlanRecord {
  // The draft can override the defaults above it, even the id. The tasks have been taken out of
  // it, so they are not stored twice.
  const plan: PlanRecord = {
    id: world.newId(),
    createdUtc: instant(Date.now()),
    archivedUtc: null,
    completedUtc: null,
    order: null,
    appointmentAfterEnd: false,
    ...draft,
    additionalDetails: details,
  };
  world.plans.of(owner).push(plan);
  // Built once and shared by the plan's tasks. The plan reference must be among them, or
  // toPlanDtos would not find the tasks.
  const references = [
    { typeIdentifier: 'AssignmentPlanDetails', planId: plan.id } as const,
    ...details.flatMap(toAssignmentDetail),
  ];
  for (const assignment of assignments) {
    const own = assignment.details ?? [];
    addAssignment(world, owner, { ...assignment, details: [...references, ...own] });
  }
  return plan;
}

/** A task names the same animal, practice and medication as its plan. */
function toAssignmentDetail(detail: PlanDetailDto): AssignmentDetailDto[] {
  // Returns a list so that a detail without a counterpart, such as an appointment, can yield
  // nothing and vanish in flatMap.
  switch (detail.typeIdentifier) {
    case 'PlanPatientDetails':
      return [{ typeIdentifier: 'AssignmentPatientDetails', patientId: detail.patientId }];
    case 'PlanVeterinarianDetails': {
      const { veterinarianId } = detail;
      return [{ typeIdentifier: 'AssignmentVeterinarianDetails', veterinarianId }];
    }
    case 'PlanMedicationDetails': {
      const { medicationId, medicationUnitId, routeOfAdministrationId } = detail;
      const typeIdentifier = 'AssignmentMedicationDetails';
      return [{ typeIdentifier, medicationId, medicationUnitId, routeOfAdministrationId }];
    }
    case 'PlanAppointmentDetails':
      return [];
  }
}

export function toPlanDtos(world: World, owner: Owner, plans: readonly PlanRecord[]): PlanDto[] {
  // Groups the tasks once for all plans instead of searching them for each plan.
  const byPlan = Map.groupBy(world.assignments.of(owner), (one) => referenceOf(one, 'planId'));
  return plans.map((plan) => {
    const assignments = byPlan.get(plan.id) ?? [];
    // groupBy has made new arrays, so sorting leaves the stored order alone.
    assignments.sort((one, other) => dateOf(one).localeCompare(dateOf(other)));
    return { ...plan, assignments };
  });
}

export const toPlanDto = (world: World, owner: Owner, plan: PlanRecord): PlanDto =>
  toPlanDtos(world, owner, [plan])[0];

/** The owner's tasks, without those of archived plans. */
export function currentAssignments(world: World, owner: Owner): AssignmentDto[] {
  const archived = new Set(
    world.plans
      .of(owner)
      .filter(({ archivedUtc }) => archivedUtc)
      .map(({ id }) => id),
  );
  // Works from the archive state at the time of the call, so a plan's tasks return once its
  // archivedUtc is cleared.
  return world.assignments
    .of(owner)
    .filter((assignment) => !archived.has(referenceOf(assignment, 'planId') ?? ''));
}
