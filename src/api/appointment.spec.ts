/*
 * Books, moves, cancels and reserves appointments against the demo backend, both as a known owner
 * and as a newcomer without an account. Before each test the setup logs in and picks the first
 * practice and the first animal, which the helpers `options`, `change` and `book` then use. Slots
 * come from `options`, and their ids go into the change requests. After a change the tests fetch
 * the options or appointments anew, since the effect shows in the backend and not in the objects
 * read earlier.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AccountBackendService } from './account';
import { AppointmentBackendService } from './appointment';
import type {
  AppointmentChangeRequestModel,
  AppointmentTimeSlotModel,
} from './appointment-records';
import { AssignmentBackendService } from './assignment';
import { AppointmentLinkageType } from './enumerations';
import { PatientBackendService } from './patient';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { ANY_ID, API, logIn, readLink, setFaults } from './testing/demo-world';
import { VeterinarianBackendService } from './veterinarian';

const DAY = 24 * 60 * 60 * 1000;

describe('appointment operations', () => {
  let token: SessionToken;
  let veterinarianId: string;
  let patientId: string;
  const appointments = () => TestBed.inject(AppointmentBackendService);
  // Runs from now to midnight UTC at the start of the tenth day ahead: on 5 March at 14:30 UTC it
  // ends at 15 March, 00:00. Cutting the time off makes the range end with a whole day.
  const range = () => ({
    startUtc: new Date().toISOString(),
    endUtc: `${new Date(Date.now() + 10 * DAY).toISOString().slice(0, 10)}T00:00:00.000Z`,
  });
  // Reads the slots afresh on each call, so a test can compare the offer before and after a
  // change.
  const options = (appointmentsToIgnore: string[] = []) =>
    firstValueFrom(
      appointments().getAppointmentOptions(
        { veterinarianId, patientIds: [patientId], appointmentsToIgnore, ...range() },
        API,
        token,
      ),
    );
  const change = (request: Partial<AppointmentChangeRequestModel>) =>
    firstValueFrom(appointments().change({ veterinarianId, ...request }, API, token));
  // The tasks given as `linkages` are what the appointment is booked for; by default there are
  // none.
  const book = ({ slotId }: AppointmentTimeSlotModel, linkages = [] as { id: string }[]) =>
    change({
      appointmentsToCreate: [
        {
          slotId,
          patientId,
          reason: 'Limps',
          linkages: linkages.map(({ id }) => ({
            id,
            typeIdentifier: AppointmentLinkageType.Assignment,
          })),
        },
      ],
      appointmentsToReschedule: null,
    });
  const read = async (...ids: string[]) =>
    firstValueFrom(appointments().getAppointmentsFlat(API, token, ids));

  /** At ten o'clock one employee is free, and another only seems to be. */
  async function slotsAtTen() {
    const { timeSlots, timeZoneIana, favoriteColumn } = await options();
    // Compares the time on the practice's clock, not in UTC: in Europe/London, ten o'clock is
    // 09:00 UTC in summer and 10:00 UTC in winter.
    const atTen = timeSlots.filter(
      ({ startUtc }) =>
        new Date(startUtc).toLocaleTimeString('en-GB', { timeZone: timeZoneIana }) === '10:00:00',
    );
    // The contested slot is the one of the favourite employee, whose slots are tried first.
    const contested = atTen.find(({ employeeName }) => employeeName === favoriteColumn);
    // Requires the same instant, not just the same time of day, as the range holds ten o'clock on
    // several days.
    const free = atTen.find((slot) => slot !== contested && slot.startUtc === contested?.startUtc);
    // Stops with a clear message if the demo data has no such pair, and lets the compiler treat
    // both slots as defined.
    if (!contested || !free) throw new Error('nobody works at ten');
    return { contested, free };
  }

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
    const practices = TestBed.inject(VeterinarianBackendService);
    // Assigns to the outer variable by destructuring: the first practice linked to the owner is
    // used throughout.
    [{ id: veterinarianId }] = await firstValueFrom(practices.getLinkedVeterinarians(API, token));
    const patients = TestBed.inject(PatientBackendService);
    [{ patientId }] = await firstValueFrom(patients.getPatients(API, token));
  });

  it('refuses a slot that has gone meanwhile, and books the next employee', async () => {
    const { contested, free } = await slotsAtTen();
    // The slot was offered but is taken when it is booked, which the backend answers with a
    // conflict.
    await expect(book(contested)).rejects.toMatchObject({ status: 409 });
    const { created } = await book(free);
    expect(await read(...created)).toEqual([
      expect.objectContaining({ startUtc: free.startUtc, employeeName: free.employeeName }),
    ]);
    const offered = (await options()).timeSlots.map(({ slotId }) => slotId);
    expect(offered).not.toContain(free.slotId);
    // The refused slot must vanish from the offer too, or the owner would run into the same
    // conflict again.
    expect(offered).not.toContain(contested.slotId);
  });

  it('takes the task along when its appointment is moved, and sets it free with the appointment', async () => {
    const tasks = TestBed.inject(AssignmentBackendService);
    // Picks a task without an appointment, since one that is already linked would not show that
    // this booking ties it.
    const [task] = (await firstValueFrom(tasks.getAssignments(API, token))).filter(
      ({ additionalDetails }) => !additionalDetails.some((detail) => 'appointmentId' in detail),
    );
    // Takes two different slots from the end of the list, one to book and one to move to.
    const [first, second] = (await options()).timeSlots.slice(-2);
    const [old] = (await book(first, [task])).created;
    const { rescheduled } = await change({
      appointmentsToCreate: null,
      appointmentsToReschedule: [
        { slotId: second.slotId, patientId, appointmentToDelete: old, reason: 'Limps' },
      ],
    });
    const replacement = rescheduled[old];
    // The old appointment stays readable after the move, and the two refer to each other: the old
    // one by the id of its replacement, the new one by the former start.
    expect(await read(old, replacement)).toEqual([
      expect.objectContaining({ id: old, rescheduledAppointmentId: replacement }),
      expect.objectContaining({ id: replacement, rescheduledFromUtc: first.startUtc }),
    ]);
    const references = () =>
      firstValueFrom(appointments().getAppointmentReferences(replacement, API, token));
    // The request to move named no task, so the link must have been carried over from the old
    // appointment.
    expect(Object.keys((await references()).referencedAssignments)).toEqual([task.id]);

    const cancel = { appointmentsToCancel: [{ appointmentToDelete: replacement }] };
    expect(await change(cancel)).toMatchObject({ deleted: [replacement] });
    // The cancelled appointment can still be asked for its references, but the task no longer
    // belongs to it.
    expect((await references()).referencedAssignments).toEqual({});
    // Cancelling puts the slot back on offer with the same id and details.
    expect((await options()).timeSlots).toContainEqual(second);
  });

  it('says when the practice cannot be reached', async () => {
    await setFaults({ practiceOffline: true });
    // An unreachable practice is a normal answer with a flag and no slots, so callers must not
    // take the empty list for a full calendar.
    expect(await options()).toMatchObject({ communicationWithPracticeFailed: true, timeSlots: [] });
  });

  it('keeps one of the reserved alternatives, and books it for the newcomer who registers', async () => {
    const practices = TestBed.inject(VeterinarianBackendService);
    const account = TestBed.inject(AccountBackendService);
    const clinic = await firstValueFrom(
      practices.getVeterinarianForAnonymous(API, 'city-clinic', 'greenwich'),
    );
    const request = { veterinarianId: clinic.id, ...range() };
    // Needs no token, as the newcomer has no account yet.
    const offer = () =>
      firstValueFrom(appointments().getAppointmentReservationOptions(request, API));
    const { appointmentOptions, reservationOptionsId } = await offer();
    const last = appointmentOptions.timeSlots.at(-1);
    // Gathers the slots of all employees who are free at the last time on offer; the demo world
    // has two.
    const alternatives = appointmentOptions.timeSlots.filter(
      ({ startUtc }) => startUtc === last?.startUtc,
    );
    expect(alternatives).toHaveLength(2);
    const reservation = await firstValueFrom(
      appointments().reserve(
        {
          appointmentReservationOptionsId: reservationOptionsId,
          appointmentsToReserve: alternatives.map(({ slotId }) => ({ slotId, reason: 'Limps' })),
          veterinarianId: clinic.id,
        },
        API,
      ),
    );
    const left = (await offer()).appointmentOptions.timeSlots;
    // Both alternatives were sent, but just one is held: of the two slots one is on offer again.
    expect(left.filter(({ startUtc }) => startUtc === last?.startUtc)).toHaveLength(1);

    const email = 'newcomer@example.org';
    const { termsOfUse } = reservation;
    const registration = {
      userEmail: email,
      password: 'Another-2026',
      user: NEWCOMER,
      userAddress: clinic.address,
      patients: [{ name: 'Muffin', speciesText: 'Dog' }],
      veterinarianId: clinic.id,
      eula: termsOfUse.eula?.version ?? '',
      privacyPolicy: termsOfUse.privacyPolicy?.version ?? '',
      whiteLabelId: ANY_ID,
      savedAppointmentReservationId: reservation.savedReservationsId,
    };
    expect(
      await firstValueFrom(
        account.initiateRegistrationFromAppointmentReservation(registration, API),
      ),
    ).toMatchObject({ success: true });
    // The link can be read only after the registration has been accepted, as that is what sends
    // the e-mail.
    const link = { linkId: await readLink(email), clientId: ANY_ID };
    const answer = await firstValueFrom(
      account.finishRegistrationFromAppointmentReservation(link, API),
    );
    expect(answer).toMatchObject({ linkInvalid: false, convertingReservationFailed: false });
    // Uses the token from the followed link, so the newcomer is logged in without entering the
    // password again.
    const booked = appointments().getAppointmentsFlat(API, answer.token);
    // Exactly one appointment may result, although two slots had been sent for reservation.
    expect(await firstValueFrom(booked)).toEqual([
      expect.objectContaining({ startUtc: last?.startUtc, veterinarianId: clinic.id }),
    ]);
  });
});

/**
 * May stand below its use, because the test body runs only after the whole module has been
 * evaluated.
 */
const NEWCOMER = {
  title: null,
  salutationId: null,
  firstName: 'Nia',
  lastName: 'Cole',
  phoneNumber: '+44 1632 960199',
  mobileNumber: null,
  faxNumber: null,
  website: null,
  culture: 'en-GB',
  dateOfBirth: null,
};
