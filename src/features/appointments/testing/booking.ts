import { TestBed } from '@angular/core/testing';
import { firstValueFrom, throwError } from 'rxjs';
import { AppointmentBackendService } from '#api/appointment';
import type { AppointmentModel } from '#api/appointment-records';
import { setFaults } from '#api/testing/demo-world';
import type { VeterinarianDto } from '#api/veterinarian';
import { button, topDialog } from '#app/testing/screen';
import { AppointmentService } from '#core/contracts/appointment-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';

export const next = button('Next');
export const back = button('Back');
export const nextMonth = button('Next month');
export const freeDays = button(/available appointments/);

export async function practice(name: string): Promise<VeterinarianDto> {
  const practices = await TestBed.inject(VeterinarianService).getVeterinarians();
  const found = practices.find(({ clinicName }) => clinicName.startsWith(name));
  if (!found) throw new Error(`no practice ${name}`);
  return found;
}

/** The appointments with that reason which have not been replaced by a move. */
export async function appointments(reason: string): Promise<AppointmentModel[]> {
  const all = await firstValueFrom(TestBed.inject(AppointmentService).getAppointments());
  return all.filter((one) => one.reason === reason && !one.rescheduledAppointmentId);
}

/**
 * Picks the last time of a day in the coming month, where no day is partly over. The demo animals have no
 * appointment so late.
 */
export async function pickTime(): Promise<void> {
  await nextMonth.click();
  await freeDays.nth(10).click();
  await button(/^\d\d:\d\d/)
    .last()
    .click();
}

/** From the time step to the booking request. */
export async function confirm(): Promise<void> {
  await next.click();
  await next.click();
  await button('Book appointment', topDialog).click();
}

/** The practice books, but the answer is lost, and so is that to the look after it. */
export async function loseSightOfBooking(): Promise<void> {
  await setFaults({
    failingPath: '/api/appointments/change',
    failingStatus: 504,
    lostAnswers: 1,
  });
  vi.spyOn(TestBed.inject(AppointmentBackendService), 'getAppointmentsFlat').mockReturnValueOnce(
    throwError(() => new Error('no answer')),
  );
}
