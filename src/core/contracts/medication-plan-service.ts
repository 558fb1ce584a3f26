import type { AssignmentDto } from '#api/assignment-records';
import type { PlanModel } from '../models/plans/plan-model';
import type { ReferencedData } from '../models/referenced-data';
import { AssignmentPlanService } from './assignment-plan-service';

/** The plans that remind owners of medications. */
export abstract class MedicationPlanService extends AssignmentPlanService {
  abstract getMedicationPickUpAssignment(medicationId: string): Promise<AssignmentDto[]>;
  abstract createMedicationPickUpAssignment(
    medicationId: string,
    routeOfAdministrationId: string,
    medicationUnitId: string,
    date?: Date | null,
    patientId?: string | null,
    veterinarianId?: string | null,
  ): Promise<AssignmentDto>;
  /** An empty `patientIds` means all animals. */
  abstract getMedicationPlansByPatientIds(
    patientIds: readonly string[],
    includeArchived?: boolean,
    knownData?: ReferencedData,
  ): Promise<PlanModel[]>;
  abstract getMedicationPlansByMedicationIds(
    medicationIds: readonly string[],
    includeArchived: boolean,
    knownData?: ReferencedData,
  ): Promise<PlanModel[]>;
}
