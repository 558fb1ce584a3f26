import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import type { AppointmentModel } from '#api/appointment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { AppointmentService } from '#core/contracts/appointment-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { button } from '#features/plans/testing/plan-screens';

export { button };
export const next = page.getByRole('button', { name: 'Next', exact: true });
export const back = page.getByRole('button', { name: 'Back', exact: true });
export const nextMonth = page.getByRole('button', { name: 'Next month' });
export const freeDays = button(/, free/i);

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

export async function choose(field: string, item: string): Promise<void> {
  await page.getByRole('textbox', { name: field }).click();
  await page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: new RegExp(`^${item}`) })
    .click();
}

/** Picks the first time of a week in the coming month, where no day is partly over. */
export async function pickTime(): Promise<void> {
  await nextMonth.click();
  await freeDays.nth(10).click();
  await button(/^\d\d:\d\d/)
    .first()
    .click();
}

/** From the time step to the booking request. */
export async function confirm(): Promise<void> {
  await next.click();
  await next.click();
  await page.getByRole('dialog').last().getByRole('button', { name: 'Book appointment' }).click();
}
