import { TestBed } from '@angular/core/testing';
import { firstValueFrom, map } from 'rxjs';
import { page } from 'vitest/browser';
import { AppointmentBackendService } from '#api/appointment';
import type { AppointmentChangeRequestModel, AppointmentModel } from '#api/appointment-records';
import { API } from '#api/testing/demo-world';
import { button } from '#app/testing/screen';
import { addToDate } from '#base/dates/calendar';
import { formatShortDate } from '#base/dates/format-date';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AppointmentService } from '#core/contracts/appointment-service';
import { LoginService } from '#core/contracts/login-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AssignmentChangedEvent } from '#core/models/events/application-events';
import {
  type AppointmentChange,
  AppointmentChangedEvent,
} from '#core/models/events/appointment-changed-event';

/** The pencil beside the text block with this title. */
export const editButton = (title: string) =>
  button('Edit', page.getByRole('group', { name: title }));

/** The short date so many days from now, at the device or in a practice's time zone. */
export const day = (offset: number, zone?: string) =>
  formatShortDate(addToDate(new Date(), 'day', offset), zone);

/** The text of each card within an element, on one line. */
export function cardTexts(host: string): string[] {
  return [...document.querySelectorAll(`${host} kui-card`)].map(wordsOf);
}

/** Unlike `textContent` it keeps blocks apart, and unlike `innerText` it ignores upper-case styling. */
export function wordsOf(node: Node): string {
  const text = node instanceof Text ? node.data : [...node.childNodes].map(wordsOf).join(' ');
  return text.replace(/\s+/g, ' ').trim();
}

/** Waits until the element shows exactly these cards, in this order. */
export async function expectCards(
  host: string,
  texts: readonly (string | RegExp)[],
): Promise<void> {
  const matchers = texts.map((text) =>
    typeof text === 'string' ? expect.stringContaining(text) : expect.stringMatching(text),
  );
  await expect.poll(() => cardTexts(host)).toEqual(matchers);
}

/** Fills the open lead-time dialog and presses Save. */
export async function saveLeadTime(number: string, unit: string): Promise<void> {
  await page.getByRole('spinbutton').fill(number);
  await page.getByRole('textbox', { name: 'Unit' }).click();
  await page.getByText(unit, { exact: true }).click();
  await button('Save').click();
}

/** Collects the tasks of every `AssignmentChangedEvent` from now on. */
export function announcedChanges(): AssignmentModel[] {
  const tasks: AssignmentModel[] = [];
  TestBed.inject(ApplicationStateService).subscribeToEvent(
    AssignmentChangedEvent,
    ({ eventArgs }) => tasks.push(eventArgs.assignment),
  );
  return tasks;
}

export function raiseAppointmentChange(change: Partial<AppointmentChange>): void {
  TestBed.inject(ApplicationStateService).raiseEventSpecific(
    new AppointmentChangedEvent({
      cancelledAppointmentIds: [],
      createdAppointmentIds: [],
      rescheduledAppointmentIds: {},
      appointmentMap: new Map<string, AppointmentModel>(),
      rescheduled: [],
      created: [],
      canceled: [],
      ...change,
    }),
  );
}

const changeElsewhere = (change: AppointmentChangeRequestModel) =>
  firstValueFrom(
    TestBed.inject(AppointmentBackendService).change(
      change,
      API,
      TestBed.inject(LoginService).getToken(),
    ),
  );

/** Cancels the appointment as a partner does on another device. */
export async function cancelElsewhere({ id, veterinarianId }: AppointmentModel): Promise<void> {
  await changeElsewhere({ veterinarianId, appointmentsToCancel: [{ appointmentToDelete: id }] });
}

/** Moves the appointment as a partner does on another device, and lets the lists have the new one only later. */
export async function moveElsewhere(appointment: AppointmentModel) {
  const { id, veterinarianId, patientId } = appointment;
  const options = TestBed.inject(AppointmentService).getAppointmentsOptions(
    veterinarianId,
    null,
    null,
    [{ patientId }],
    [],
  );
  const { slotId, startUtc } = (await firstValueFrom(options)).timeSlots.at(-1) ?? expect.fail();
  const { rescheduled } = await changeElsewhere({
    veterinarianId,
    appointmentsToReschedule: [{ slotId, patientId, appointmentToDelete: id, reason: '' }],
  });
  const backend = TestBed.inject(AppointmentBackendService);
  const list = backend.getAppointmentsFlat.bind(backend);
  const lag = vi
    .spyOn(backend, 'getAppointmentsFlat')
    .mockImplementation((...request) =>
      list(...request).pipe(map((all) => all.filter((one) => one.id !== rescheduled[id]))),
    );
  return { date: formatShortDate(new Date(startUtc)), catchUp: () => lag.mockRestore() };
}
