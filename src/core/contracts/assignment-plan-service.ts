import type { Observable } from 'rxjs';
import type {
  AssignmentGroupUpdateDto,
  AssignmentTypeDto,
  AssignmentUpdateDto,
} from '#api/assignment-records';
import type { PlanCreateModel, PlanSearchQuery } from '#api/plan';
import type { AssignmentGroupModel } from '../models/assignments/assignment-group-model';
import type { AssignmentListItem } from '../models/assignments/assignment-list-item';
import type { AssignmentModel } from '../models/assignments/assignment-model';
import type { PlanModel } from '../models/plans/plan-model';
import type { ReferencedData } from '../models/referenced-data';

/**
 * Plans, tasks and task groups, with everything they refer to. `knownData` holds records that the caller
 * already has, which are not fetched again. An empty list of animals means all of them.
 */
export abstract class AssignmentPlanService {
  /** Therapy and treatment plans. */
  abstract getHealthPlans(patientId: string, includeArchived?: boolean): Promise<PlanModel[]>;
  abstract getPlansByIds(
    planIds: readonly string[],
    knownData?: ReferencedData,
  ): Promise<PlanModel[]>;
  abstract createAssignmentPlan(
    plan: PlanCreateModel,
    knownData?: ReferencedData,
  ): Promise<PlanModel>;
  /** Returns the plan that replaces the given one. */
  abstract updateAssignmentPlan(
    planId: string,
    plan: PlanCreateModel,
    knownData?: ReferencedData,
  ): Promise<PlanModel>;
  abstract archiveAssignmentPlan(planId: string): Promise<void>;
  abstract getPlans(
    planTypeIds: readonly string[],
    patientIds: readonly string[],
    includeArchived?: boolean,
    knownData?: ReferencedData,
  ): Promise<PlanModel[]>;
  abstract searchPlans(query: PlanSearchQuery, knownData?: ReferencedData): Promise<PlanModel[]>;
  abstract fetchAssignmentTypeModels(): Observable<AssignmentTypeDto[]>;
  abstract updateAssignmentsInGroup(changes: readonly AssignmentGroupUpdateDto[]): Promise<void>;
  /** One animal's tasks as they are stored now, without those that the task list lacks. */
  abstract getAssignments(known: readonly AssignmentModel[]): Promise<AssignmentModel[]>;
  /** A null date marks the task as not done. */
  abstract performAssignment(assignmentId: string, performedDate: Date | null): Promise<void>;
  /** Single tasks first, then groups. */
  abstract getAssignmentList(
    assignmentTypeIds: readonly string[],
    patientIds?: readonly string[],
    startDate?: Date,
  ): Promise<AssignmentListItem[]>;
  abstract updateAssignmentsInPlan(
    planId: string,
    changes: readonly AssignmentUpdateDto[],
  ): Promise<void>;
  abstract getAssignmentGroups(
    patientId: string,
    assignmentTypeIds: readonly string[],
    knownData?: ReferencedData,
  ): Promise<AssignmentGroupModel[]>;
}
