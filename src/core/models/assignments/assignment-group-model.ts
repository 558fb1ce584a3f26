import type { AppointmentModel } from '#api/appointment-records';
import type { AssignmentGroupDto, AssignmentTypeDto } from '#api/assignment-records';
import type { MedicationDto } from '#api/medication';
import type { VeterinarianDto } from '#api/veterinarian';
import { DateTime } from '#base/dates/date-time';
import { sortBy, type SortOrder } from '#base/lists';
import { hasDied } from '../patients/has-died';
import type { PatientModel } from '../patients/patient-model';
import { findById, findPatient, type ReferenceLists, referenceListsOf } from '../referenced-data';
import { type AssignmentInput, AssignmentModel, isBooked } from './assignment-model';
import type { ReminderTimeSettings } from './reminder-time-settings';

export type AssignmentGroupInput = Partial<Omit<AssignmentGroupDto, 'assignments'>> & {
  assignments?: AssignmentInput[];
} & ReferenceLists;

/** Tasks that are done together, such as the vaccinations of one visit. */
export class AssignmentGroupModel {
  id!: string;
  assignments: AssignmentModel[] = [];
  veterinarian: VeterinarianDto | null = null;
  appointment: AppointmentModel | null = null;
  patient: PatientModel | null = null;
  medication: MedicationDto | null = null;
  assignmentType?: AssignmentTypeDto;

  veterinarians: VeterinarianDto[] = [];
  appointments: AppointmentModel[] = [];
  patients: PatientModel[] = [];
  medications: MedicationDto[] = [];

  constructor(input?: AssignmentGroupInput) {
    Object.assign(this, input);
    this.assignments = this.makeAssignmentModels(input);
    // Not the one that stands for the group: a computed that builds groups would build them anew whenever a task's state
    // changes, and lose what a screen has set.
    const first = this.assignments.at(0);
    this.veterinarian = findById(input?.veterinarians, first?.veterinarian?.id) ?? null;
    // Whoever got only some of the vaccinations has booked another visit for the rest.
    const appointments = this.assignments.flatMap(({ appointment }) => appointment ?? []);
    const start = ({ hasBeenCanceled, startUtc }: AppointmentModel) =>
      hasBeenCanceled ? 0 : Date.parse(startUtc);
    this.appointment = sortBy(appointments, start).at(-1) ?? null;
    this.medication = findById(input?.medications, first?.medication?.id) ?? null;
    this.assignmentType = findById(input?.assignmentTypes, first?.assignmentType?.id);
    this.patient =
      (first?.patient && findPatient(input?.patients, first.patient.patientId)) ?? null;
  }

  makeAssignmentModels(input?: AssignmentGroupInput): AssignmentModel[] {
    const lists = referenceListsOf(input);
    return (input?.assignments ?? []).map((assignment) => new AssignmentModel(assignment, lists));
  }

  /** The task that stands for the group: the first that is open, else the first that was done. */
  getFirstAssignment(): AssignmentModel {
    return (
      this.assignments.find((assignment) => !assignment.isHandled()) ??
      this.assignments.find((assignment) => assignment.isPerformed()) ??
      this.assignments[0]
    );
  }

  isDone(): boolean {
    return this.assignments.every((assignment) => assignment.isHandled());
  }

  /** Due on the same day next year, or later. */
  isFarFuture(): boolean {
    const nextYear = new DateTime().add(1, 'year').startOf('day');
    return nextYear.isSameOrBefore(this.getFirstAssignment().getAssignmentDateUtc());
  }

  isFarFutureOrPast(): boolean {
    return this.getFirstAssignment().isFarFutureOrPast();
  }

  isReminderForToday(): boolean {
    return this.getFirstAssignment().isReminderForToday();
  }

  isReminderForTomorrow(): boolean {
    return this.getFirstAssignment().isReminderForTomorrow();
  }

  isAssignmentDateForToday(): boolean {
    return this.getFirstAssignment().isAssignmentDateForToday();
  }

  isAssignmentDateForTomorrow(): boolean {
    return this.getFirstAssignment().isAssignmentDateForTomorrow();
  }

  isPastReminder(): boolean {
    return this.getFirstAssignment().isPastReminder();
  }

  isUpComingReminder(): boolean {
    return this.getFirstAssignment().isUpComingReminder();
  }

  isUpComingDateUtc(): boolean {
    return this.getFirstAssignment().isUpComingDateUtc();
  }

  hasAppointment(): boolean {
    return isBooked(this.appointment, !this.isDone());
  }

  canMakeAppointment(): boolean {
    return (
      !this.hasAppointment() &&
      !this.isFarFutureOrPast() &&
      !this.isDone() &&
      !hasDied(this.patient)
    );
  }

  /** Sets the lead time on a copy of every task, so that lists detect the change. */
  updateCustomUserReminderTimeSettings(settings: ReminderTimeSettings | null): void {
    this.assignments = this.assignments.map((assignment) =>
      Object.assign(assignment.clone(), { customUserReminderTimeSettings: settings }),
    );
  }

  getSortedAssignments(direction: SortOrder = 'desc'): AssignmentModel[] {
    return sortBy(this.assignments, (assignment) => assignment.order, direction);
  }
}
