import { computed, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { AppointmentReservationModel } from '#api/appointment-records';
import { isSlotTakenFailure } from '#api/request-failures';
import { MINUTE_MS } from '#base/dates/durations';
import { LoggingService } from '#base/logging-service';
import { PassingTime } from '#base/dates/passing-time';
import { AppointmentService } from '#core/contracts/appointment-service';
import { AppointmentSlotUnavailableError } from '#core/models/appointments/appointment-slot-unavailable-error';
import type { GroupedTimeslot } from '#features/appointments/timeslots/group-timeslots';
import { SaveState } from '#shared/save-state/save-state';

export interface HeldReservation extends AppointmentReservationModel {
  readonly expiresAt: Date;
}

/** The time that the practice holds for a newcomer while the newcomer registers. */
export class Reservation {
  private readonly appointmentService = inject(AppointmentService);
  private readonly log = inject(LoggingService);

  private readonly now = inject(PassingTime).now;
  private readonly held = signal<HeldReservation | null>(null);

  readonly current = this.held.asReadonly();
  /** The step shows the wait itself. */
  readonly reserving = new SaveState({ overlay: false });
  readonly isSlotTaken = computed(() => {
    const error = this.reserving.error();
    return isSlotTakenFailure(error) || error instanceof AppointmentSlotUnavailableError;
  });

  /** Lists the slots of every employee who is free then; the backend picks among them. */
  reserve(veterinarianId: string, optionsId: string, entry: GroupedTimeslot): Promise<boolean> {
    const appointments = entry.slotGroups
      .flatMap(({ slots }) => slots)
      .map(({ slotId }) => ({ reason: entry.category, slotId }));
    return this.reserving.run(async () => {
      if (entry.startUtc <= new Date()) throw new AppointmentSlotUnavailableError();
      const answer = await this.appointmentService.reserveAppointment(
        veterinarianId,
        optionsId,
        appointments,
      );
      const expiry = Date.now() + answer.reservationLifeTimeInMinutes * MINUTE_MS;
      // Nothing is held for a newcomer any more when the appointment begins.
      const expiresAt = new Date(Math.min(expiry, entry.startUtc.getTime()));
      this.held.set({ ...answer, expiresAt });
    });
  }

  /** Also tells a screen when that changes. */
  hasRunOut(): boolean {
    const held = this.held();
    return !!held && held.expiresAt.getTime() <= Math.max(this.now(), Date.now());
  }

  isHeld(): boolean {
    return this.reserving.isSaving() || (!!this.held() && !this.hasRunOut());
  }

  /** Forgets the reservation at once. Never rejects: the backend lets a reservation run out anyway. */
  async cancel(): Promise<void> {
    const id = this.held()?.savedReservationsId;
    if (!id) return;
    this.held.set(null);
    await firstValueFrom(this.appointmentService.cancelAppointmentReservation(id)).catch(
      (error: unknown) => this.log.warn('reservation not cancelled', error),
    );
  }
}
