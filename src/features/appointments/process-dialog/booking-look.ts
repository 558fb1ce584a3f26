import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { AppointmentModel } from '#api/appointment-records';
import { quietly } from '#api/quiet-requests';
import { AppointmentService } from '#core/contracts/appointment-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import type { BookingPurpose } from './booking-purpose';

/** Looks for what another device has done meanwhile. Where nobody can tell, the answer is no: a booking goes on then. */
export class BookingLook {
  private readonly appointmentService = inject(AppointmentService);
  private readonly assignmentPlanService = inject(AssignmentPlanService);

  /** Whether the task or plan already has an appointment that is still to come. */
  hasAppointment({ assignmentGroup, assignment, plan }: BookingPurpose): Promise<boolean> {
    // The tasks of a group share their appointment.
    const task = assignmentGroup?.getFirstAssignment() ?? assignment;
    return this.ask(async () => {
      const [stored] = task
        ? await this.assignmentPlanService.getAssignments([task])
        : await this.assignmentPlanService.getPlansByIds(plan ? [plan.id] : []);
      const appointment = stored?.appointment;
      return (
        !!appointment && !appointment.hasBeenCanceled && new Date(appointment.startUtc) > new Date()
      );
    });
  }

  /** Whether the appointment was moved or cancelled. */
  isGone({ id }: AppointmentModel): Promise<boolean> {
    return this.ask(async () => {
      const [stored] = await firstValueFrom(
        this.appointmentService.getAppointments({ filterAppointmentIds: [id] }),
      );
      return !stored || stored.hasBeenCanceled || !!stored.rescheduledAppointmentId;
    });
  }

  private ask(look: () => Promise<boolean>): Promise<boolean> {
    return quietly(look).catch(() => false);
  }
}
