import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { AppointmentModel, AppointmentTimeSlotModel } from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import { OutcomeUnknownError } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import { MINUTE_MS } from '#base/dates/durations';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '../../contracts/application-state-service';
import { AppointmentService, type BookingRequest } from '../../contracts/appointment-service';
import { CalendarService } from '../../contracts/calendar-service';
import { CONFIRM_DIALOG } from '../../contracts/dialog-components';
import { AppointmentSlotUnavailableError } from '../../models/appointments/appointment-slot-unavailable-error';
import { createAppointmentViewModel } from '../../models/appointments/appointment-view-model';
import type { AppointmentChangedEvent } from '../../models/events/appointment-changed-event';
import { PatientModel } from '../../models/patients/patient-model';
import {
  provideDemoSession,
  provideFakeBackend,
  startDemoSession,
} from '../../testing/demo-session';
import { DefaultAppointmentService } from './default-appointment-service';

const bruno = new PatientModel({ patientId: 'bruno', name: 'Bruno' });
const practice = {
  id: 'practice',
  clinicName: 'Park practice',
  address: { streetHouseNumber: 'Parkweg 1', postalCode: '48145', city: 'Münster' },
} as VeterinarianDto;
const viewOf = (fields: Partial<AppointmentModel>, patient = bruno, veterinarian = practice) =>
  createAppointmentViewModel(fields as AppointmentModel, patient, veterinarian, new Date());

describe('DefaultAppointmentService', () => {
  let events: AppointmentChangedEvent[];
  let cancelling: Promise<unknown>;
  const exportICal = vi.fn();
  const service = () => TestBed.inject(AppointmentService);

  beforeEach(() => {
    events = [];
  });

  const providers = () => [
    provideDemoSession(),
    { provide: AppointmentService, useClass: DefaultAppointmentService },
    {
      provide: ApplicationStateService,
      useValue: { raiseEventSpecific: (event: AppointmentChangedEvent) => events.push(event) },
    },
    { provide: CalendarService, useValue: { exportICal } },
    { provide: LoggingService, useValue: { error: vi.fn() } },
    {
      provide: CONFIRM_DIALOG,
      useValue: (cancel: () => Promise<unknown>) => (cancelling = cancel()),
    },
  ];

  it('books a free time, moves the appointment and cancels it', async () => {
    TestBed.configureTestingModule({ providers: providers() });
    await startDemoSession();
    const [booked] = await firstValueFrom(service().getAppointments({ isCancelled: false }));
    const { veterinarianId, patientId } = booked;
    const patient = new PatientModel({ patientId });
    // From the start of a day: its first time is free, but the one at ten is taken by somebody else meanwhile.
    const [start, end] = [1, 15].map((days) => new Date(new Date().setHours(24 * days, 0, 0, 0)));
    const options = await firstValueFrom(
      service().getAppointmentsOptions(veterinarianId, start, end, [patient], []),
    );
    expect(options.requestId).toBeNull();
    const request = (slot: AppointmentTimeSlotModel): BookingRequest => ({
      slot: { slotGroups: [{ slots: [slot] }] },
      reason: 'Limps',
      veterinarianId,
      patientIds: [patientId],
    });
    // In the demo a caller always takes a ten o'clock slot.
    const [first, second] = options.timeSlots.filter(
      ({ startUtc }) => new Date(startUtc).getUTCHours() > 12,
    );

    const booking = await firstValueFrom(service().makeOrRescheduleAppointment(request(first)));
    const [created] = booking.created;
    expect(events[0].getRelevantAppointmentModel()).toMatchObject({ id: created, reason: 'Limps' });

    const rescheduleData = viewOf({ id: created, patientId }, patient, {
      id: veterinarianId,
    } as VeterinarianDto);
    const { rescheduled } = await firstValueFrom(
      service().makeOrRescheduleAppointment({ ...request(second), rescheduleData }),
    );
    const moved = rescheduled[created];
    expect(events[1].getRelevantAppointmentModel()).toMatchObject({
      id: moved,
      startUtc: second.startUtc,
    });

    service().cancelAppointmentWithConfirmDialog({
      ...rescheduleData,
      appointment: { id: moved },
      linkageModels: [],
    } as never);
    await cancelling;
    expect(events[2].getRelevantAppointmentModel()).toMatchObject({
      id: moved,
      hasBeenCanceled: true,
    });
  });

  describe('when things go wrong', () => {
    const backend = () => TestBed.inject(HttpTestingController);
    const nextRequest = (path: string) =>
      vi.waitFor(() => backend().expectOne(({ url }) => url.endsWith(path)));
    const CHANGE = '/appointments/change';
    const FLAT = '/appointments/flat';
    const result = (fields: object) => ({ created: [], deleted: [], rescheduled: {}, ...fields });
    const linkages = [{ id: 'task', typeIdentifier: AppointmentLinkageType.Assignment }];
    /** "a2" is employee A's second quarter of an hour. */
    const slot = (slotId: string): AppointmentTimeSlotModel => ({
      slotId,
      startUtc: `2100-03-10T10:${15 * Number(slotId[1])}:00.000Z`,
      endUtc: `2100-03-10T10:${15 * Number(slotId[1]) + 15}:00.000Z`,
      category: 'Consultation',
      employeeName: slotId[0],
    });
    const booking = (patientIds: string[], ...groups: string[][]): BookingRequest => ({
      slot: { slotGroups: groups.map((ids) => ({ slots: ids.map(slot) })) },
      reason: 'Check-up',
      appointmentLinkageModels: linkages,
      veterinarianId: 'practice',
      patientIds,
    });
    const book = (request: BookingRequest) =>
      firstValueFrom(service().makeOrRescheduleAppointment(request));
    /** Fails the change; the appointments at the practice are then as given. */
    const failChange = async (status: number, appointments: object[] = []) => {
      const sent = await nextRequest(CHANGE);
      if (status) sent.flush('no', { status, statusText: 'Failed' });
      else sent.error(new ProgressEvent('error'));
      const look = await nextRequest(FLAT);
      expect(look.request.params.get('filterVeterinarianIds')).toBe('practice');
      look.flush(appointments);
    };
    beforeEach(() =>
      TestBed.configureTestingModule({ providers: [...providers(), provideFakeBackend()] }),
    );

    it('tries the next employee who has time for all animals', async () => {
      const outcome = book(booking(['bruno', 'mimi'], ['a1', 'a2'], ['b1'], ['c1', 'c2']));
      await failChange(409);
      const retry = await nextRequest(CHANGE);
      expect(retry.request.body.appointmentsToCreate).toEqual([
        { slotId: 'c1', patientId: 'bruno', linkages, reason: 'Check-up' },
        { slotId: 'c2', patientId: 'mimi', linkages, reason: 'Check-up' },
      ]);
      retry.flush(result({ created: ['x', 'y'] }));
      (await nextRequest(FLAT)).flush([{ id: 'x' }]);
      expect([...(await outcome).appointmentMap.keys()]).toEqual(['x']);
      expect(events).toHaveLength(1);
    });

    it('gives up when every slot is taken, and at once for any other reason', async () => {
      const taken = expect(book(booking(['bruno'], ['a1']))).rejects.toThrow(
        AppointmentSlotUnavailableError,
      );
      await failChange(409);
      await taken;
      const failed = expect(book(booking(['bruno'], ['a1'], ['b1']))).rejects.toMatchObject({
        status: 400,
      });
      await failChange(400);
      await failed;
      backend().verify();
      expect(events).toEqual([]);
    });

    const stored = (id: string, patientId: string, slotId: string, fields = {}) => ({
      ...slot(slotId),
      id,
      patientId,
      hasBeenCanceled: false,
      rescheduledAppointmentId: null,
      ...fields,
    });

    describe('when a partner changes an appointment', () => {
      const known = stored('old', 'bruno', 'a1');
      const replacement = stored('new', 'bruno', 'a2');
      const fields = { hasBeenCanceled: true, rescheduledAppointmentId: 'new' };
      const moved = stored('old', 'bruno', 'a1', fields);
      const look = async (appointment: object, ...answers: object[][]) => {
        const latest = service().getLatestAppointment(appointment as AppointmentModel);
        for (const answer of answers) (await nextRequest(FLAT)).flush(answer);
        return latest;
      };
      beforeEach(async () => {
        const listed = firstValueFrom(service().getAppointments());
        (await nextRequest(FLAT)).flush([known]);
        await listed;
      });

      it('finds out that it was cancelled, also soon after a move', async () => {
        expect(await look(known, [])).toMatchObject({ id: 'old', hasBeenCanceled: true });
        const latest = await look(known, [moved], [replacement]);
        expect(latest).toMatchObject({ id: 'new', hasBeenCanceled: false });
        expect(await look(latest, [])).toMatchObject({ id: 'new', hasBeenCanceled: true });
      });

      it('gives the lists five minutes to have what replaces it', async () => {
        const start = Date.now();
        vi.useFakeTimers({ toFake: ['Date'], now: start });
        onTestFinished(() => void vi.useRealTimers());
        for (const minutes of [0, 4]) {
          vi.setSystemTime(start + minutes * MINUTE_MS);
          await expect(look(known, [moved], [])).rejects.toThrow('not found');
        }
        vi.setSystemTime(start + 5 * MINUTE_MS);
        expect(await look(known, [moved], [])).toMatchObject({ id: 'old', hasBeenCanceled: true });
      });
    });

    it('sends no time that has passed', async () => {
      const onlyPast = booking(['bruno'], ['a1']);
      vi.useFakeTimers({ toFake: ['Date'], now: new Date(slot('a1').startUtc) });
      onTestFinished(() => void vi.useRealTimers());
      await expect(book(onlyPast)).rejects.toThrow(AppointmentSlotUnavailableError);
      backend().verify();
    });

    describe('when the answer to a change is lost', () => {
      it.each([0, 409, 504])('takes what is stored for the success: %d', async (status) => {
        const outcome = book(booking(['bruno', 'mimi'], ['a1', 'a2'], ['b1', 'b2']));
        const appointments = [stored('x', 'bruno', 'a1'), stored('y', 'mimi', 'a2')];
        await failChange(status, appointments);
        (await nextRequest(FLAT)).flush(appointments);
        expect(await outcome).toMatchObject({ created: ['x', 'y'] });
        expect(events[0].eventArgs).toMatchObject({
          created: appointments,
          appointmentLinkageModels: linkages,
        });
        backend().verify();
      });

      it.each([
        ['just before', stored('x', 'bruno', 'a0')],
        ['just after', stored('x', 'bruno', 'a2')],
        ['of another animal', stored('x', 'mimi', 'a1')],
        ['that is cancelled', stored('x', 'bruno', 'a1', { hasBeenCanceled: true })],
      ])('does not take an appointment %s for it', async (_, other) => {
        const outcome = expect(book(booking(['bruno'], ['a1']))).rejects.toMatchObject({
          status: 500,
        });
        await failChange(500, [other]);
        await outcome;
        expect(events).toEqual([]);
      });

      it('reports the animals whose appointments are stored, and books the others with nobody else', async () => {
        const outcome = book(booking(['bruno', 'mimi'], ['a1', 'a2'], ['b1', 'b2']));
        await failChange(504, [stored('x', 'bruno', 'a1')]);
        (await nextRequest(FLAT)).flush([]);
        expect(await outcome).toMatchObject({ created: ['x'] });
        backend().verify();
      });

      it.each([0, 504])(
        'does not call a booking failed that the practice may store later: %d',
        async (status) => {
          const first = expect(book(booking(['bruno'], ['a1'], ['b1']))).rejects.toThrow(
            OutcomeUnknownError,
          );
          await failChange(status);
          await first;
          // The next booking goes out at once.
          void book(booking(['bruno'], ['a3']));
          await nextRequest(CHANGE);
        },
      );

      it('knows that a device without a network has booked nothing', async () => {
        const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
        const outcome = expect(book(booking(['bruno'], ['a1']))).rejects.toMatchObject({
          status: 0,
        });
        (await nextRequest(CHANGE)).error(new ProgressEvent('error'));
        await outcome;
        backend().verify();
        onLine.mockRestore();
      });

      // The slot can have been taken by this very booking, when the browser has repeated it.
      it.each([409, 504])('tries nobody else when it cannot look: %d', async (status) => {
        const outcome = expect(book(booking(['bruno'], ['a1'], ['b1']))).rejects.toThrow(
          OutcomeUnknownError,
        );
        (await nextRequest(CHANGE)).flush('no', { status, statusText: 'Failed' });
        (await nextRequest(FLAT)).flush('no', { status: 504, statusText: 'Failed' });
        await outcome;
        backend().verify();
      });

      it.each([
        ['to the wanted time', 'a1', { rescheduled: { old: 'new' } }],
        ['to another time', 'a2', { status: 400 }],
      ])('after a move %s', async (_, slotId, expected) => {
        const rescheduleData = viewOf({ id: 'old', patientId: 'bruno' });
        const outcome = book({ ...booking(['bruno'], ['a1']), rescheduleData }).catch(
          (error: unknown) => error,
        );
        await failChange(400, [
          stored('old', 'bruno', 'b2', { hasBeenCanceled: true, rescheduledAppointmentId: 'new' }),
          stored('new', 'bruno', slotId),
        ]);
        if ('rescheduled' in expected) (await nextRequest(FLAT)).flush([]);
        expect(await outcome).toMatchObject(expected);
      });

      it.each([
        ['still', [stored('x', 'bruno', 'a1', { hasBeenCanceled: true })]],
        ['no longer', []],
      ])('reports a cancellation of what the practice %s lists', async (_, appointments) => {
        service().cancelAppointmentWithConfirmDialog(viewOf({ id: 'x', category: 'Dental' }));
        await failChange(504, appointments);
        (await nextRequest(FLAT)).flush([]);
        await cancelling;
        const canceled = [{ id: 'x', category: 'Dental', hasBeenCanceled: true }];
        expect(events[0].eventArgs).toMatchObject({ cancelledAppointmentIds: ['x'], canceled });
      });
    });

    it('reports a booking that succeeded, also when it cannot be read afterwards', async () => {
      const outcome = book(booking(['bruno'], ['a1'], ['b1']));
      (await nextRequest(CHANGE)).flush(result({ created: ['x'] }));
      (await nextRequest(FLAT)).flush('taken', { status: 409, statusText: 'Conflict' });
      expect(await outcome).toMatchObject({ created: ['x'] });
      expect(events[0].isForAppointment({ id: 'x' })).toBe(true);
      backend().verify();
    });

    it('reports a booking that succeeded, also when reading it takes for ever', async () => {
      vi.useFakeTimers();
      const outcome = book(booking(['bruno'], ['a1']));
      (await nextRequest(CHANGE)).flush(result({ created: ['x'] }));
      await nextRequest(FLAT);
      await vi.advanceTimersByTimeAsync(10_000);
      vi.useRealTimers();
      expect(await outcome).toMatchObject({ created: ['x'] });
    });

    it('moves an appointment for its own animal with the first slot, whatever else is named', async () => {
      const rescheduleData = viewOf({ id: 'old', patientId: 'bruno' }, new PatientModel());
      void book({ ...booking(['bruno', 'mimi'], ['a1']), rescheduleData });
      expect((await nextRequest(CHANGE)).request.body).toMatchObject({
        appointmentsToCreate: null,
        appointmentsToReschedule: [
          { slotId: 'a1', patientId: 'bruno', appointmentToDelete: 'old' },
        ],
      });
    });

    it('offers nothing at a practice that is offline, whether its lists are empty or null', async () => {
      const offline = { communicationWithPracticeFailed: true, timeSlots: null, categories: null };
      const offer = { communicationWithPracticeFailed: true, timeSlots: [], categories: [] };
      const forOwner = service().getAppointmentsOptions('practice', null, null, [], []);
      const ownersOffer = firstValueFrom(forOwner);
      (await nextRequest('/appointments/options')).flush(offline);
      expect(await ownersOffer).toMatchObject(offer);
      const forNewcomer = service().getAppointmentReservationOptions('practice', null, null);
      const newcomersOffer = firstValueFrom(forNewcomer);
      const sent = await nextRequest('/appointments/reservation-options');
      sent.flush({ appointmentOptions: offline, reservationOptionsId: 'offer' });
      expect(await newcomersOffer).toMatchObject({ ...offer, requestId: 'offer' });
    });

    it('asks for no appointments without a request', async () => {
      expect(await firstValueFrom(service().getAppointments({ filterAppointmentIds: [] }))).toEqual(
        [],
      );
      backend().verify();
      const all = firstValueFrom(service().getAppointments({ filterPatientIds: [] }));
      const sent = await nextRequest(FLAT);
      expect(sent.request.params.toString()).toBe('');
      sent.flush([]);
      await all;
    });
  });

  it('asks for the options without a start or an end', async () => {
    TestBed.configureTestingModule({ providers: providers() });
    await startDemoSession();
    const [{ veterinarianId, patientId }] = await firstValueFrom(service().getAppointments());
    const patients = [new PatientModel({ patientId })];
    const options = service().getAppointmentsOptions(veterinarianId, null, null, patients, []);
    expect((await firstValueFrom(options)).timeSlots).not.toEqual([]);
  });

  it.each([null, undefined])('leaves what is %s out of the calendar entry', async (missing) => {
    TestBed.configureTestingModule({ providers: providers() });
    const address = { ...practice.address, streetHouseNumber: missing as never };
    const rural = { ...practice, address };
    await service().exportICal(viewOf({ category: 'Consultation' }, new PatientModel(), rural));
    expect(exportICal).toHaveBeenLastCalledWith(
      'Consultation',
      expect.objectContaining({
        summary: 'Consultation',
        location: 'Park practice, 48145 Münster',
      }),
    );
  });

  it('hands an hour to the calendar', async () => {
    TestBed.configureTestingModule({ providers: providers() });
    const startUtc = '2025-03-10T10:00:00.000Z';
    await service().exportICal(viewOf({ startUtc, category: 'Consultation', reason: 'Limps' }));
    expect(exportICal).toHaveBeenCalledWith('Bruno_Consultation', {
      summary: 'Bruno - Consultation',
      start: new Date(startUtc),
      end: new Date('2025-03-10T11:00:00.000Z'),
      description: 'Limps',
      location: 'Park practice, Parkweg 1, 48145 Münster',
    });
  });
});
