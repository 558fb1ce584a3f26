import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { AppointmentModel } from '#api/appointment-records';
import { refuse } from '#api/testing/demo-world';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { DateTime } from '#base/dates/date-time';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import type { AppointmentChange } from '#core/models/events/appointment-changed-event';
import { raiseAppointmentChange } from '#features/plans/testing/plan-screens';
import { appointmentTabs } from './appointment-tabs';

describe('appointment page', () => {
  const URL = '/dashboard/appointment';
  const cards = button(/^Appointment on/);
  const nothingThere = page.getByText('There are no appointments here', { exact: false });

  it('sorts appointments into the days of the device, nearest first', () => {
    const at = (hours: number) =>
      ({
        id: `${hours}`,
        startUtc: new DateTime().startOf('day').set('hour', hours).toDate().toISOString(),
      }) as AppointmentModel;
    const tabs = appointmentTabs([-70, 23, 50, -1, 24, 0].map(at));
    expect(tabs.map((tab) => tab.appointments.map(({ id }) => id))).toEqual([
      ['0', '23'],
      ['24', '50'],
      ['-1', '-70'],
    ]);
  });

  it('lists a moved appointment once, and keeps the filter after a change', async () => {
    const app = await startApp();
    await app.openPage(URL);
    await button(/^Upcoming/).click();
    await button('Filter').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Rex' }).click();
    await button('OK').click();
    await expect.poll(() => cards.elements()).toHaveLength(1);

    await cards.click();
    await button('Cancel appointment').click();
    await button('Yes').click();
    const texts = () =>
      [...document.querySelectorAll('kal-appointment-card')].map((card) => card.textContent);
    await expect.poll(texts).toEqual([expect.stringContaining('Appointment cancelled')]);
  });

  it.each<[string, Partial<AppointmentChange>]>([
    ['has been booked', { createdAppointmentIds: ['new'] }],
    ['may have been booked', {}],
  ])('shows what %s, whatever the filter', async (_, change) => {
    const app = await startApp();
    await app.openPage(URL);
    await button(/^Upcoming/).click();
    await expect.element(button(/^Upcoming/)).toHaveAttribute('aria-pressed', 'true');
    await expect.element(cards.first()).toBeVisible();
    const all = cards.elements().length;
    await button('Filter').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Rex' }).click();
    await button('OK').click();
    await expect.poll(() => cards.elements()).toHaveLength(1);

    raiseAppointmentChange(change);
    await expect.poll(() => cards.elements()).toHaveLength(all);
    await button('Filter').click();
    await expect.element(page.getByRole('dialog').getByText('Rex')).toBeVisible();
    const chosen = page.getByRole('dialog').getByRole('button', { pressed: true });
    await expect.element(chosen).not.toBeInTheDocument();
  });

  it('does not keep a list that a change has outdated when the reload fails', async () => {
    const app = await startApp();
    await app.openPage(URL);
    await button(/^Past/).click();
    await expect.element(cards.first()).toBeVisible();
    await refuse('/api/appointments/flat');
    raiseAppointmentChange({ createdAppointmentIds: ['new'] });
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.poll(() => cards.elements()).toHaveLength(0);
  });

  it('does not call a failed list empty', async () => {
    const app = await startApp();
    await refuse('/api/appointments/flat');
    await app.openPage(URL);
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(nothingThere).not.toBeVisible();
  });

  it('lists appointments whose pets and practices are unknown', async () => {
    const app = await startApp();
    vi.spyOn(TestBed.inject(VeterinarianService), 'getVeterinariansById').mockResolvedValue([]);
    vi.spyOn(TestBed.inject(PatientService), 'getPatientsWithFilter').mockResolvedValue([]);
    await app.openPage(URL);
    await button(/^Past/).click();
    await expect.element(cards.first()).toBeVisible();
    await expect.element(nothingThere).not.toBeInTheDocument();
  });
});
