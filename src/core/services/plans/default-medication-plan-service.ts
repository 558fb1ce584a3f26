/*
 * Adds medication plans and pick-up tasks to the general plan service. The plan queries only
 * choose a type or a search filter and then use the inherited getPlans and searchPlans, so models
 * and references are built the same way. The pick-up methods call the backend through the
 * inherited session and return plain records without looking up references.
 */
import { Injectable } from '@angular/core';
import type { AssignmentDetailDto, AssignmentDto } from '#api/assignment-records';
import { AssignmentSearchQueryType, PlanSearchQueryType } from '#api/enumerations';
import type { MedicationPlanService } from '../../contracts/medication-plan-service';
import type { PlanModel } from '../../models/plans/plan-model';
import type { ReferencedData } from '../../models/referenced-data';
import { AssignmentType } from '../../models/type-identifiers/assignment-type';
import { PlanType } from '../../models/type-identifiers/plan-type';
import { DefaultAssignmentPlanService } from './default-assignment-plan-service';

@Injectable()
export class DefaultMedicationPlanService
  extends DefaultAssignmentPlanService
  implements MedicationPlanService
{
  /**
   * Includes archived plans by default, the opposite of getPlans.
   */
  getMedicationPlansByPatientIds(
    patientIds: readonly string[],
    includeArchived = true,
    knownData?: ReferencedData,
  ): Promise<PlanModel[]> {
    return this.getPlans([PlanType.MedicationPlan], patientIds, includeArchived, knownData);
  }

  async getMedicationPlansByMedicationIds(
    medicationIds: readonly string[],
    includeArchived: boolean,
    knownData?: ReferencedData,
  ): Promise<PlanModel[]> {
    // Without medications the result is empty, and no search with an empty filter is sent.
    if (!medicationIds.length) return [];
    const query = {
      searchQueryType: PlanSearchQueryType.MedicationPlans,
      medicationIds: [...medicationIds],
      includeArchived,
    };
    return this.searchPlans(query, knownData);
  }

  getMedicationPickUpAssignment(medicationId: string): Promise<AssignmentDto[]> {
    const query = {
      medicationIds: [medicationId],
      searchQueryType: AssignmentSearchQueryType.Medications,
      assignmentTypeIds: [AssignmentType.MedicationPickUp],
    };
    return this.session.promise((...session) =>
      this.assignmentBackendService.searchAssignments(query, ...session),
    );
  }

  createMedicationPickUpAssignment(
    medicationId: string,
    routeOfAdministrationId: string,
    medicationUnitId: string,
    date?: Date | null,
    patientId?: string | null,
    veterinarianId?: string | null,
  ): Promise<AssignmentDto> {
    // The medication detail is always there. The other two are added only for a non-empty id, so a
    // call without patient and veterinarian sends exactly one detail.
    const details: AssignmentDetailDto[] = [
      {
        medicationId,
        typeIdentifier: 'AssignmentMedicationDetails',
        medicationUnitId,
        routeOfAdministrationId,
      },
    ];
    if (patientId) details.push({ patientId, typeIdentifier: 'AssignmentPatientDetails' });
    if (veterinarianId) {
      details.push({ veterinarianId, typeIdentifier: 'AssignmentVeterinarianDetails' });
    }
    // Without a date, dateUtc is undefined and drops out of the JSON body. An invalid date makes
    // toISOString throw at once, before a promise is returned.
    const body = {
      typeId: AssignmentType.MedicationPickUp,
      dateUtc: date?.toISOString(),
      name: 'Medication Pickup',
      details,
    };
    return this.session.promise((...session) =>
      this.assignmentBackendService.createAssignment(body, ...session),
    );
  }
}
