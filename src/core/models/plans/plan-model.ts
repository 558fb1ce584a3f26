import type { PlanDetailDto, PlanDto } from '#api/plan';
import { Subject } from 'rxjs';
import { type AssignmentInput, AssignmentModel } from '../assignments/assignment-model';
import type { ReminderTimeSettings } from '../assignments/reminder-time-settings';
import { KalIconType, type KalIconTypeName } from '../kal-icon-type';
import {
  findById,
  ModelWithReferences,
  type ReferencedData,
  type ReferenceLists,
  referenceListsOf,
  resolveReferences,
} from '../referenced-data';
import { SharedState } from '../shared-state';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { PlanType } from '../type-identifiers/plan-type';
import { fromWireDate, toWireDate } from '../wire-dates';
import {
  describeSettings,
  isPlanMedicationDetails,
  isPlanPatientDetails,
  isPlanVeterinarianDetails,
} from './plan-details';

export type PlanInput = Partial<Omit<PlanDto, 'assignments'>> & {
  assignments?: AssignmentInput[];
} & ReferenceLists;

const ASSIGNMENT_TYPES: Readonly<Record<string, AssignmentType>> = {
  [PlanType.TreatmentPlan]: AssignmentType.Treatment,
  [PlanType.TherapyPlan]: AssignmentType.Therapy,
  [PlanType.VaccinationPlan]: AssignmentType.Vaccination,
  [PlanType.MedicationPlan]: AssignmentType.Medication,
};

const ICONS: Readonly<Record<string, KalIconTypeName>> = {
  [PlanType.TreatmentPlan]: 'TreatmentPlan',
  [PlanType.TherapyPlan]: 'TherapyPlan',
  [PlanType.VaccinationPlan]: 'VaccinationPlan',
  [PlanType.MedicationPlan]: 'MedicationAdministration',
};

/**
 * What a practice prescribes over time for one patient, with its tasks.
 * The tasks point back at it: never serialise it.
 */
export class PlanModel extends ModelWithReferences {
  id!: string;
  name!: string;
  /** A `PlanType`. */
  typeId!: string;
  created!: Date;
  order: number | null = null;
  appointmentAfterEnd = false;
  additionalDetails: PlanDetailDto[] = [];
  assignments: AssignmentModel[] = [];
  /** Whether it has taken the place of an older version with the same identifier. */
  isRevised = false;

  /** A `#` field, so that copies of the plan do not share this subject and emit to its subscribers. */
  readonly #assignmentUpdates = new Subject<AssignmentModel>();
  /** Absent while the plan is built, so that no field of an old record overwrites what is known. */
  #state?: SharedState;

  constructor(input?: PlanInput) {
    super();
    Object.assign(this, input);
    this.#state = SharedState.of(input ?? {});
    this.assignments = this.makeAssignmentModels(input);
    this.assignmentType = findById(input?.assignmentTypes, this.getAssignmentType());
    resolveReferences(this, this.additionalDetails);
  }

  static toPlanModel(input: PlanInput): PlanModel {
    return new PlanModel(input);
  }

  /** The plan with other reference lists, and without a task type. */
  static fromPlanModel(plan: PlanDto | PlanModel, referenceData?: ReferencedData): PlanModel {
    const state = #state in plan ? plan.#state?.read() : undefined;
    return new PlanModel({ ...state, ...plan, ...referenceData, assignmentTypes: [] });
  }

  static fromPlanModels(
    plans: readonly (PlanDto | PlanModel)[],
    referenceData?: ReferencedData,
  ): PlanModel[] {
    return plans.map((plan) => PlanModel.fromPlanModel(plan, referenceData));
  }

  /** Emits the new task object after each `updateAssignment`. */
  get onAfterAssignmentUpdate(): Subject<AssignmentModel> {
    return this.#assignmentUpdates;
  }

  get createdUtc(): string {
    return this.created?.toJSON();
  }

  set createdUtc(text: string) {
    this.created = new Date(text);
  }

  get archivedUtc(): string | null {
    return this.#state?.read().archivedUtc || this.#state?.replacedUtc || null;
  }

  set archivedUtc(archivedUtc: string | null) {
    this.#state?.change({ archivedUtc });
  }

  /** An archived plan is outdated. */
  get archived(): Date | null {
    return fromWireDate(this.archivedUtc);
  }

  set archived(date: Date | null) {
    this.archivedUtc = toWireDate(date);
  }

  /** Ends the plan when the medication's next one begins, unless it has ended before. */
  replaceBy({ createdUtc }: PlanModel): void {
    const state = this.#state;
    if (state && !(state.replacedUtc && state.replacedUtc < createdUtc)) {
      state.replacedUtc = createdUtc;
    }
  }

  get completedUtc(): string | null {
    return this.#state?.read().completedUtc || null;
  }

  set completedUtc(completedUtc: string | null) {
    this.#state?.change({ completedUtc });
  }

  /** When the practice closed it. */
  get completed(): Date | null {
    return fromWireDate(this.completedUtc);
  }

  set completed(date: Date | null) {
    this.completedUtc = toWireDate(date);
  }

  /** Backends differ in whether a plan keeps its identifier when the owner changes it. */
  isSameVersion({ additionalDetails, assignments }: PlanModel): boolean {
    const dates = new Map(assignments.map(({ id, date }) => [id, date.getTime()]));
    return (
      this.assignments.length === dates.size &&
      this.assignments.every(({ id, date }) => dates.get(id) === date.getTime()) &&
      describeSettings(this.additionalDetails) === describeSettings(additionalDetails)
    );
  }

  /** False for a plan from a late answer, if a newer one has brought another version. */
  isLatestVersion(): boolean {
    return this.isSameVersion(new PlanModel(this.#state?.read() as PlanInput));
  }

  makeAssignmentModels(input?: PlanInput): AssignmentModel[] {
    const lists: ReferenceLists = { ...referenceListsOf(input), plans: [this] };
    return (input?.assignments ?? []).map((assignment) => new AssignmentModel(assignment, lists));
  }

  isCompleted(): boolean {
    return (
      !!this.completed ||
      (this.assignments.length > 0 && this.assignments.every((task) => task.isHandled()))
    );
  }

  isActive(): boolean {
    return !this.archived;
  }

  isOutdated(): boolean {
    return !!this.archived;
  }

  isStarted(): boolean {
    return !this.completed && this.assignments.some((task) => task.isHandled());
  }

  areAllAssignmentsPerformed(): boolean {
    return this.assignments.every((task) => task.isPerformed());
  }

  isTreatmentPlan(): boolean {
    return this.typeId === PlanType.TreatmentPlan;
  }

  isTherapyPlan(): boolean {
    return this.typeId === PlanType.TherapyPlan;
  }

  isVaccinationPlan(): boolean {
    return this.typeId === PlanType.VaccinationPlan;
  }

  isMedicationPlan(): boolean {
    return this.typeId === PlanType.MedicationPlan;
  }

  getAssignmentType(): AssignmentType | null {
    return ASSIGNMENT_TYPES[this.typeId] ?? null;
  }

  getPlanIcon(): KalIconType {
    return KalIconType[ICONS[this.typeId] ?? 'Placeholder'];
  }

  getPlanVeterinarianDetailsModel() {
    return this.additionalDetails.find(isPlanVeterinarianDetails) ?? null;
  }

  getPlanMedicationDetailsModel() {
    return this.additionalDetails.find(isPlanMedicationDetails) ?? null;
  }

  getPlanPatientDetailsModel() {
    return this.additionalDetails.find(isPlanPatientDetails) ?? null;
  }

  getAssignments(): AssignmentModel[] {
    return this.assignments;
  }

  getAssignmentById(id: string): AssignmentModel | null {
    return findById(this.assignments, id) ?? null;
  }

  getPerformedAssignments(): AssignmentModel[] {
    return this.assignments.filter((task) => !task.isNotPerformedAndNotHandled());
  }

  getUnPerformedAssignments(): AssignmentModel[] {
    return this.assignments.filter((task) => task.isNotPerformedAndNotHandled());
  }

  getFirstUnperformedAssignment(): AssignmentModel | null {
    return this.getUnPerformedAssignments()[0] ?? null;
  }

  getReminderTimeSettingsFromFirstUnPerformedAssignment(): ReminderTimeSettings | null {
    return this.getFirstUnperformedAssignment()?.getReminderTimeSettings() ?? null;
  }

  /** Replaces the plan's task with a copy of the changed one, at the end of the list. */
  updateAssignment(assignment: AssignmentModel): void {
    if (!this.getAssignmentById(assignment.id)) return;
    const updated = assignment.clone();
    this.assignments = [...this.assignments.filter(({ id }) => id !== assignment.id), updated];
    this.#assignmentUpdates.next(updated);
  }
}
