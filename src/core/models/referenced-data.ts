import type { AppointmentModel } from '#api/appointment-records';
import type { AssignmentDetailDto, AssignmentTypeDto } from '#api/assignment-records';
import type { MedicationDto } from '#api/medication';
import type { PlanDetailDto } from '#api/plan';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import type { PatientModel } from './patients/patient-model';
import type { PlanModel } from './plans/plan-model';

/** Already loaded records that plans, tasks and task groups refer to. */
export interface ReferencedData {
  appointments?: AppointmentModel[];
  veterinarians?: VeterinarianDto[];
  medications?: MedicationDto[];
  patients?: PatientModel[];
  medicationUnits?: ReferenceDataItemDto[];
  medicationRoutesOfAdministration?: ReferenceDataItemDto[];
  plans?: PlanModel[];
}

/** The lists in which a model looks up its references. */
export interface ReferenceLists extends ReferencedData {
  assignmentTypes?: AssignmentTypeDto[];
}

const REFERENCE_LISTS = [
  'appointments',
  'veterinarians',
  'medications',
  'patients',
  'medicationUnits',
  'medicationRoutesOfAdministration',
  'assignmentTypes',
] as const;

/**
 * The reference lists that a plan or group passes to its tasks. Absent lists are omitted, so the tasks keep
 * their defaults.
 */
export function referenceListsOf(input: ReferenceLists | undefined): ReferenceLists {
  const given = REFERENCE_LISTS.filter((name) => input?.[name]);
  return Object.fromEntries(given.map((name) => [name, input?.[name]]));
}

/** What a plan and a task have in common: the records that their details refer to, and the lists that hold them. */
export abstract class ModelWithReferences implements ReferenceLists {
  assignmentType?: AssignmentTypeDto;
  medication?: MedicationDto;
  medicationUnit?: ReferenceDataItemDto;
  medicationRouteOfAdministration?: ReferenceDataItemDto;
  veterinarian?: VeterinarianDto;
  patient?: PatientModel;
  appointment?: AppointmentModel;

  patients?: PatientModel[];
  appointments?: AppointmentModel[];
  medications?: MedicationDto[];
  veterinarians?: VeterinarianDto[];
  assignmentTypes?: AssignmentTypeDto[];
  medicationUnits?: ReferenceDataItemDto[];
  medicationRoutesOfAdministration?: ReferenceDataItemDto[];

  canOverrideDate(): boolean {
    return this.assignmentType?.canOverrideDate ?? false;
  }

  canOverrideReminderSettings(): boolean {
    return this.assignmentType?.canOverrideReminderSettings ?? false;
  }
}

/** The identifiers that a detail can hold, whichever kind it is of. */
export type DetailIds = Partial<
  Record<
    | 'medicationId'
    | 'medicationUnitId'
    | 'routeOfAdministrationId'
    | 'veterinarianId'
    | 'patientId'
    | 'appointmentId',
    string | null
  >
>;

/** Caches the index of the last hit in each list, since a plan's tasks look up the same records. */
const lastPositions = new WeakMap<readonly object[], number>();

export function findById<T extends { id: string }>(
  list: readonly T[] | null | undefined,
  id: string | null | undefined,
): T | undefined {
  if (!list?.length) return undefined;
  const last = list[lastPositions.get(list) ?? 0];
  if (last?.id === id) return last;
  const position = list.findIndex((record) => record.id === id);
  if (position < 0) return undefined;
  lastPositions.set(list, position);
  return list[position];
}

export function findPatient(
  patients: readonly PatientModel[] | null | undefined,
  patientId: string | null | undefined,
): PatientModel | undefined {
  return patients?.find((patient) => patient.patientId === patientId);
}

/**
 * Resolves the ids in the details to records on the model. An id that is in no list leaves its reference
 * unset.
 */
export function resolveReferences(
  model: ModelWithReferences,
  details: readonly (AssignmentDetailDto | PlanDetailDto)[],
): void {
  for (const detail of details) {
    const ids = detail as DetailIds;
    if (ids.medicationId) model.medication = findById(model.medications, ids.medicationId);
    if (ids.medicationUnitId) {
      model.medicationUnit = findById(model.medicationUnits, ids.medicationUnitId);
    }
    if (ids.routeOfAdministrationId) {
      model.medicationRouteOfAdministration = findById(
        model.medicationRoutesOfAdministration,
        ids.routeOfAdministrationId,
      );
    }
    if (ids.veterinarianId) model.veterinarian = findById(model.veterinarians, ids.veterinarianId);
    if (ids.patientId) model.patient = findPatient(model.patients, ids.patientId);
    if (ids.appointmentId) model.appointment = findById(model.appointments, ids.appointmentId);
  }
}
