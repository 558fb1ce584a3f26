import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type { AssignmentDto, AssignmentUpdateDto } from './assignment-records';
import type { PlanDetailType, PlanSearchQueryType } from './enumerations';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';

/** How the owner set up a medication plan; the form is restored from it. */
export interface PlanCustomUserData {
  dateUtc: string;
  frequency: number;
  frequencyUnit: string;
  /** What was left of the medication when the plan began. */
  amountAvailable: number;
  inXDaysWeeksMonth: number | null;
  inXDaysWeeksMonthUnit?: string | null;
  endDateUtc?: string | null;
  /** When the plan ends: 0 when the package is used up, 1 at the end date, 2 after the given time. */
  reminderType: number;
  /** Choices from the dosage database; empty texts when there are none. */
  dosolixFieldOfApplication: string;
  dosolixDosagesByWeight: string;
  isDosolixStandardDeviation: boolean;
}

type Detail<Type extends PlanDetailType, Fields> = { typeIdentifier: Type } & Fields;

export type PlanMedicationDetails = Detail<
  'PlanMedicationDetails',
  {
    medicationId: string;
    medicationUnitId: string;
    routeOfAdministrationId: string;
    /** The amount of each dose. */
    amount: number;
    /** Absent when the owner has not set up the plan in the application. */
    customUserData?: PlanCustomUserData | null;
  }
>;

/** What a plan refers to. A plan carries each kind once at most. */
export type PlanDetailDto =
  | Detail<'PlanPatientDetails', { patientId: string }>
  | Detail<'PlanVeterinarianDetails', { veterinarianId: string; pending: boolean }>
  | PlanMedicationDetails
  | Detail<'PlanAppointmentDetails', { appointmentId: string }>;

export interface PlanDto {
  id: string;
  name: string;
  typeId: string;
  createdUtc: string;
  archivedUtc: string | null;
  completedUtc: string | null;
  order: number | null;
  appointmentAfterEnd: boolean;
  additionalDetails: PlanDetailDto[];
  assignments: AssignmentDto[];
}

export interface PlanAssignmentCreateModel {
  dateUtc: string;
  name: string;
  typeId: string;
}

/** The body that creates a plan or replaces one. */
export interface PlanCreateModel {
  appointmentAfterEnd: boolean;
  name: string;
  typeId: string;
  assignments: PlanAssignmentCreateModel[];
  details: PlanDetailDto[];
}

export interface PlanSearchQuery {
  searchQueryType: PlanSearchQueryType;
  medicationIds: string[];
  includeArchived: boolean;
}

export interface PlanTypeDto {
  id: string;
}

/** The plans of practices, and the medication plans that owners set up. */
@Service()
export class PlanBackendService extends RestBackendService {
  approvePlan(planId: string, ...session: Session): Observable<PlanDto> {
    return this.request('PATCH /api/plan/{planId}/approve', 'approvePlan', {
      session,
      path: { planId },
    });
  }

  archivePlan(planId: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/plan/{planId}', 'archivePlan', { session, path: { planId } });
  }

  createPlan(body: PlanCreateModel, ...session: Session): Observable<PlanDto> {
    return this.request('POST /api/plan', 'createPlan', { session, body });
  }

  /** Another active plan for the same medication, or null. */
  getConflictingPlan(planId: string, ...session: Session): Observable<PlanDto | null> {
    return this.request('GET /api/plan/{planId}/conflict', 'getConflictingPlan', {
      session,
      path: { planId },
    });
  }

  /** The plan that has replaced the given one, or else the given plan itself. */
  getLatestVersionOfPlan(planId: string, ...session: Session): Observable<PlanDto> {
    return this.request('GET /api/plan/{planId}/latest', 'getLatestVersionOfPlan', {
      session,
      path: { planId },
    });
  }

  getPlans(
    apiVersion: string,
    authorization: SessionToken,
    planTypeIds?: readonly string[],
    patientIds?: readonly string[],
    includeArchived?: boolean,
  ): Observable<PlanDto[]> {
    return this.request('GET /api/plan', 'getPlans', {
      session: [apiVersion, authorization],
      query: { planTypeIds, patientIds, includeArchived },
    });
  }

  getPlansByIds(body: readonly string[], ...session: Session): Observable<PlanDto[]> {
    return this.request('POST /api/plan/get-by-ids', 'getPlansByIds', { session, body });
  }

  searchPlans(body: PlanSearchQuery, ...session: Session): Observable<PlanDto[]> {
    return this.request('POST /api/plan/search', 'searchPlans', { session, body });
  }

  updateAssignmentsInPlan(
    body: readonly AssignmentUpdateDto[],
    apiVersion: string,
    authorization: SessionToken,
    planId: string,
  ): Observable<void> {
    return this.command('PATCH /api/plan/{planId}/assignments', 'updateAssignmentsInPlan', {
      session: [apiVersion, authorization],
      path: { planId },
      body,
    });
  }

  /** Archives the plan and returns the new one that replaces it. */
  updatePlan(
    body: PlanCreateModel,
    apiVersion: string,
    authorization: SessionToken,
    planId: string,
  ): Observable<PlanDto> {
    return this.request('PUT /api/plan/{planId}', 'updatePlan', {
      session: [apiVersion, authorization],
      path: { planId },
      body,
    });
  }
}

@Service()
export class PlanTypeBackendService extends RestBackendService {
  getPlanTypes(
    apiVersion: string,
    authorization: SessionToken,
    planTypeIds?: readonly string[],
  ): Observable<PlanTypeDto[]> {
    return this.request('GET /api/plan-type', 'getPlanTypes', {
      session: [apiVersion, authorization],
      query: { planTypeIds },
    });
  }
}
