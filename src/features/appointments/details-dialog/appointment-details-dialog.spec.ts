import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { concatMap, firstValueFrom, from, of } from 'rxjs';
import { page } from 'vitest/browser';
import { AppointmentBackendService } from '#api/appointment';
import type { AppointmentModel } from '#api/appointment-records';
import { provideAnotherSystem } from '#api/testing/demo-backend';
import { setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { button, dialog, text, topDialog } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { PassingTime } from '#base/dates/passing-time';
import { AppointmentService } from '#core/contracts/appointment-service';
import { DialogService } from '#core/contracts/dialog-service';
import { cancelElsewhere } from '#features/plans/testing/plan-screens';
import { appointments, confirm, loseSightOfBooking, next, pickTime } from '../testing/booking';
import AppointmentDetailsDialogComponent from './appointment-details-dialog';

describe('appointment details dialog', () => {
  const RECORDS_REFUSED = { failingPath: '/api/appointments/flat', failingStatus: 400 };
  const cancelButton = button('Cancel appointment').first();
  const cancelled = topDialog.getByText('This appointment has been cancelled.');
  const moved = page.getByText('has been rescheduled', { exact: false });

  async function open(reason: string, providers: Provider[] = []) {
    const app = await startApp(undefined, providers);
    const [appointment] = await appointments(reason);
    app.openDialog(AppointmentDetailsDialogComponent, { appointment });
    await expect.element(cancelButton).toBeVisible();
    return appointment;
  }

  async function cancel(): Promise<void> {
    await cancelButton.click();
    await button('Yes').click();
  }

  async function goToSummary(): Promise<void> {
    await button('Reschedule').click();
    await expect
      .element(page.getByRole('textbox', { name: 'Reason for the visit' }))
      .toHaveValue('Consultation');
    await next.click();
    await pickTime();
    await next.click();
    await next.click();
  }

  async function move(faults = {}): Promise<void> {
    await goToSummary();
    await setFaults(faults);
    await button(/^Book appointment$/).click();
    await expect.element(page.getByText('Your appointment is booked')).toBeVisible();
    await button('Close').last().click();
  }

  /** Called whenever all open screens load again. */
  function followReloads() {
    const loadsAgain = vi.fn();
    TestBed.inject(PassingTime).passed$.subscribe(loadsAgain);
    return loadsAgain;
  }

  it('follows a move, with its task and vet, and leaves the record of its opener alone', async () => {
    const appointment = await open('Remove the stitches');
    const before = { ...appointment };
    await move();
    await expect.element(moved).toBeVisible();
    expect(appointment).toEqual(before);
    const { employeeName } = appointment;
    expect(await appointments('Remove the stitches')).toMatchObject([{ employeeName }]);
    await expect.element(button('Book appointment')).not.toBeInTheDocument();
    await expect.element(page.getByRole('heading', { name: 'Tasks' })).toBeVisible();
  });

  it('reads the replacement when a move is announced without records, as the other screens do', async () => {
    await open('Change of dressing');
    const loadsAgain = followReloads();
    await move(RECORDS_REFUSED);
    await expect.element(cancelButton).not.toBeInTheDocument();
    await vi.waitFor(() => expect(loadsAgain).toHaveBeenCalledOnce(), 15_000);
    await setFaults({});
    comeBackAfter(0);
    await expect.element(moved).toBeVisible();
  });

  it.each([0, 504])('follows a move and a cancellation without an answer: %d', async (status) => {
    const lost = {
      failingPath: '/api/appointments/change',
      failingStatus: status,
      lostAnswers: 1,
    };
    await open('Change of dressing');
    await move(lost);
    await expect.element(moved).toBeVisible();
    await setFaults(lost);
    await cancel();
    await expect.element(cancelled).toBeVisible();
  });

  it('shows the new time of a move that nobody could confirm, as the other screens do', async () => {
    await open('Change of dressing');
    const loadsAgain = followReloads();
    await goToSummary();
    await loseSightOfBooking();
    await button(/^Book appointment$/).click();
    await expect.element(text('don’t know yet whether')).toBeVisible();
    await button('Close').last().click();
    await expect.element(moved).toBeVisible();
    expect(loadsAgain).toHaveBeenCalledOnce();
  });

  it.each([
    ['lists it', []],
    ['no longer lists it', [provideAnotherSystem()]],
  ])('shows that a partner has cancelled the appointment when the backend %s', async (_, ways) => {
    const appointment = await open('Change of dressing', ways);
    await cancelElsewhere(appointment);
    comeBackAfter(0);
    await expect.element(cancelled).toBeVisible();
    await expect.element(cancelButton).toBeDisabled();
  });

  it('does not take an appointment for cancelled that the lists may not have yet', async () => {
    await open('Change of dressing');
    await move();
    await expect.element(moved).toBeVisible();
    const list = vi.spyOn(TestBed.inject(AppointmentBackendService), 'getAppointmentsFlat');
    list.mockReturnValue(of([]));
    comeBackAfter(0);
    await expect.poll(() => list).toHaveBeenCalled();
    await expect.element(cancelButton).toBeEnabled();
    comeBackAfter(1);
    await expect.element(cancelled).toBeVisible();
    list.mockRestore();
    comeBackAfter(0);
    await expect.element(cancelButton).toBeEnabled();
  });

  it('asks and cancels once for a double press', async () => {
    await open('Change of dressing');
    const change = vi.spyOn(TestBed.inject(AppointmentBackendService), 'change');
    await cancelButton.dblClick();
    await button('Yes').click();
    await expect.element(cancelled).toBeVisible();
    await expect.element(page.getByRole('dialog', { name: /./ }).nth(1)).not.toBeInTheDocument();
    expect(change).toHaveBeenCalledOnce();
  });

  it('leaves the page only when the cancellation has ended', async () => {
    await open('Change of dressing');
    const backend = TestBed.inject(AppointmentBackendService);
    const change = backend.change.bind(backend);
    const letThrough = Promise.withResolvers();
    vi.spyOn(backend, 'change').mockImplementation((...request) =>
      from(letThrough.promise).pipe(concatMap(() => change(...request))),
    );
    const leave = vi.spyOn(TestBed.inject(DialogService), 'leavePage');
    await cancel();
    const left = TestBed.inject(Router).navigateByUrl('/dashboard/help');
    await vi.waitFor(() => expect(leave).toHaveBeenCalled());
    expect(dialog('Cancel appointment').elements()).toHaveLength(1);
    letThrough.resolve(null);
    await left;
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    expect(await appointments('Change of dressing')).toMatchObject([{ hasBeenCanceled: true }]);
  });

  it('asks until a cancellation without an answer has succeeded', async () => {
    await open('Change of dressing');
    await setFaults({ failingPath: '/api/appointments/*', failingStatus: 504 });
    await cancel();
    await expect.element(text('We didn’t get an answer')).toBeVisible();
    await setFaults({});
    await button('Yes').click();
    await expect.element(cancelled).toBeVisible();
  });

  it('follows a cancellation, after which the vaccination can be booked again', async () => {
    await open('');
    await expect.element(page.getByText('No message')).toBeVisible();
    await cancel();
    await expect.element(cancelled).toBeVisible();
    await expect.element(button('Reschedule')).toBeDisabled();

    await button('Book appointment').click();
    await expect
      .element(page.getByRole('textbox', { name: 'Reason for the visit' }))
      .toHaveValue('Vaccination');
    const note = page.getByRole('textbox', { name: /^Anything else/ });
    const reason = (note.element() as HTMLTextAreaElement).value;
    expect(reason).toMatch(/^Vaccination: .+, planned for \d/);
    await next.click();
    await pickTime();
    await confirm();
    await expect.element(page.getByText('Your appointment is booked')).toBeVisible();
    const [{ id }] = await appointments(reason);
    const references = TestBed.inject(AppointmentService).getAppointmentReferences(id);
    expect(Object.keys((await firstValueFrom(references)).referencedAssignmentGroups)).toHaveLength(
      1,
    );

    await button('Close').last().click();
    const loadsAgain = followReloads();
    const list = vi.spyOn(TestBed.inject(AppointmentBackendService), 'getAppointmentsFlat');
    comeBackAfter(0);
    await expect.poll(() => loadsAgain).toHaveBeenCalled();
    await Promise.all(list.mock.results.map(({ value }) => firstValueFrom(value)));
    await expect.element(button(/^Appointment on/)).toBeVisible();
  });

  it('opens a linked task', async () => {
    await open('Remove the stitches');
    await button(/^Treatment on/).click();
    await expect.element(page.getByRole('dialog', { name: 'Treatment' })).toBeVisible();
  });

  it.each<[string, Partial<AppointmentModel>, string[]]>([
    ['may not be changed', { reschedulingAllowed: false }, ['Add to calendar']],
    ['has taken place', { startUtc: '2024-03-05T14:30:00Z' }, []],
    ['was cancelled', { hasBeenCanceled: true }, []],
    ['is to come', {}, ['Reschedule', 'Cancel appointment', 'Add to calendar']],
  ])('offers for an appointment that %s only what makes sense', async (_, fields, offered) => {
    const app = await startApp();
    const [record] = await appointments('Change of dressing');
    const appointment = { ...record, ...fields };
    const service = TestBed.inject(AppointmentService);
    vi.spyOn(service, 'getLatestAppointment').mockResolvedValue(appointment);
    app.openDialog(AppointmentDetailsDialogComponent, { appointment });
    await expect.element(cancelButton).toBeVisible();
    const actions = ['Reschedule', 'Cancel appointment', 'Add to calendar'];
    const isOffered = (name: string) =>
      !(button(name).first().element() as HTMLButtonElement).disabled;
    expect(actions.filter(isOffered)).toEqual(offered);
  });

  it('shows the reason as it was written', async () => {
    const app = await startApp();
    const [record] = await appointments('Claws');
    app.openDialog(AppointmentDetailsDialogComponent, {
      appointment: { ...record, reason: 'Fever <b>39' },
    });
    await expect.element(page.getByText('Fever <b>39')).toBeVisible();
  });
});
