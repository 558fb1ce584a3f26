import type { AppointmentModel } from '#api/appointment-records';
import type { MedicationDto } from '#api/medication';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { mapByKey, sortBy } from '#base/lists';
import { Subject } from 'rxjs';
import type { AssignmentModel } from '../assignments/assignment-model';
import type { PatientModel } from '../patients/patient-model';
import { findById, type ReferencedData } from '../referenced-data';
import type { PlanModel } from './plan-model';

/**
 * All plans of one medication for one patient. Every new plan replaces the one before it, so that one at
 * most is active. The tasks are copies, merged into one list: what the owner does with them stays in the group.
 */
export class MedicationPlansGroup {
  /** Newest first. */
  plans: PlanModel[];
  plansMap: Map<string, PlanModel>;
  assignments: AssignmentModel[] = [];
  assignmentsMap = new Map<string, AssignmentModel>();
  /** Keyed by plan id, like the map of routes below. */
  readonly medicationUnitsMap = new Map<string, ReferenceDataItemDto>();
  readonly medicationRoutesOfAdministrationMap = new Map<string, ReferenceDataItemDto>();
  patient?: PatientModel;
  veterinarian?: VeterinarianDto;
  medication?: MedicationDto;
  appointment?: AppointmentModel;
  readonly plansChanged = new Subject<void>();

  constructor(plans: readonly PlanModel[] = []) {
    this.plans = latestFirst(plans);
    this.plansMap = mapByKey(this.plans, 'id');
    const [newest] = this.plans;
    for (const [plan, successor] of this.replacedPlans()) plan.archived ??= successor.created;
    if (newest) this.extractAdditionalData(newest);
    this.mergeAssignments();
  }

  static create(
    plans?: readonly PlanModel[],
    referenceData?: ReferencedData,
  ): MedicationPlansGroup {
    if (plans?.length) return new MedicationPlansGroup(plans);
    if (!referenceData) throw new Error('plans or additionalData must be provided');
    return MedicationPlansGroup.createWithReferencedData(
      referenceData.medications?.[0],
      referenceData.veterinarians?.[0],
      referenceData.patients?.[0],
    );
  }

  /** A group without plans, for a medication that has no reminders yet. */
  static createWithReferencedData(
    medication?: MedicationDto,
    veterinarian?: VeterinarianDto,
    patient?: PatientModel,
  ): MedicationPlansGroup {
    return Object.assign(new MedicationPlansGroup(), { medication, veterinarian, patient });
  }

  get hasActivePlan(): boolean {
    return !!this.getActivePlan();
  }

  get hasCompletedPlan(): boolean {
    return !!this.getCompletedPlan();
  }

  get medicationUnit(): ReferenceDataItemDto | undefined {
    return this.medicationUnitsMap.get(this.getActivePlan()?.id ?? '');
  }

  get medicationRouteOfAdministration(): ReferenceDataItemDto | undefined {
    return this.medicationRoutesOfAdministrationMap.get(this.getActivePlan()?.id ?? '');
  }

  getActivePlan(): PlanModel | null {
    return this.plans.find((plan) => plan.isActive()) ?? null;
  }

  getCompletedPlan(): PlanModel | null {
    return this.plans.find((plan) => plan.isCompleted()) ?? null;
  }

  getPlans(): PlanModel[] {
    return this.plans;
  }

  getAssignments(): AssignmentModel[] {
    return this.assignments;
  }

  getPlanById(id: string): PlanModel | undefined {
    return this.plansMap.get(id);
  }

  getAssignment(id: string): AssignmentModel | null {
    return this.assignmentsMap.get(id) ?? null;
  }

  /** The date defaults to now; null marks the task as not done. */
  performAssignment(id: string, date: Date | null = new Date()): void {
    const assignment = this.getAssignment(id);
    if (assignment) Object.assign(assignment, { handled: true, performedDate: date });
  }

  setAssignmentCustomDate(id: string, date: Date | null): void {
    const assignment = this.getAssignment(id);
    if (assignment) assignment.customUserDate = date;
  }

  archiveActivePlan(notify = true): void {
    const active = this.getActivePlan();
    if (active) this.archivePlan(active.id, notify);
  }

  /** The date decides which doses still fell due. A plan that is archived already keeps its own. */
  archivePlan(id: string, notify = true, archived = new Date()): void {
    const plan = this.getPlanById(id);
    if (!plan) return;
    if (!plan.archived) {
      plan.archived = archived;
      // The reminders that were sent since the plan was loaded. Without them the next merge would drop doses that
      // are due, and the backend keeps.
      for (const task of plan.assignments) {
        if (task.getReminderDate() <= archived) task.reminders = [{ notified: true }];
      }
    }
    if (notify) this.plansChanged.next();
  }

  /** Adds a plan. The newest one replaces all others, also when it was added before them. */
  addPlan(plan?: PlanModel | null): void {
    if (!plan || this.plansMap.has(plan.id)) return;
    this.extractAdditionalData(plan);
    this.plans = latestFirst([...this.plans, plan]);
    this.plansMap.set(plan.id, plan);
    for (const [{ id }, { created }] of this.replacedPlans()) this.archivePlan(id, false, created);
    this.mergeAssignments();
    this.plansChanged.next();
  }

  assignAppointment(planId: string, appointment: AppointmentModel): void {
    const plan = this.getPlanById(planId);
    if (!plan) return;
    plan.appointment = appointment;
    this.appointment = appointment;
  }

  extractAdditionalData(plan: PlanModel): void {
    this.patient = plan.patient ?? this.patient;
    this.veterinarian = plan.veterinarian ?? this.veterinarian;
    this.medication = plan.medication ?? this.medication;
    this.appointment = plan.appointment ?? this.appointment;
    if (plan.medicationUnit) this.medicationUnitsMap.set(plan.id, plan.medicationUnit);
    if (plan.medicationRouteOfAdministration) {
      this.medicationRoutesOfAdministrationMap.set(plan.id, plan.medicationRouteOfAdministration);
    }
  }

  /**
   * All tasks of the newest plan, and of each older plan those that were handled, or whose reminder was sent
   * and whose date lies before the next plan was created. A dose that was recorded on two plans appears once.
   */
  combineAssignments(): AssignmentModel[] {
    const recorded = new Set<number>();
    return this.plans.flatMap((plan, index) => {
      const copies = plan.assignments.map((assignment) => this.copyAssignment(assignment));
      const tasks = sortBy(copies, (task) => task.getAssignmentDateUtc().getTime(), 'desc');
      const successor = index ? this.plans[index - 1] : null;
      const shown = tasks.filter((task) => {
        if (!successor) return true;
        if (task.handled) return !recorded.has(task.date.getTime());
        return task.reminders[0]?.notified && task.getAssignmentDateUtc() < successor.created;
      });
      for (const task of shown) if (task.handled) recorded.add(task.date.getTime());
      return shown;
    });
  }

  /** Each plan but the newest, with the one that replaced it. */
  private replacedPlans(): [plan: PlanModel, successor: PlanModel][] {
    return this.plans.slice(1).map((plan, index) => [plan, this.plans[index]]);
  }

  private mergeAssignments(): void {
    this.assignments = this.combineAssignments();
    this.assignmentsMap = mapByKey(this.assignments, 'id');
  }

  /** A copy that keeps what the owner has done with the task since the last merge. */
  private copyAssignment(assignment: AssignmentModel): AssignmentModel {
    const { handled, performedDate, customUserDate } =
      this.getAssignment(assignment.id) ?? assignment;
    return Object.assign(assignment.clone(), {
      handled,
      performedDate,
      customUserDate,
      plans: this.plans,
      plan: findById(this.plans, assignment.getPlanId()) ?? assignment.plan,
    });
  }
}

function latestFirst(plans: readonly PlanModel[]): PlanModel[] {
  return sortBy(plans, (plan) => plan.created.getTime(), 'desc');
}
