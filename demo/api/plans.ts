/*
 * Serves an owner's plans and the list of plan types. Plans are never edited into a new version:
 * an update adds a new plan and archives the old one, and plans for the same medication form a
 * series through their shared medication id. `startPlan` is the common path for creating and
 * updating, `plansLike` finds the series, and `archive` ends a plan without removing it.
 * Assignments are kept apart from the plans and refer to them by id.
 */
import { z } from 'zod';
import { PlanSearchQueryType } from '#api/enumerations';
import type {
  PlanBackendService,
  PlanCreateModel,
  PlanDetailDto,
  PlanTypeBackendService,
} from '#api/plan';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { changeAssignment, referenceOf } from '../world/assignments.ts';
import { instant } from '../world/clock.ts';
import { addPlan, type PlanRecord, toPlanDto, toPlanDtos } from '../world/plans.ts';
import { assignmentUpdate } from './assignments.ts';
import { type ApiRequest, type Operations, refuse } from './operations.ts';
import { dateTime } from './schemas.ts';

/**
 * `typeIdentifier` decides which shape applies, so an error names the fields of that shape only.
 * As the objects are strict, a field of another shape is refused too.
 */
const details: z.ZodType<PlanDetailDto[]> = z.array(
  z.discriminatedUnion('typeIdentifier', [
    z.strictObject({ typeIdentifier: z.literal('PlanPatientDetails'), patientId: z.guid() }),
    z.strictObject({
      typeIdentifier: z.literal('PlanVeterinarianDetails'),
      veterinarianId: z.guid(),
      pending: z.boolean(),
    }),
    z.strictObject({
      typeIdentifier: z.literal('PlanAppointmentDetails'),
      appointmentId: z.guid(),
    }),
    z.strictObject({
      typeIdentifier: z.literal('PlanMedicationDetails'),
      medicationId: z.guid(),
      medicationUnitId: z.guid(),
      routeOfAdministrationId: z.guid(),
      amount: z.number().positive(),
      customUserData: z.strictObject({
        dateUtc: dateTime,
        frequency: z.number().positive(),
        frequencyUnit: z.guid(),
        amountAvailable: z.number().positive(),
        inXDaysWeeksMonth: z.number().positive().nullable(),
        inXDaysWeeksMonthUnit: z.guid().nullish(),
        endDateUtc: dateTime.nullish(),
        reminderType: z.literal([0, 1, 2]),
        dosolixFieldOfApplication: z.string(),
        dosolixDosagesByWeight: z.string(),
        isDosolixStandardDeviation: z.boolean(),
      }),
    }),
  ]),
);

/** Owners set up medication plans; all others come from practices. */
const medicationPlan: z.ZodType<PlanCreateModel> = z.strictObject({
  appointmentAfterEnd: z.boolean(),
  name: z.string(),
  typeId: z.literal(PlanType.MedicationPlan),
  assignments: z.array(
    z.strictObject({
      dateUtc: dateTime,
      name: z.string(),
      typeId: z.literal(AssignmentType.Medication),
    }),
  ),
  details,
});

/**
 * Archived plans are found too; operations that must not touch them have to check `archivedUtc`
 * themselves.
 */
function findPlan({ world, owner, path: { planId } }: ApiRequest<unknown>): PlanRecord {
  const plan = world.plans.of(owner).find(({ id }) => id === planId);
  return plan ?? refuse(404, `the owner has no plan ${planId}`);
}

/** The plans for the same medication, newest first. */
function plansLike(request: ApiRequest<unknown>, plan: PlanRecord): PlanRecord[] {
  // A plan need not refer to a medication. The check for an id below keeps two such plans from
  // matching each other because both have none; `other === plan` still keeps the plan itself in
  // the result.
  const medicationId = referenceOf(plan, 'medicationId');
  return request.world.plans
    .of(request.owner)
    .filter(
      (other) =>
        other === plan || (medicationId && referenceOf(other, 'medicationId') === medicationId),
    )
    .sort((one, other) => other.createdUtc.localeCompare(one.createdUtc));
}

/**
 * `??=` keeps the first archiving time, so archiving a plan again changes nothing. The default
 * time is taken at each call.
 */
function archive(plan: PlanRecord, archivedUtc = instant(Date.now())): void {
  plan.archivedUtc ??= archivedUtc;
}

/** A medication has one plan at most: the new one takes the place of any other. */
function startPlan(request: ApiRequest<PlanCreateModel>) {
  const { world, owner, body } = request;
  // All medications are checked before `addPlan`, so a refused request neither adds a plan nor
  // archives one.
  const known = world.medications.of(owner).map(({ id }) => id);
  for (const detail of body.details) {
    if ('medicationId' in detail && !known.includes(detail.medicationId)) {
      refuse(404, `the owner has no medication ${detail.medicationId}`);
    }
  }
  const plan = addPlan(world, owner, body);
  // `plansLike` matches the new plan as well, hence the filter. The others end at the moment the
  // new one begins: with a new plan created on 5 May, the running plan is archived as of 5 May,
  // while one archived in April keeps its April date.
  plansLike(request, plan)
    .filter((other) => other !== plan)
    .forEach((other) => archive(other, plan.createdUtc));
  return toPlanDto(world, owner, plan);
}

export const plans: Operations<PlanBackendService> = {
  approvePlan: {
    endpoint: 'PATCH /api/plan/{planId}/approve',
    answer(request) {
      const plan = findPlan(request);
      // Approval clears the flag on each veterinarian detail of the plan; approving twice has no
      // further effect.
      for (const detail of plan.additionalDetails) {
        if (detail.typeIdentifier === 'PlanVeterinarianDetails') detail.pending = false;
      }
      return toPlanDto(request.world, request.owner, plan);
    },
  },
  archivePlan: {
    endpoint: 'DELETE /api/plan/{planId}',
    // `archive` returns nothing, so the response has no body.
    answer: (request) => archive(findPlan(request)),
  },
  createPlan: { endpoint: 'POST /api/plan', body: medicationPlan, answer: startPlan },
  updatePlan: {
    endpoint: 'PUT /api/plan/{planId}',
    body: medicationPlan,
    answer(request) {
      const plan = findPlan(request);
      // Only a current plan can be followed by a new version. A client holding an outdated one
      // gets a 409 and can ask for the latest version.
      if (plan.archivedUtc) refuse(409, 'the plan has been archived');
      // The new plan comes first: if `startPlan` refuses an unknown medication, the old plan stays
      // active.
      const next = startPlan(request);
      // `startPlan` has already archived the old plan if the medication is the same, and this call
      // then changes nothing. It is needed when the update switches to another medication, because
      // the old plan is then not among those `plansLike` finds.
      archive(plan);
      return next;
    },
  },
  getConflictingPlan: {
    endpoint: 'GET /api/plan/{planId}/conflict',
    answer(request) {
      const plan = findPlan(request);
      const others = plansLike(request, plan).filter((other) => other !== plan);
      // The list is sorted, so this is the newest other plan that is still active. Without one the
      // answer is null, which is sent as JSON; undefined would give an empty body.
      const conflict = others.find(({ archivedUtc }) => !archivedUtc);
      return conflict ? toPlanDto(request.world, request.owner, conflict) : null;
    },
  },
  getLatestVersionOfPlan: {
    endpoint: 'GET /api/plan/{planId}/latest',
    answer(request) {
      // The list holds at least the plan itself, so `latest` is never undefined. Archived plans
      // count too: if the newest of a series has been archived, it is still the one returned.
      const [latest] = plansLike(request, findPlan(request));
      return toPlanDto(request.world, request.owner, latest);
    },
  },
  getPlans: {
    endpoint: 'GET /api/plan',
    query: ['planTypeIds', 'patientIds', 'includeArchived'],
    answer({ world, owner, many, optional }) {
      const typeIds = many('planTypeIds');
      const patientIds = many('patientIds');
      // An empty filter lets every plan pass, and the three conditions must all hold. Once
      // patients are given, a plan without patient details drops out.
      const isWanted = (plan: PlanRecord) =>
        (!typeIds.length || typeIds.includes(plan.typeId)) &&
        (!plan.archivedUtc || optional('includeArchived') === 'true') &&
        (!patientIds.length ||
          plan.additionalDetails.some(
            (detail) =>
              detail.typeIdentifier === 'PlanPatientDetails' &&
              patientIds.includes(detail.patientId),
          ));
      return toPlanDtos(world, owner, world.plans.of(owner).filter(isWanted));
    },
  },
  getPlansByIds: {
    endpoint: 'POST /api/plan/get-by-ids',
    body: z.array(z.guid()),
    answer({ world, owner, body }) {
      // Ids without a plan are left out rather than refused, and an id given twice yields its plan
      // once.
      const named = world.plans.of(owner).filter(({ id }) => body.includes(id));
      return toPlanDtos(world, owner, named);
    },
  },
  searchPlans: {
    endpoint: 'POST /api/plan/search',
    body: z.strictObject({
      searchQueryType: z.literal(PlanSearchQueryType.MedicationPlans),
      medicationIds: z.array(z.guid()),
      includeArchived: z.boolean(),
    }),
    answer({ world, owner, body: { medicationIds, includeArchived } }) {
      // Plans without a medication never match, as the body may hold only guids. An empty
      // `medicationIds` finds nothing, unlike the empty filters of `getPlans`.
      const found = world.plans
        .of(owner)
        .filter((plan) => medicationIds.includes(referenceOf(plan, 'medicationId') ?? ''))
        .filter(({ archivedUtc }) => includeArchived || !archivedUtc);
      return toPlanDtos(world, owner, found);
    },
  },
  updateAssignmentsInPlan: {
    endpoint: 'PATCH /api/plan/{planId}/assignments',
    body: z.array(assignmentUpdate),
    answer(request) {
      const { id: planId } = findPlan(request);
      // Narrowing to this plan first means that an assignment of another plan is refused with a
      // 404, even if it belongs to the same owner.
      const own = request.world.assignments
        .of(request.owner)
        .filter((assignment) => referenceOf(assignment, 'planId') === planId);
      for (const change of request.body) {
        const assignment = own.find(({ id }) => id === change.assignmentId);
        if (!assignment) refuse(404, `the plan has no assignment ${change.assignmentId}`);
        changeAssignment(request.world, assignment, change);
      }
    },
  },
};

export const planTypes: Operations<PlanTypeBackendService> = {
  getPlanTypes: {
    endpoint: 'GET /api/plan-type',
    query: ['planTypeIds'],
    answer({ many }) {
      const wanted = many('planTypeIds');
      // The types come from the client's own constants, not from the world, so the answer is the
      // same for every owner. Unknown ids in the filter are ignored.
      const all = Object.values(PlanType).map((id) => ({ id }));
      return all.filter(({ id }) => !wanted.length || wanted.includes(id));
    },
  },
};
