import type { AppointmentLinkageModel, AppointmentModel } from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import type { AssignmentListItem } from '../assignments/assignment-list-item';
import type { PlanModel } from '../plans/plan-model';
import { KalEvent } from './kal-event';

type Appointment = Pick<AppointmentModel, 'id'> | null | undefined;

export interface AppointmentChange {
  cancelledAppointmentIds: string[];
  createdAppointmentIds: string[];
  /** Maps the id of each replaced appointment to the id of its replacement. */
  rescheduledAppointmentIds: Record<string, string>;
  /** The tasks, groups and plans that the appointment is booked for. */
  appointmentLinkageModels?: AppointmentLinkageModel[];
  /** Every appointment that the change touched, as it is now. */
  appointmentMap: Map<string, AppointmentModel>;
  /** The replacing appointments. */
  rescheduled: AppointmentModel[];
  created: AppointmentModel[];
  canceled: AppointmentModel[];
}

/** Appointments were booked, moved or cancelled. */
export class AppointmentChangedEvent extends KalEvent<AppointmentChange> {
  static override readonly type = 'AppointmentChanged';

  /** For a change that may have been made: without records, every list loads again what it shows. */
  static unconfirmed(): AppointmentChangedEvent {
    return new AppointmentChangedEvent({
      cancelledAppointmentIds: [],
      createdAppointmentIds: [],
      rescheduledAppointmentIds: {},
      appointmentMap: new Map(),
      rescheduled: [],
      created: [],
      canceled: [],
    });
  }

  get assignmentGroupId(): string | undefined {
    return this.findLinkedId(AppointmentLinkageType.AssignmentGroup);
  }

  get assignmentId(): string | undefined {
    return this.findLinkedId(AppointmentLinkageType.Assignment);
  }

  get planId(): string | undefined {
    return this.findLinkedId(AppointmentLinkageType.Plan);
  }

  isForAssignment(item: AssignmentListItem | null | undefined): boolean {
    if (!item) return false;
    const isLinked = this.eventArgs.appointmentLinkageModels?.some(({ id }) => id === item.id);
    return !!isLinked || this.isForAppointment(item.appointment);
  }

  isForPlan(plan: PlanModel | null | undefined): boolean {
    return !!plan && (this.planId === plan.id || this.isForAppointment(plan.appointment));
  }

  /** Compares ids, because the records are missing when they could not be loaded after the change. */
  isForAppointment(appointment: Appointment): boolean {
    const { cancelledAppointmentIds, createdAppointmentIds, rescheduledAppointmentIds } =
      this.eventArgs;
    const touched = [
      ...cancelledAppointmentIds,
      ...createdAppointmentIds,
      ...Object.entries(rescheduledAppointmentIds).flat(),
    ];
    return !!appointment && touched.includes(appointment.id);
  }

  /** The one appointment that a screen should show now. */
  getRelevantAppointmentModel(): AppointmentModel | undefined {
    const { rescheduled, created, canceled } = this.eventArgs;
    return [rescheduled, created, canceled].find(({ length }) => length === 1)?.[0];
  }

  private findLinkedId(type: AppointmentLinkageType): string | undefined {
    return this.eventArgs.appointmentLinkageModels?.find(
      ({ typeIdentifier }) => typeIdentifier === type,
    )?.id;
  }
}
