/*
 * Answers the requests about an owner's assignments, their groups and their types. The read
 * operations select from the owner's list and, where groups are wanted, pass the selection to
 * groupsOf. The write operations first look up their target, which refuses unknown ids with 404,
 * and then let snooze or changeAssignment alter what was found. A group is no record of its own
 * but the set of assignments that share a groupId, so a change to a group is a loop over its
 * members.
 */
import { z } from 'zod';
import type {
  AssignmentBackendService,
  AssignmentGroupBackendService,
  AssignmentTypeBackendService,
} from '#api/assignment';
import type {
  AssignmentDetailDto,
  AssignmentDto,
  AssignmentGroupUpdateDto,
  AssignmentTypeDto,
  AssignmentUpdateDto,
  CreateAssignmentDto,
} from '#api/assignment-records';
import { AssignmentSearchQueryType } from '#api/enumerations';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import {
  addAssignment,
  changeAssignment,
  dateOf,
  groupsOf,
  referenceOf,
  snooze,
} from '../world/assignments.ts';
import { HOUR } from '../world/clock.ts';
import { currentAssignments } from '../world/plans.ts';
import { type ApiRequest, type Operations, refuse } from './operations.ts';
import { dateTime } from './schemas.ts';

/**
 * The value of typeIdentifier picks the one branch that is checked. Since the branches are strict,
 * 'AssignmentPlanDetails' needs a planId and is rejected if it also carries a patientId.
 */
const detail: z.ZodType<AssignmentDetailDto> = z.discriminatedUnion('typeIdentifier', [
  z.strictObject({ typeIdentifier: z.literal('AssignmentPlanDetails'), planId: z.guid() }),
  z.strictObject({
    typeIdentifier: z.literal('AssignmentVeterinarianDetails'),
    veterinarianId: z.guid(),
  }),
  z.strictObject({
    typeIdentifier: z.literal('AssignmentAppointmentDetails'),
    appointmentId: z.guid(),
  }),
  z.strictObject({ typeIdentifier: z.literal('AssignmentPatientDetails'), patientId: z.guid() }),
  z.strictObject({
    typeIdentifier: z.literal('AssignmentMedicationDetails'),
    medicationId: z.guid(),
    medicationUnitId: z.guid(),
    routeOfAdministrationId: z.guid(),
  }),
  z.strictObject({ typeIdentifier: z.literal('AssignmentOrderDetails'), order: z.number() }),
]);

const newAssignment: z.ZodType<CreateAssignmentDto> = z.strictObject({
  typeId: z.guid(),
  dateUtc: dateTime.optional(),
  name: z.string(),
  details: z.array(detail),
});

/**
 * Null is allowed but a missing key is not, so a lead time has to name all six units, for example
 * days: 3 with null for the other five.
 */
const count = z.int().nonnegative().nullable();
/**
 * The two literal flags are opposite to those of dateChange, so an update says without doubt which
 * of the two settings it replaces.
 */
const leadTimeChange = {
  customUserReminderTimeSettings: z.strictObject({
    minutes: count,
    hours: count,
    days: count,
    weeks: count,
    months: count,
    years: count,
  }),
  isCustomUserDateUtcUpdated: z.literal(false),
  isCustomUserReminderTimeSettingsUpdated: z.literal(true),
};
const dateChange = {
  customUserDateUtc: dateTime,
  isCustomUserDateUtcUpdated: z.literal(true),
  isCustomUserReminderTimeSettingsUpdated: z.literal(false),
};

/**
 * Because the flags are literals and both objects are strict, a body that changes the date and the
 * lead time together matches neither branch.
 */
export const assignmentUpdate: z.ZodType<AssignmentUpdateDto> = z.union([
  z.strictObject({ assignmentId: z.guid(), ...dateChange }),
  z.strictObject({ assignmentId: z.guid(), ...leadTimeChange }),
]);
/**
 * Groups accept a new lead time only; a body with a date of its own is rejected.
 */
const groupUpdate: z.ZodType<AssignmentGroupUpdateDto> = z.strictObject({
  assignmentGroupId: z.guid(),
  ...leadTimeChange,
});

const identifiers = z.array(z.guid());

/** The owner's tasks that match the filters of the query. */
function selectAssignments({ world, owner, many, optional }: ApiRequest<unknown>): AssignmentDto[] {
  const typeIds = many('assignmentTypeIds');
  const patientIds = many('patientIds');
  // Without a start date the empty text is the limit, and no date sorts before it.
  const start = optional('startDateUtc') ?? '';
  // An empty list of ids means no filter. An assignment without a patient is treated as '' and so
  // fails a filter of real patient ids. Dates are compared as text, and one equal to the start is
  // kept.
  return currentAssignments(world, owner).filter(
    (assignment) =>
      (!typeIds.length || typeIds.includes(assignment.typeId)) &&
      (!patientIds.length || patientIds.includes(referenceOf(assignment, 'patientId') ?? '')) &&
      dateOf(assignment) >= start,
  );
}

/**
 * Searches the assignments of this owner only, so the id of another owner's assignment gives the
 * same 404 as an id that does not exist.
 */
function findAssignment({ world, owner }: ApiRequest<unknown>, wanted: string): AssignmentDto {
  const assignment = world.assignments.of(owner).find(({ id }) => id === wanted);
  return assignment ?? refuse(404, `the owner has no assignment ${wanted}`);
}

/**
 * A group exists only through its members, so an empty result means that the owner has no such
 * group. Callers can rely on at least one member.
 */
function findGroup({ world, owner }: ApiRequest<unknown>, wanted: string): AssignmentDto[] {
  const members = world.assignments.of(owner).filter(({ groupId }) => groupId === wanted);
  return members.length ? members : refuse(404, `the owner has no assignment group ${wanted}`);
}

/**
 * Gives a point in time in milliseconds, not a duration. Without the parameter it is one hour from
 * now: a request at 10:00 snoozes until 11:00.
 */
const snoozeTime = ({ optional }: ApiRequest<unknown>): number => {
  const time = optional('snoozeTime');
  return time ? Date.parse(time) : Date.now() + HOUR;
};

export const assignments: Operations<AssignmentBackendService> = {
  createAssignment: {
    endpoint: 'POST /api/assignment',
    body: newAssignment,
    answer: ({ world, owner, body }) => addAssignment(world, owner, body),
  },
  getAssignmentList: {
    endpoint: 'GET /api/assignment/list',
    query: ['assignmentTypeIds', 'patientIds', 'startDateUtc'],
    answer(request) {
      const found = selectAssignments(request);
      // Assignments with a groupId are left out here because they come back inside their group
      // below; otherwise they would be listed twice.
      const single = found.filter(({ groupId }) => !groupId);
      // Single assignments come first, then the groups. The added typeIdentifier lets the receiver
      // tell the two shapes apart, and "as const" keeps its literal type for the compiler.
      return [
        ...single.map((one) => ({ ...one, typeIdentifier: 'Single' as const })),
        ...groupsOf(found).map((group) => ({ ...group, typeIdentifier: 'Multiple' as const })),
      ];
    },
  },
  getAssignments: {
    endpoint: 'GET /api/assignment',
    query: ['assignmentTypeIds', 'patientIds'],
    answer: selectAssignments,
  },
  getAssignmentsByIds: {
    endpoint: 'POST /api/assignment/get-by-ids',
    body: identifiers,
    // Unknown ids are skipped instead of refused, and the result follows the order of the owner's
    // list, not that of the body.
    answer: ({ world, owner, body }) =>
      world.assignments.of(owner).filter(({ id }) => body.includes(id)),
  },
  performAssignment: {
    endpoint: 'PATCH /api/assignment/{assignmentId}/perform',
    query: ['performedDateUtc'],
    answer(request) {
      const assignment = findAssignment(request, request.path['assignmentId']);
      // A missing date is stored as null, but the assignment counts as handled either way.
      assignment.performedDateUtc = request.optional('performedDateUtc') ?? null;
      assignment.handled = true;
    },
  },
  searchAssignments: {
    endpoint: 'POST /api/assignment/search',
    body: z.strictObject({
      searchQueryType: z.literal(AssignmentSearchQueryType.Medications),
      medicationIds: identifiers,
      assignmentTypeIds: identifiers,
    }),
    // Both lists must match, and an empty one matches nothing here, unlike the query filters of
    // selectAssignments, where empty means no restriction.
    answer: ({ world, owner, body: { medicationIds, assignmentTypeIds } }) =>
      currentAssignments(world, owner).filter(
        (assignment) =>
          assignmentTypeIds.includes(assignment.typeId) &&
          medicationIds.includes(referenceOf(assignment, 'medicationId') ?? ''),
      ),
  },
  snoozeAssignment: {
    endpoint: 'PATCH /api/assignment/{assignmentId}/snooze',
    query: ['snoozeTime'],
    answer: (request) =>
      snooze(findAssignment(request, request.path['assignmentId']), snoozeTime(request)),
  },
  updateAssignment: {
    endpoint: 'PATCH /api/assignment/{assignmentId}',
    body: assignmentUpdate,
    answer: (request) =>
      changeAssignment(
        request.world,
        findAssignment(request, request.path['assignmentId']),
        request.body,
      ),
  },
};

export const assignmentGroups: Operations<AssignmentGroupBackendService> = {
  getAssignmentGroups: {
    endpoint: 'GET /api/assignment-group',
    query: ['assignmentTypeIds', 'patientIds'],
    // The filters run before the grouping, so a group holds just those members that match them.
    answer: (request) => groupsOf(selectAssignments(request)),
  },
  getAssignmentGroupsByIds: {
    endpoint: 'POST /api/assignment-group',
    body: identifiers,
    // The groups are built from the owner's whole list and picked by id afterwards, so they come
    // back with their full membership.
    answer: ({ world, owner, body }) =>
      groupsOf(world.assignments.of(owner)).filter(({ id }) => body.includes(id)),
  },
  snoozeAssignmentGroup: {
    endpoint: 'PATCH /api/assignment-group/{assignmentGroupId}/snooze',
    query: ['snoozeTime'],
    answer(request) {
      const members = findGroup(request, request.path['assignmentGroupId']);
      for (const assignment of members) snooze(assignment, snoozeTime(request));
    },
  },
  updateAssignmentsInGroup: {
    endpoint: 'PATCH /api/assignment-group/assignments',
    body: z.array(groupUpdate),
    // The changes are applied in the order of the body. If a group is named twice, its later entry
    // is applied on top of the earlier one.
    answer(request) {
      for (const change of request.body) {
        const members = findGroup(request, change.assignmentGroupId);
        for (const assignment of members) changeAssignment(request.world, assignment, change);
      }
    },
  },
};

/**
 * The short keys keep the table readable, and map turns them into the names of the interface. A
 * treatment, for example, allows its own reminder settings and an appointment but no date of its
 * own.
 */
const TYPES: AssignmentTypeDto[] = [
  { id: AssignmentType.Medication, date: true, reminder: false, appointment: false },
  { id: AssignmentType.Therapy, date: true, reminder: true, appointment: false },
  { id: AssignmentType.Treatment, date: false, reminder: true, appointment: true },
  { id: AssignmentType.Vaccination, date: false, reminder: true, appointment: true },
  { id: AssignmentType.MedicationPickUp, date: true, reminder: true, appointment: true },
].map(({ id, date, reminder, appointment }) => ({
  id,
  canOverrideDate: date,
  canOverrideReminderSettings: reminder,
  canMakeAppointment: appointment,
}));

export const assignmentTypes: Operations<AssignmentTypeBackendService> = {
  getAssignmentTypes: {
    endpoint: 'GET /api/assignment-type',
    query: ['assignmentTypeIds'],
    answer({ many }) {
      const wanted = many('assignmentTypeIds');
      // Without ids in the query the whole table is returned.
      return TYPES.filter(({ id }) => !wanted.length || wanted.includes(id));
    },
  },
};
