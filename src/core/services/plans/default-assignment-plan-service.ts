/*
 * Reads and writes plans and tasks through the backend and turns the records into models with
 * their references filled in. Requests run through the session, which hands its values to a
 * callback that spreads them into the backend call. Records to be modelled then go through lookUp,
 * which joins the lists from ReferenceLookup with the task types, and the models receive those
 * lists. Plans also pass through rememberPlans, and a plan that was just saved takes a path that
 * survives a failed lookup.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable, shareReplay } from 'rxjs';
import {
  AssignmentBackendService,
  AssignmentGroupBackendService,
  AssignmentTypeBackendService,
} from '#api/assignment';
import type {
  AssignmentGroupUpdateDto,
  AssignmentTypeDto,
  AssignmentUpdateDto,
} from '#api/assignment-records';
import {
  PlanBackendService,
  type PlanCreateModel,
  type PlanDto,
  type PlanSearchQuery,
} from '#api/plan';
import { quietly } from '#api/quiet-requests';
import { LoggingService } from '#base/logging-service';
import { AssignmentPlanService } from '../../contracts/assignment-plan-service';
import { AssignmentGroupModel } from '../../models/assignments/assignment-group-model';
import {
  type AssignmentListItem,
  isMultipleAssignmentListItem,
  isSingleAssignmentListItem,
} from '../../models/assignments/assignment-list-item';
import { AssignmentModel } from '../../models/assignments/assignment-model';
import { rememberPlans } from '../../models/plans/medication-plans-group';
import { PlanModel } from '../../models/plans/plan-model';
import { findById, type ReferencedData, type ReferenceLists } from '../../models/referenced-data';
import { PlanType } from '../../models/type-identifiers/plan-type';
import { BackendSession } from '../backend-session';
import { type PlanRecords, ReferenceLookup } from './reference-lookup';

@Injectable()
export class DefaultAssignmentPlanService extends AssignmentPlanService {
  /**
   * These two are protected because the medication plan service sends its own task requests
   * through them.
   */
  protected readonly session = inject(BackendSession);
  protected readonly assignmentBackendService = inject(AssignmentBackendService);
  private readonly assignmentTypeBackendService = inject(AssignmentTypeBackendService);
  private readonly assignmentGroupBackendService = inject(AssignmentGroupBackendService);
  private readonly planBackendService = inject(PlanBackendService);
  private readonly referenceLookup = inject(ReferenceLookup);
  private readonly log = inject(LoggingService);

  /**
   * The latest list is replayed to later subscribers, so lookups share one request for the types.
   * An error is not replayed: the next subscriber starts the stream again.
   */
  private readonly assignmentTypeModels$ = this.session
    .stream((...session) => this.assignmentTypeBackendService.getAssignmentTypes(...session))
    .pipe(shareReplay(1));

  fetchAssignmentTypeModels(): Observable<AssignmentTypeDto[]> {
    return this.assignmentTypeModels$;
  }

  getHealthPlans(patientId: string, includeArchived = false): Promise<PlanModel[]> {
    return this.getPlans(
      [PlanType.TherapyPlan, PlanType.TreatmentPlan],
      [patientId],
      includeArchived,
    );
  }

  async getPlans(
    planTypeIds: readonly string[],
    patientIds: readonly string[],
    includeArchived = false,
    knownData?: ReferencedData,
  ): Promise<PlanModel[]> {
    // The session values come first here but after the ids, query or body in the plan calls below.
    // The position belongs to each backend method, so check it when copying a call. Empty lists
    // are sent as they are.
    const plans = await this.session.promise((...session) =>
      this.planBackendService.getPlans(...session, planTypeIds, patientIds, includeArchived),
    );
    return this.buildPlanModels(plans, knownData);
  }

  async getPlansByIds(
    planIds: readonly string[],
    knownData?: ReferencedData,
  ): Promise<PlanModel[]> {
    // Without ids there is nothing to ask for, so no request is made.
    if (!planIds.length) return [];
    const plans = await this.session.promise((...session) =>
      this.planBackendService.getPlansByIds(planIds, ...session),
    );
    return this.buildPlanModels(plans, knownData);
  }

  async searchPlans(query: PlanSearchQuery, knownData?: ReferencedData): Promise<PlanModel[]> {
    const plans = await this.session.promise((...session) =>
      this.planBackendService.searchPlans(query, ...session),
    );
    return this.buildPlanModels(plans, knownData);
  }

  async createAssignmentPlan(
    plan: PlanCreateModel,
    knownData?: ReferencedData,
  ): Promise<PlanModel> {
    const created = await this.session.promise((...session) =>
      this.planBackendService.createPlan(plan, ...session),
    );
    // A failed reference lookup is caught in there, so it does not make a successful save look
    // like a failed one.
    return this.buildSavedPlanModel(created, knownData);
  }

  async updateAssignmentPlan(
    planId: string,
    plan: PlanCreateModel,
    knownData?: ReferencedData,
  ): Promise<PlanModel> {
    const updated = await this.session.promise((...session) =>
      this.planBackendService.updatePlan(plan, ...session, planId),
    );
    return this.buildSavedPlanModel(updated, knownData);
  }

  archiveAssignmentPlan(planId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.planBackendService.archivePlan(planId, ...session),
    );
  }

  updateAssignmentsInPlan(planId: string, changes: readonly AssignmentUpdateDto[]): Promise<void> {
    return this.session.promise((...session) =>
      this.planBackendService.updateAssignmentsInPlan(changes, ...session, planId),
    );
  }

  updateAssignmentsInGroup(changes: readonly AssignmentGroupUpdateDto[]): Promise<void> {
    return this.session.promise((...session) =>
      this.assignmentGroupBackendService.updateAssignmentsInGroup(changes, ...session),
    );
  }

  /**
   * Reads known tasks again. The request filters by type and patient, not by id, so it asks for
   * the distinct types and patients of the known tasks and then keeps only the known ids. Two
   * known tasks of one type and one patient send one type and one patient; a third such task in
   * the answer is dropped. The result follows the order of the answer, and a task that is not
   * returned is simply absent.
   */
  async getAssignments(known: readonly AssignmentModel[]): Promise<AssignmentModel[]> {
    if (!known.length) return [];
    const patients = known.flatMap(({ patient }) => patient ?? []);
    const items = await this.session.promise((...session) =>
      this.assignmentBackendService.getAssignmentList(
        ...session,
        [...new Set(known.map(({ typeId }) => typeId))],
        [...new Set(patients.flatMap(({ patientId }) => patientId ?? []))],
      ),
    );
    // Known tasks may sit inside a group, so groups are unfolded before the ids are compared.
    const assignments = items
      .flatMap((item) => (isMultipleAssignmentListItem(item) ? item.assignments : item))
      .filter(({ id }) => findById(known, id));
    const veterinarians = known.flatMap(({ veterinarian }) => veterinarian ?? []);
    // Patients and veterinarians already on the known models are reused. Appointments are not
    // handed on, so those that the tasks name are fetched again.
    const lists = await this.lookUp({ assignments }, { patients, veterinarians });
    return assignments.map((assignment) => new AssignmentModel(assignment, lists));
  }

  async performAssignment(assignmentId: string, performedDate: Date | null): Promise<void> {
    // A function rather than a promise, so that the retry issues a new request. If the second
    // attempt fails too, its error reaches the caller.
    const send = () =>
      this.session.promise((...session) =>
        this.assignmentBackendService.performAssignment(assignmentId, ...session, performedDate),
      );
    // To record the same twice does no harm, so whoever has no answer sends it again.
    await quietly(() => send().catch(send));
  }

  async getAssignmentList(
    assignmentTypeIds: readonly string[],
    patientIds: readonly string[] = [],
    startDate?: Date,
  ): Promise<AssignmentListItem[]> {
    const items = await this.session.promise((...session) =>
      this.assignmentBackendService.getAssignmentList(
        ...session,
        assignmentTypeIds,
        patientIds,
        startDate,
      ),
    );
    // Splitting the mixed answer puts single tasks ahead of groups in the result, while each part
    // keeps the order of the answer.
    const assignments = items.filter(isSingleAssignmentListItem);
    const groups = items.filter(isMultipleAssignmentListItem);
    // One lookup for both parts, so a patient named by a task and by a group is fetched once.
    const lists = await this.lookUp({ assignments, groups });
    return [
      ...assignments.map((assignment) => new AssignmentModel(assignment, lists)),
      ...groups.map((group) => new AssignmentGroupModel({ ...group, ...lists })),
    ];
  }

  async getAssignmentGroups(
    patientId: string,
    assignmentTypeIds: readonly string[],
    knownData?: ReferencedData,
  ): Promise<AssignmentGroupModel[]> {
    const groups = await this.session.promise((...session) =>
      this.assignmentGroupBackendService.getAssignmentGroups(...session, assignmentTypeIds, [
        patientId,
      ]),
    );
    const lists = await this.lookUp({ groups }, knownData);
    return groups.map((group) => new AssignmentGroupModel({ ...group, ...lists }));
  }

  private async buildPlanModels(
    plans: readonly PlanDto[],
    knownData?: ReferencedData,
  ): Promise<PlanModel[]> {
    const lists = await this.lookUp({ plans }, knownData);
    // The plans share one set of lists. It is spread last, so on equal names a list wins over the
    // field of the record.
    return rememberPlans(plans.map((plan) => new PlanModel({ ...plan, ...lists })));
  }

  /** The plan is saved even if its references cannot be loaded: it then has only the known ones. */
  private async buildSavedPlanModel(plan: PlanDto, knownData?: ReferencedData): Promise<PlanModel> {
    try {
      // The await has to stay inside the try: returning the promise directly would let a rejection
      // slip past the catch.
      const [model] = await this.buildPlanModels([plan], knownData);
      return model;
    } catch (error) {
      this.log.error('references of a saved plan not loaded', error);
      // Goes through rememberPlans like the plans on the normal path. The task types are not
      // passed on here, as they belong to the lookup that failed.
      return rememberPlans([PlanModel.fromPlanModel(plan, knownData)])[0];
    }
  }

  /**
   * Both parts load side by side, and if either fails the whole lookup rejects. Only
   * buildSavedPlanModel catches that; the reading methods pass the error on.
   */
  private async lookUp(records: PlanRecords, knownData?: ReferencedData): Promise<ReferenceLists> {
    const [references, assignmentTypes] = await Promise.all([
      this.referenceLookup.complete(records, knownData),
      firstValueFrom(this.fetchAssignmentTypeModels()),
    ]);
    return { ...references, assignmentTypes };
  }
}
