import type { AppointmentModel } from '#api/appointment-records';
import type {
  AssignmentDetailDto,
  AssignmentDto,
  AssignmentReminderDto,
} from '#api/assignment-records';
import type { MedicationDto } from '#api/medication';
import type { ReferenceDataItemDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { addToDate } from '#base/dates/calendar';
import { isAfterToday, isBeforeToday, isToday, isTomorrow } from '#base/dates/current-day';
import { DateTime } from '#base/dates/date-time';
import { toWallClock } from '#base/dates/time-zone';
import { hasDied } from '../patients/has-died';
import type { PatientModel } from '../patients/patient-model';
import type { PlanModel } from '../plans/plan-model';
import {
  findById,
  ModelWithReferences,
  type ReferenceLists,
  resolveReferences,
} from '../referenced-data';
import { SharedState, trackChanges } from '../shared-state';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { fromWireDate, toWireDate } from '../wire-dates';
import { isAssignmentMedicationDetails, isAssignmentPlanDetails } from './assignment-details';
import {
  type ReminderTimeSettings,
  type ReminderTimeUnit,
  reminderTimeUnitOf,
  subtractLeadTime,
} from './reminder-time-settings';

type LeadTimes = 'reminderTimeSettings' | 'customUserReminderTimeSettings';

/** A record of the backend, or the fields of another model, with the lists that it refers to. */
export type AssignmentInput = Partial<Omit<AssignmentDto, LeadTimes>> &
  Partial<Record<LeadTimes, ReminderTimeSettings | null>> &
  ReferenceLists;

/**
 * One task that a practice set for the owner, with everything it refers to.
 * Its plan points back at it: never serialise it.
 */
export class AssignmentModel extends ModelWithReferences {
  id!: string;
  name!: string;
  /** An `AssignmentType`. */
  typeId!: string;
  /** The date set by the practice; `customUserDate` overrides it. */
  date!: Date;
  reminders: AssignmentReminderDto[] = [];
  reminderTimeSettings: ReminderTimeSettings | null = null;
  groupId: string | null = null;
  additionalDetails: AssignmentDetailDto[] = [];
  /** The position among the tasks of a group. */
  order = 0;

  plan?: PlanModel;

  override patients: PatientModel[] = [];
  override veterinarians: VeterinarianDto[] = [];
  override medications: MedicationDto[] = [];
  override medicationUnits: ReferenceDataItemDto[] = [];
  plans: PlanModel[] = [];

  /** Absent while the task is built, so that no field of an old record overwrites what is known. */
  #state?: SharedState;

  /** `lists` passes the reference lists separately, for many tasks that share them. */
  constructor(input: AssignmentInput, lists?: ReferenceLists) {
    super();
    Object.assign(this, input, lists);
    this.#state = #state in input ? input.#state : SharedState.of(input);
    this.assignmentType = findById(this.assignmentTypes, this.typeId);
    resolveReferences(this, this.additionalDetails);
    for (const detail of this.additionalDetails) {
      if (detail.typeIdentifier === 'AssignmentOrderDetails') this.order = detail.order;
      else if (isAssignmentPlanDetails(detail) && detail.planId) {
        this.plan = findById(this.plans, detail.planId);
      }
    }
    this.date = this.toDay(this.date);
  }

  /** The model with some fields replaced, and without a task type. */
  static fromModel(
    model: AssignmentModel | AssignmentDto,
    overrides: AssignmentInput,
  ): AssignmentModel {
    const state = #state in model ? model.#state?.read() : undefined;
    return new AssignmentModel({ ...state, ...model, ...overrides, assignmentTypes: [] });
  }

  get dateUtc(): string {
    return this.date?.toJSON();
  }

  set dateUtc(text: string) {
    this.date = new Date(text);
  }

  /** The owner has marked the task as done or as not done. */
  get handled(): boolean {
    return this.#state?.read().handled ?? false;
  }

  set handled(handled: boolean) {
    this.#state?.change({ handled });
  }

  get customUserDateUtc(): string | null {
    return this.#state?.read().customUserDateUtc || null;
  }

  set customUserDateUtc(customUserDateUtc: string | null) {
    this.#state?.change({ customUserDateUtc });
  }

  get customUserDate(): Date | null {
    return fromWireDate(this.customUserDateUtc);
  }

  set customUserDate(date: Date | null) {
    this.customUserDateUtc = toWireDate(date);
  }

  get performedDateUtc(): string | null {
    return this.#state?.read().performedDateUtc || null;
  }

  set performedDateUtc(performedDateUtc: string | null) {
    this.#state?.change({ performedDateUtc });
  }

  get performedDate(): Date | null {
    return this.toDay(fromWireDate(this.performedDateUtc));
  }

  set performedDate(date: Date | null) {
    this.performedDateUtc = toWireDate(date);
  }

  get customUserReminderTimeSettings(): ReminderTimeSettings | null {
    return this.#state?.read().customUserReminderTimeSettings ?? null;
  }

  set customUserReminderTimeSettings(customUserReminderTimeSettings: ReminderTimeSettings | null) {
    this.#state?.change({ customUserReminderTimeSettings });
  }

  /** A copy that shares the state, with the references that a screen has set since the task was built. */
  clone(): AssignmentModel {
    const only = <T>(record: T | undefined) => (record ? [record] : []);
    const clone = Object.assign(new AssignmentModel({}), this, {
      veterinarians: only(this.veterinarian),
      patients: only(this.patient),
      appointments: only(this.appointment),
      medications: only(this.medication),
      assignmentTypes: only(this.assignmentType),
    });
    clone.#state = this.#state;
    return clone;
  }

  getVeterinarianReminderTimeSettings(): ReminderTimeSettings | null {
    return this.reminderTimeSettings;
  }

  getCustomUserReminderTimeSettings(): ReminderTimeSettings | null {
    return this.customUserReminderTimeSettings;
  }

  getReminderTimeSettings(): ReminderTimeSettings | null {
    return this.customUserReminderTimeSettings ?? this.reminderTimeSettings;
  }

  hasAssignmentReminderTimeSettings(): boolean {
    return !!this.getReminderTimeSettings();
  }

  getReminderTimeSettingValue(): number {
    return this.getReminderTimeSettings()?.[this.getReminderTimeUnit()] ?? 0;
  }

  getReminderTimeUnit(): ReminderTimeUnit {
    return reminderTimeUnitOf(this.getReminderTimeSettings());
  }

  /** The owner's own date if set, else the practice's. */
  getAssignmentDateUtc(): Date {
    return this.customUserDate ?? this.date;
  }

  getPerformedOrAssignmentDateUtc(): Date {
    return this.performedDate ?? this.getAssignmentDateUtc();
  }

  getCustomDateUtc(): Date | null {
    return this.customUserDate;
  }

  getDateUtc(): Date {
    return this.date;
  }

  hasCustomDateUtc(): boolean {
    return !!this.customUserDate;
  }

  isTreatment(): boolean {
    return this.typeId === AssignmentType.Treatment;
  }

  isTherapy(): boolean {
    return this.typeId === AssignmentType.Therapy;
  }

  isVaccination(): boolean {
    return this.typeId === AssignmentType.Vaccination;
  }

  isMedication(): boolean {
    return this.typeId === AssignmentType.Medication;
  }

  isPerformed(): boolean {
    return !!this.performedDateUtc;
  }

  isHandled(): boolean {
    return this.handled;
  }

  isPerformedAndHandled(): boolean {
    return this.isHandled() && this.isPerformed();
  }

  /** The owner has marked the task as not done. */
  isNotPerformedAndHandled(): boolean {
    return this.isHandled() && !this.isPerformed();
  }

  isNotPerformedAndNotHandled(): boolean {
    return !this.isHandled() && !this.isPerformed();
  }

  /** Open, but no longer due, since the animal has died. */
  isLapsed(): boolean {
    return !this.isHandled() && hasDied(this.patient);
  }

  /** Open, but no longer wanted, since the practice has replaced its plan. */
  isOutdated(): boolean {
    const plan = SharedState.of({ id: this.getPlanId() ?? '' });
    return !this.isHandled() && !!plan.read().archivedUtc;
  }

  hasAppointment(): boolean {
    return isBooked(this.appointment, this.isNotPerformedAndNotHandled());
  }

  /** Whether the practice's date lies a year or more away. */
  isFarFutureOrPast(): boolean {
    return new DateTime().diff(this.date, 'year') !== 0;
  }

  canMakeAppointment(): boolean {
    return (
      !this.isTherapy() &&
      !this.hasAppointment() &&
      this.isNotPerformedAndNotHandled() &&
      !this.isLapsed() &&
      !this.isFarFutureOrPast() &&
      (this.assignmentType?.canMakeAppointment ?? false)
    );
  }

  getReminderDate(): Date {
    const date = this.getAssignmentDateUtc();
    const value = this.getReminderTimeSettingValue();
    return value ? subtractLeadTime(date, value, this.getReminderTimeUnit()) : date;
  }

  /**
   * The reminder date for vaccinations and treatments, which need an appointment first; else the task's date.
   */
  getReminderOrAssignmentDate(): Date {
    return this.isVaccination() || this.isTreatment()
      ? this.getReminderDate()
      : this.getAssignmentDateUtc();
  }

  isPlannedForFuture(): boolean {
    return isAfterToday(this.getAssignmentDateUtc());
  }

  isUpcomingAssignmentDate(): boolean {
    return isAfterToday(this.getAssignmentDateUtc());
  }

  isUpComingDateUtc(): boolean {
    return isAfterToday(this.getAssignmentDateUtc());
  }

  isPastAssignmentDate(): boolean {
    return isBeforeToday(this.getAssignmentDateUtc());
  }

  isAssignmentDateForToday(): boolean {
    return isToday(this.getAssignmentDateUtc());
  }

  isAssignmentDateForTomorrow(): boolean {
    return isTomorrow(this.getAssignmentDateUtc());
  }

  isPastReminder(): boolean {
    return isBeforeToday(this.getReminderDate());
  }

  isReminderForToday(): boolean {
    return isToday(this.getReminderDate());
  }

  isReminderForTomorrow(): boolean {
    return isTomorrow(this.getReminderDate());
  }

  isUpComingReminder(): boolean {
    return isAfterToday(this.getReminderDate());
  }

  getAssignmentPlanDetailsModel() {
    return this.additionalDetails.find(isAssignmentPlanDetails) ?? null;
  }

  getAssignmentMedicationDetailsModel() {
    return this.additionalDetails.find(isAssignmentMedicationDetails) ?? null;
  }

  getPlanId(): string | null {
    return this.getAssignmentPlanDetailsModel()?.planId ?? null;
  }

  /** A tracking key that changes with the task's date and state. */
  trackBy(): string {
    const performed = toWireDate(this.performedDate) ?? '';
    return `${this.id}${toWireDate(this.getAssignmentDateUtc())}${this.handled}${performed}`;
  }

  /** A vaccination has a day, and where the device has another one at that moment, the practice's counts. */
  private toDay<T extends Date | null>(date: T): T | Date {
    const zone = this.veterinarian?.lastKnownTimeZoneIana;
    if (!date || !zone || !this.isVaccination()) return date;
    const there = new Date(toWallClock(+date, zone));
    const start = new Date(there.getUTCFullYear(), there.getUTCMonth(), there.getUTCDate());
    const end = addToDate(start, 'day', 1);
    // The nearest moment of the day is in it at the practice, too.
    if (date < start) return start;
    return date < end ? date : new Date(+end - 1);
  }
}

/** Whether a task or group counts as booked. One that is still open after the day of its visit has to be booked again. */
export function isBooked(
  appointment: AppointmentModel | null | undefined,
  isTaskOpen: boolean,
): boolean {
  trackChanges();
  if (!appointment || appointment.hasBeenCanceled) return false;
  return !isTaskOpen || !isBeforeToday(Date.parse(appointment.startUtc));
}
