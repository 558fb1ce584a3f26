import { computed, signal, type WritableSignal } from '@angular/core';
import type { AppointmentModel } from '#api/appointment-records';
import type { MedicationDto } from '#api/medication';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { mapByKey, reduceByKey, sortBy } from '#base/lists';
import { Subject } from 'rxjs';
import type { AssignmentModel } from '../assignments/assignment-model';
import type { PatientModel } from '../patients/patient-model';
import type { ReferencedData } from '../referenced-data';
import { announceChange, plansByMedication, trackChanges } from '../shared-state';
import type { PlanModel } from './plan-model';

/** If a reminder is only changed, the next plan begins this soon after the end of the last one. */
export const CHANGE_MS = 5000;

/**
 * A window on all plans of one medication for one patient. It also shows those that other screens load or save later, so
 * that two groups of one medication never differ.
 */
export class MedicationPlansGroup {
  patient?: PatientModel;
  veterinarian?: VeterinarianDto;
  medication?: MedicationDto;
  appointment?: AppointmentModel;
  readonly plansChanged = new Subject<void>();

  private readonly given: WritableSignal<readonly PlanModel[]>;
  private readonly known = computed(() => {
    trackChanges();
    const others = [...(plansByMedication.get(this.medication?.id ?? '')?.values() ?? [])];
    const revised = others.filter(({ isRevised }) => isRevised);
    return newestFirst([...mapByKey([...revised, ...this.given(), ...others], 'id').values()]);
  });
  private readonly combined = computed(() => this.combineAssignments());
  private readonly combinedById = computed(() => mapByKey(this.combined(), 'id'));

  constructor(plans: readonly PlanModel[] = []) {
    this.given = signal(plans);
    const [newest] = newestFirst(plans);
    if (newest) this.extractAdditionalData(newest);
    archiveReplaced(plans);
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

  /** Newest first. */
  get plans(): PlanModel[] {
    return this.known();
  }

  get assignments(): AssignmentModel[] {
    return this.combined();
  }

  get plansMap(): Map<string, PlanModel> {
    return mapByKey(this.plans, 'id');
  }

  get assignmentsMap(): Map<string, AssignmentModel> {
    return this.combinedById();
  }

  /** Keyed by plan id, like the map of routes below. */
  get medicationUnitsMap(): Map<string, ReferenceDataItemDto> {
    return new Map(
      this.plans.flatMap(({ id, medicationUnit: unit }) => (unit ? [[id, unit]] : [])),
    );
  }

  get medicationRoutesOfAdministrationMap(): Map<string, ReferenceDataItemDto> {
    return new Map(
      this.plans.flatMap(({ id, medicationRouteOfAdministration: route }) =>
        route ? [[id, route]] : [],
      ),
    );
  }

  get hasActivePlan(): boolean {
    return !!this.getActivePlan();
  }

  get hasCompletedPlan(): boolean {
    return !!this.getCompletedPlan();
  }

  get medicationUnit(): ReferenceDataItemDto | undefined {
    return this.getActivePlan()?.medicationUnit;
  }

  get medicationRouteOfAdministration(): ReferenceDataItemDto | undefined {
    return this.getActivePlan()?.medicationRouteOfAdministration;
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

  /** The doses that are planned now, those that were recorded, and of replaced plans also those that fell due. */
  getAssignments(): AssignmentModel[] {
    return this.assignments.filter((dose) => !dose.isLapsed());
  }

  /** When the reminder was last deleted. */
  get lastDeletion(): Date {
    const deleted = this.plans.find(({ archived }, index) => {
      const next = this.plans[index - 1]?.created ?? Infinity;
      return archived && Number(next) - Number(archived) > CHANGE_MS;
    });
    return deleted?.archived ?? new Date(0);
  }

  getPlanById(id: string): PlanModel | undefined {
    return this.plans.find((plan) => plan.id === id);
  }

  getAssignment(id: string): AssignmentModel | null {
    return this.assignmentsMap.get(id) ?? null;
  }

  /**
   * The dose as it is planned now, by the identifier that it had in any plan. Null if its reminder has been deleted, or
   * moved to another time.
   */
  findPlanned(id: string): AssignmentModel | null {
    const time = [...this.plans, ...this.given()]
      .flatMap((plan) => plan.getAssignmentById(id) ?? [])
      .at(0)
      ?.date.getTime();
    return this.assignments.find(({ date }) => date.getTime() === time) ?? null;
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

  archivePlan(id: string, notify = true): void {
    const plan = this.getPlanById(id);
    if (!plan) return;
    plan.archived ??= new Date();
    if (notify) this.plansChanged.next();
  }

  /** Adds a plan. The newest one replaces all others, also when it was added before them. */
  addPlan(plan?: PlanModel | null): void {
    if (!plan || this.getPlanById(plan.id)) return;
    this.extractAdditionalData(plan);
    this.given.update((plans) => [...plans, plan]);
    archiveReplaced(this.plans);
    this.plansChanged.next();
  }

  assignAppointment(planId: string, appointment: AppointmentModel): void {
    const plan = this.getPlanById(planId);
    if (!plan) return;
    plan.appointment = appointment;
    this.appointment = appointment;
    announceChange();
  }

  extractAdditionalData(plan: PlanModel): void {
    this.patient = plan.patient ?? this.patient;
    this.veterinarian = plan.veterinarian ?? this.veterinarian;
    this.medication = plan.medication ?? this.medication;
    this.appointment = plan.appointment ?? this.appointment;
  }

  /**
   * A dose that stands on two plans appears once: as it was given, or else as the newer plan has it. Of plans from before
   * the deletion only recorded doses remain.
   */
  combineAssignments(deletion = this.lastDeletion): AssignmentModel[] {
    const doses = this.plans.flatMap(({ created, archived, assignments }) => {
      const end = created < deletion ? 0 : (archived ?? Infinity);
      const shown = assignments.filter((dose) => dose.handled || dose.getAssignmentDateUtc() < end);
      return sortBy(shown, (dose) => dose.getAssignmentDateUtc().getTime(), 'desc');
    });
    const byDate = reduceByKey(
      doses,
      ({ date }) => date.getTime(),
      (dose, newer?: AssignmentModel) =>
        newer && !(dose.isPerformed() && !newer.isPerformed()) ? newer : dose,
    );
    return [...byDate.values()];
  }
}

/** Shows the plans in every group of their medication. */
export function rememberPlans(plans: PlanModel[]): PlanModel[] {
  for (const plan of plans) {
    const { medicationId } = plan.getPlanMedicationDetailsModel() ?? {};
    if (!medicationId) continue;
    const known = plansByMedication.get(medicationId) ?? new Map<string, PlanModel>();
    const former = known.get(plan.id);
    if (former && (former.isSameVersion(plan) || !plan.isLatestVersion())) continue;
    plan.isRevised = !!former;
    plansByMedication.set(medicationId, known.set(plan.id, plan));
    archiveReplaced([...known.values()]);
    announceChange();
  }
  return plans;
}

const newestFirst = (plans: readonly PlanModel[]): PlanModel[] =>
  plans.toSorted((a, b) => Number(b.created) - Number(a.created));

/** Every new plan of a medication replaces the one before it. */
function archiveReplaced(plans: readonly PlanModel[]): void {
  const sorted = newestFirst(plans);
  for (const [index, plan] of sorted.slice(1).entries()) plan.replaceBy(sorted[index]);
}
