import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import type { AppointmentModel } from '#api/appointment-records';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter, goOffline } from '#app/testing/passing-time';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AppointmentService } from '#core/contracts/appointment-service';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { raiseAppointmentChange } from '#features/plans/testing/plan-screens';
import { appointments, confirm, next, pickTime } from '../testing/booking';
import { AppointmentWidgetComponent } from './appointment-widget';

describe('appointment widget', () => {
  const cards = button(/^Appointment on/);

  /** Shows the widget on the day of Bello's change of dressing. Gives the reported counts. */
  async function show(pet: string | null, before?: () => unknown): Promise<number[]> {
    const app = await startApp();
    const [{ startUtc }] = await appointments('Change of dressing');
    const patient = pet ? await app.patient(pet) : null;
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(startUtc), shouldAdvanceTime: true });
    await before?.();
    const counts: number[] = [];
    const widget = app.show(AppointmentWidgetComponent, { patient }).instance;
    widget.appointmentListChanged.subscribe(({ length }) => counts.push(length));
    return counts;
  }
  afterEach(() => vi.useRealTimers());

  it('removes the card of an appointment that is moved to another day', async () => {
    const counts = await show('Bello');
    await cards.click();
    expect(counts).toEqual([1]);
    await button('Reschedule').click();
    await next.click();
    await pickTime();
    await confirm();
    await expect.poll(() => counts.at(-1)).toBe(0);
    expect(document.querySelector('kal-appointment-card')).toBeNull();
  });

  it('loads again after a change without records, and reports no empty list between', async () => {
    const counts = await show('Bello');
    await expect.poll(() => counts).toEqual([1]);
    const [{ id }] = await appointments('Change of dressing');
    await setFaults({ delay: 100 });
    raiseAppointmentChange({ createdAppointmentIds: [id] });
    await expect.poll(() => counts).toEqual([1, 1]);
  });

  it.each([
    ['another animal', 'Rex', undefined],
    [
      'an unknown practice',
      null,
      () =>
        vi.spyOn(TestBed.inject(VeterinarianService), 'getVeterinariansById').mockResolvedValue([]),
    ],
  ])('neither shows nor counts the appointment of %s', async (_, pet, before) => {
    const counts = await show(pet, before);
    await expect.poll(() => counts).toEqual([0]);
  });

  it.each([null, undefined])('shows one without an animal: %s', async (patientId) => {
    const counts = await show(null, async () => {
      const [appointment] = await appointments('Change of dressing');
      const withoutAnimal = { ...appointment, patientId } as unknown as AppointmentModel;
      const service = TestBed.inject(AppointmentService);
      vi.spyOn(service, 'getAppointments').mockReturnValue(of([withoutAnimal]));
    });
    await expect.element(cards).toBeVisible();
    expect(counts).toEqual([1]);
  });

  it('shows the appointment of a duplicate that was merged into the animal', async () => {
    const counts = await show('Bello Whitfield');
    await expect.poll(() => counts).toEqual([0]);
    const patientService = TestBed.inject(PatientService);
    const patients = await patientService.getPatientsWithFilter();
    const idOf = (name: string) => patients.find((one) => one.name === name)?.patientId ?? '';
    await patientService.merge({
      survivingPatientId: idOf('Bello Whitfield'),
      perishingPatientIds: [idOf('Bello')],
      survivingPatientUpdate: null,
      survivingPatientHidden: false,
      survivingPatientAvatarImageId: null,
      survivingPatientBackgroundImageId: null,
    });
    await expect.element(cards).toBeVisible();
  });

  it('says so when the list cannot be loaded after a change, and reports no empty list', async () => {
    const counts = await show('Bello');
    await expect.poll(() => counts).toEqual([1]);
    const [{ id }] = await appointments('Change of dressing');
    await refuse('/api/appointments/flat');
    raiseAppointmentChange({ rescheduledAppointmentIds: { [id]: 'later today' } });
    await expect.element(page.getByRole('alert')).toBeVisible();
    expect(counts).toEqual([1]);
  });

  it('knows the appointments of a new day also without a connection', async () => {
    const counts = await show('Bello', () => vi.setSystemTime(Date.now() - 24 * 60 * 60_000));
    await expect.poll(() => counts).toEqual([0]);
    goOffline();
    comeBackAfter(1);
    await expect.element(cards).toBeVisible();
    comeBackAfter(1);
    await expect.element(cards).not.toBeInTheDocument();
    expect(counts).toEqual([0, 1, 0]);
  });

  it('reports no list when the load fails', async () => {
    const counts = await show(null, () => refuse('/api/appointments/flat'));
    await expect.element(page.getByRole('alert')).toBeVisible();
    expect(counts).toEqual([]);
    await setFaults({});
    await button('Try again').click();
    await expect.element(cards).toBeVisible();
  });
});
