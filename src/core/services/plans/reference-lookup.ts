/*
 * Finds out which records a set of plans, tasks and groups points to, and loads those that the
 * caller does not have. The details of all given records are gathered first, then reduced to
 * distinct ids for each kind. Each kind's ids are compared with its known list, and the matching
 * service is called only if some are missing. The kinds load side by side and come back as one
 * object of lists.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, forkJoin } from 'rxjs';
import type { AssignmentDto, AssignmentGroupDto } from '#api/assignment-records';
import type { PlanDto } from '#api/plan';
import { AppointmentService } from '../../contracts/appointment-service';
import { CommonService } from '../../contracts/common-service';
import { MedicationService } from '../../contracts/medication-service';
import { PatientService } from '../../contracts/patient-service';
import { VeterinarianService } from '../../contracts/veterinarian-service';
import type { DetailIds, ReferencedData } from '../../models/referenced-data';

export interface PlanRecords {
  readonly plans?: readonly PlanDto[];
  readonly assignments?: readonly AssignmentDto[];
  readonly groups?: readonly AssignmentGroupDto[];
}

/** Fetches what plans and tasks refer to: each kind in one request, and only what is not known yet. */
// Not provided in root: the services that it injects are provided with the features.
@Injectable()
export class ReferenceLookup {
  private readonly veterinarianService = inject(VeterinarianService);
  private readonly appointmentService = inject(AppointmentService);
  private readonly patientService = inject(PatientService);
  private readonly medicationService = inject(MedicationService);
  private readonly commonService = inject(CommonService);

  complete(records: PlanRecords, known: ReferencedData = {}): Promise<ReferencedData> {
    const details = collectDetails(records);
    // Building this object already starts the requests. Patients are matched by patientId instead
    // of id. Units and routes ignore the missing ids: one unknown id loads their whole list.
    const lists = {
      veterinarians: addMissing(
        known.veterinarians,
        idsOf(details, 'veterinarianId'),
        getId,
        (ids) => this.veterinarianService.getVeterinariansById(ids),
      ),
      appointments: addMissing(known.appointments, idsOf(details, 'appointmentId'), getId, (ids) =>
        firstValueFrom(this.appointmentService.getAppointments({ filterAppointmentIds: ids })),
      ),
      patients: addMissing(
        known.patients,
        idsOf(details, 'patientId'),
        ({ patientId }) => patientId,
        (ids) => this.patientService.getPatientsWithFilter(ids),
      ),
      medications: addMissing(known.medications, idsOf(details, 'medicationId'), getId, (ids) =>
        firstValueFrom(this.medicationService.getMedicationsByIds(ids)),
      ),
      medicationUnits: addMissing(
        known.medicationUnits,
        idsOf(details, 'medicationUnitId'),
        getId,
        () => firstValueFrom(this.commonService.onMedicationUnits()),
      ),
      medicationRoutesOfAdministration: addMissing(
        known.medicationRoutesOfAdministration,
        idsOf(details, 'routeOfAdministrationId'),
        getId,
        () => firstValueFrom(this.commonService.onMedicationRoutesOfAdministration()),
      ),
    };
    // forkJoin waits for all kinds and keeps their keys. A single failure rejects the result, so
    // callers never get partial lists.
    return firstValueFrom(forkJoin(lists));
  }
}

const getId = ({ id }: { id: string }) => id;

/**
 * Tasks nested in plans and groups count too, so a reference named only by such a task is found.
 * Groups contribute nothing but their tasks.
 */
function collectDetails({ plans = [], assignments = [], groups = [] }: PlanRecords): DetailIds[] {
  const tasks = [...plans, ...groups].flatMap((owner) => owner.assignments);
  return [...plans, ...assignments, ...tasks].flatMap(
    (one) => one.additionalDetails as DetailIds[],
  );
}

function idsOf(details: readonly DetailIds[], name: keyof DetailIds): string[] {
  // A detail without this id yields an empty string, which the filter removes: 'a', nothing, 'a'
  // becomes ['a'].
  return [...new Set(details.map((detail) => detail[name] ?? ''))].filter(Boolean);
}

/** The fetched records first, then the known ones. */
async function addMissing<T>(
  known: T[] = [],
  ids: readonly string[],
  getKey: (record: T) => string | null,
  fetch: (missing: string[]) => Promise<T[]>,
): Promise<T[]> {
  const knownIds = new Set(known.map(getKey));
  // With a and b known and b and c wanted, only c is fetched. If nothing is missing, the known
  // array itself is returned, not a copy.
  const missing = ids.filter((id) => !knownIds.has(id));
  return missing.length ? [...(await fetch(missing)), ...known] : known;
}
