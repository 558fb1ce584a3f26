/*
 * Fetches appointment options, reservations and appointment lists, and books, moves and cancels
 * appointments. A change enters through a booking request or the cancel dialog and meets in
 * executeChange, which sends it, reads the affected appointments back and raises an
 * AppointmentChangedEvent before the caller gets the result. Every list of appointments passes
 * through getAppointments, which notes in two shared maps when an id was named.
 * getLatestAppointment depends on those notes to tell a cancelled appointment from one that is not
 * listed yet. Requests go through the session, which adds the token, except those for
 * reservations, which carry the API version alone.
 */
import { inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, map, type Observable, of, tap } from 'rxjs';
import { AppointmentBackendService } from '#api/appointment';
import type {
  AppointmentChangeResultModel,
  AppointmentLinkageModel,
  AppointmentModel,
  AppointmentOptionsModel,
  AppointmentPreloadOptionsModel,
  AppointmentReferencesModel,
  AppointmentReservationModel,
  AppointmentReservationRequestModel,
} from '#api/appointment-records';
import { quietly, sendVerified } from '#api/quiet-requests';
import { isSlotTakenFailure } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import { HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import { PassingTime } from '#base/dates/passing-time';
import { mapByKey } from '#base/lists';
import { LoggingService } from '#base/logging-service';
import { notNull } from '#base/presence';
import { withTimeout } from '#base/timing';
import { ApplicationStateService } from '../../contracts/application-state-service';
import {
  type AppointmentChangeResult,
  type AppointmentFilter,
  type AppointmentOptions,
  AppointmentService,
  type BookingRequest,
} from '../../contracts/appointment-service';
import { CalendarService } from '../../contracts/calendar-service';
import { CONFIRM_DIALOG } from '../../contracts/dialog-components';
import { AppointmentSlotUnavailableError } from '../../models/appointments/appointment-slot-unavailable-error';
import type { AppointmentViewModel } from '../../models/appointments/appointment-view-model';
import { AppointmentChangedEvent } from '../../models/events/appointment-changed-event';
import { formatAddress } from '../../models/format-address';
import { hasPatientId } from '../../models/patients/has-patient-id';
import type { PatientModel } from '../../models/patients/patient-model';
import { BackendSession } from '../backend-session';
import { findUsableSlotGroups, toChangeRequest } from './booking';
import { type ChangeAttempt, findStoredChange } from './stored-change';

/** How long the outcome of a change waits for the appointments to load. */
const RELOAD_TIMEOUT_MS = 10_000;

/** How long lists may lack an appointment that has just been booked or moved. */
const LISTING_DELAY_MS = 5 * MINUTE_MS;

@Injectable()
export class DefaultAppointmentService extends AppointmentService {
  private readonly session = inject(BackendSession);
  private readonly appointmentBackendService = inject(AppointmentBackendService);
  private readonly kalApplicationStateService = inject(ApplicationStateService);
  private readonly calenderService = inject(CalendarService);
  private readonly log = inject(LoggingService);
  private readonly passingTime = inject(PassingTime);
  private readonly askWhetherToCancel = inject(CONFIRM_DIALOG);
  /** From when on each appointment that the lists have named is known to be cancelled if they lack it. */
  private readonly settledFrom = new Map<string, number>();
  /** The same for each that the lists have named only as the replacement of another. */
  private readonly replacementSettledFrom = new Map<string, number>();

  getAppointmentsOptions(
    veterinarianId: string,
    start: Date | null | undefined,
    end: Date | null | undefined,
    patients: readonly Pick<PatientModel, 'patientId'>[],
    ignoredAppointmentIds: readonly string[],
  ): Observable<AppointmentOptions> {
    // The body is fixed when the method is called, while the token is read on subscription.
    // Patients without an id are left out, and a missing start or end stays undefined. An invalid
    // Date throws here, before there is an observable that could carry the error.
    const body = {
      veterinarianId,
      patientIds: patients.filter(hasPatientId).map(({ patientId }) => patientId),
      startUtc: start?.toISOString(),
      endUtc: end?.toISOString(),
      appointmentsToIgnore: [...ignoredAppointmentIds],
    };
    return this.session
      .stream((...session) =>
        this.appointmentBackendService.getAppointmentOptions(body, ...session),
      )
      .pipe(
        map((options) => ({
          ...withLists(options),
          requestId: null,
          reservationLifeTimeInMinutes: null,
        })),
      );
  }

  getAppointmentOptionsPreloadConfiguration(
    veterinarianId: string,
  ): Observable<AppointmentPreloadOptionsModel> {
    // The token is read per subscription, so subscribing again after a new login sends the new
    // one.
    return this.session.stream((...session) =>
      this.appointmentBackendService.getPreloadOptions(veterinarianId, ...session),
    );
  }

  getAppointmentReservationOptions(
    veterinarianId: string,
    start: Date | null | undefined,
    end: Date | null | undefined,
  ): Observable<AppointmentOptions> {
    const body = { veterinarianId, startUtc: start?.toISOString(), endUtc: end?.toISOString() };
    // Bypasses the session, so no token is sent. The id in the answer becomes requestId, which
    // reserveAppointment takes as reservationOptionsId; getAppointmentsOptions fills the same
    // field with null so that both return one shape.
    return this.appointmentBackendService
      .getAppointmentReservationOptions(body, this.session.apiVersion)
      .pipe(
        map(({ appointmentOptions, reservationOptionsId, reservationLifeTimeInMinutes }) => ({
          ...withLists(appointmentOptions),
          requestId: reservationOptionsId,
          reservationLifeTimeInMinutes,
        })),
      );
  }

  getAppointmentReservationOptionsPreloadConfiguration(
    veterinarianId: string,
  ): Observable<AppointmentPreloadOptionsModel> {
    return this.appointmentBackendService.getReservationPreloadOptions(
      veterinarianId,
      this.session.apiVersion,
    );
  }

  reserveAppointment(
    veterinarianId: string,
    reservationOptionsId: string,
    appointmentsToReserve: AppointmentReservationRequestModel['appointmentsToReserve'],
  ): Promise<AppointmentReservationModel> {
    const body = {
      appointmentReservationOptionsId: reservationOptionsId,
      appointmentsToReserve,
      veterinarianId,
    };
    return firstValueFrom(this.appointmentBackendService.reserve(body, this.session.apiVersion));
  }

  cancelAppointmentReservation(savedReservationsId: string): Observable<unknown> {
    return this.appointmentBackendService.cancelReservations(
      savedReservationsId,
      this.session.apiVersion,
    );
  }

  getAppointments(filter: AppointmentFilter = {}): Observable<AppointmentModel[]> {
    // An empty id list can match nothing, so it is answered without a request. An absent list is
    // different: the request is then sent without that restriction.
    if (filter.filterAppointmentIds?.length === 0) return of([]);
    return this.session
      .stream((...session) =>
        this.appointmentBackendService.getAppointmentsFlat(
          ...session,
          filter.filterAppointmentIds,
          filter.filterVeterinarianIds,
          filter.filterPatientIds,
          filter.minDate,
          filter.maxDate,
          filter.isCancelled,
        ),
      )
      .pipe(tap((appointments) => this.rememberListed(appointments)));
  }

  /**
   * Follows the chain of replacements to its end. If A was moved to B, the first round finds A,
   * sees B as its replacement and calls itself with A's record and B's id. If B is listed without
   * a replacement, B is the result. If B is missing and its absence counts as settled, the result
   * is A's record marked as cancelled, because no record of B is at hand.
   */
  async getLatestAppointment(
    known: AppointmentModel,
    latestId = known.id,
  ): Promise<AppointmentModel> {
    const [found] = await firstValueFrom(
      this.getAppointments({ filterAppointmentIds: [latestId] }),
    );
    if (found?.rescheduledAppointmentId) {
      return this.getLatestAppointment(found, found.rescheduledAppointmentId);
    }
    // Backends differ in whether they list what has been cancelled. What is new may only not be listed yet.
    const settledFrom =
      this.settledFrom.get(latestId) ?? this.replacementSettledFrom.get(latestId) ?? Infinity;
    // An id that no list or change has named gets Infinity, so its absence is an error and not a
    // cancellation. One that was listed before counts as cancelled as soon as it is missing. One
    // booked at 10:00 counts as cancelled only from 10:05; until then its absence throws. The
    // entry in settledFrom wins over the one for replacements.
    if (!found && Date.now() < settledFrom) throw new Error('appointment not found');
    const latest = found ?? toCancelled(known);
    // With another record, a screen would build its tasks anew, and lose what has been booked for them since.
    const isStillCancelled = known.hasBeenCanceled && latest.hasBeenCanceled;
    // The ids must match as well: when a replacement was followed and is itself cancelled, its own
    // record is returned and not that of its predecessor.
    return isStillCancelled && known.id === latest.id ? known : latest;
  }

  getAppointmentReferences(appointmentId: string): Observable<AppointmentReferencesModel> {
    return this.session.stream((...session) =>
      this.appointmentBackendService.getAppointmentReferences(appointmentId, ...session),
    );
  }

  getNearbyVeterinarians(
    latitude: number,
    longitude: number,
    radiusInKilometres: number,
  ): Observable<VeterinarianDto[]> {
    return this.session.stream((...session) =>
      this.appointmentBackendService.getVeterinariansInVicinity(
        latitude,
        longitude,
        radiusInKilometres,
        ...session,
      ),
    );
  }

  makeOrRescheduleAppointment(request: BookingRequest): Observable<AppointmentChangeResult> {
    // Nothing is sent until someone subscribes, and each further subscription would book again.
    return defer(() => this.book(request));
  }

  cancelAppointmentWithConfirmDialog(view: AppointmentViewModel): void {
    const { appointment, veterinarian, linkageModels } = view;
    const change = {
      veterinarianId: veterinarian.id,
      appointmentsToCancel: [{ appointmentToDelete: appointment.id }],
    };
    // The change is handed over as a callback and not started here. The appointment goes along as
    // it is now, since its record may be needed after the backend has stopped listing it.
    this.askWhetherToCancel(() =>
      this.executeChange({ change, cancelled: appointment }, linkageModels),
    );
  }

  exportICal({ patient, appointment, veterinarian, message }: AppointmentViewModel): Promise<void> {
    // The record holds no end, so the entry is given one hour: a start at 10:00 ends at 11:00.
    // Empty parts are dropped before joining, so a patient "Rex" with category "Checkup" gives the
    // file name "Rex_Checkup" and the summary "Rex - Checkup", and without a category both are
    // just "Rex".
    const start = new Date(appointment.startUtc);
    const titleParts = [patient.name, appointment.category].filter(Boolean);
    return this.calenderService.exportICal(titleParts.join('_'), {
      summary: titleParts.join(' - '),
      start,
      end: new Date(start.getTime() + HOUR_MS),
      description: message,
      location: [veterinarian.clinicName, formatAddress(veterinarian.address)]
        .filter(Boolean)
        .join(', '),
    });
  }

  /** Tries each employee's slots in turn, moving on when they have been taken meanwhile. */
  private async book(request: BookingRequest): Promise<AppointmentChangeResult> {
    // The groups are tried strictly one after another. The next is sent only after the backend has
    // refused the previous one, so at most one of them gets booked.
    for (const group of findUsableSlotGroups(request)) {
      try {
        const attempt = { change: toChangeRequest(request, group), slots: group.slots };
        // The await is needed: returning the bare promise would leave the try block before it
        // rejects, and the next group would not be tried.
        return await this.executeChange(attempt, request.appointmentLinkageModels);
      } catch (error) {
        // Any other failure ends the loop, because the change may have been stored despite it, and
        // trying another group could then book twice.
        if (!isSlotTakenFailure(error)) throw error;
      }
    }
    // Reached when every group was refused, and also when there was no usable group to begin with.
    throw new AppointmentSlotUnavailableError();
  }

  /**
   * Rejects only when the change has not been made, or may not have been: a later failure must not make the
   * caller repeat it.
   */
  private async executeChange(
    attempt: ChangeAttempt,
    linkages?: AppointmentLinkageModel[],
  ): Promise<AppointmentChangeResult> {
    // Only send can reject because of the backend. Once it has resolved, the change is made, and
    // announce copes with a failed read by itself.
    return this.announce(await this.send(attempt), linkages, attempt.cancelled);
  }

  /**
   * A failure does not mean that nothing has changed: the answer can be lost on its way, after which the browser
   * repeats the request by itself and is refused.
   */
  private send(attempt: ChangeAttempt): Promise<AppointmentChangeResultModel> {
    // The first function sends the change, the second looks in the stored appointments for its
    // effect. Finding none is reported as undefined, whereas findStoredChange says null.
    return sendVerified(
      () =>
        this.session.promise((...session) =>
          this.appointmentBackendService.change(attempt.change, ...session),
        ),
      async () => {
        const { veterinarianId } = attempt.change;
        // The lookup reads all appointments of the veterinarian, since the ids of newly created
        // ones are unknown when the answer is lost; they are recognised by patient and start.
        const filter = { filterVeterinarianIds: [veterinarianId] };
        return findStoredChange(attempt, await this.readAppointments(filter)) ?? undefined;
      },
    );
  }

  private async announce(
    result: AppointmentChangeResultModel,
    appointmentLinkageModels?: AppointmentLinkageModel[],
    cancelled?: AppointmentModel,
  ): Promise<AppointmentChangeResult> {
    // Must come before the event is built, as listeners receive the records along with the ids.
    // The map is empty if the read failed.
    const appointmentMap = await this.readChangedAppointments(result);
    // Some backends no longer list a cancelled appointment. The record from before the change then
    // stands in, marked as cancelled, so that listeners still find it under its id.
    if (cancelled && !appointmentMap.has(cancelled.id)) {
      appointmentMap.set(cancelled.id, toCancelled(cancelled));
    }
    // Ids without a record are skipped, so these arrays can be shorter than the id lists in the
    // same event.
    const find = (ids: readonly string[]) =>
      ids.map((id) => appointmentMap.get(id)).filter(notNull);
    const { created, deleted, rescheduled } = result;
    // Has to follow the read above, which may already have marked these ids as settled from now
    // on. Overwriting that allows for lists that still lack them during the next five minutes.
    // Later lists do not shorten the period, because rememberListed leaves existing entries alone.
    for (const id of [...created, ...Object.values(rescheduled)]) {
      this.settledFrom.set(id, Date.now() + LISTING_DELAY_MS);
    }
    this.kalApplicationStateService.raiseEventSpecific(
      new AppointmentChangedEvent({
        cancelledAppointmentIds: deleted,
        createdAppointmentIds: created,
        rescheduledAppointmentIds: rescheduled,
        appointmentLinkageModels,
        appointmentMap,
        rescheduled: find(Object.values(rescheduled)),
        created: find(created),
        canceled: find(deleted),
      }),
    );
    return { created, deleted, rescheduled, appointmentMap };
  }

  private async readChangedAppointments(
    result: AppointmentChangeResultModel,
  ): Promise<Map<string, AppointmentModel>> {
    const { created, deleted, rescheduled } = result;
    // Both sides of a move are read: for { A: 'B' } the old A and the new B. If the result names
    // nothing at all, getAppointments answers the empty list without a request.
    const filterAppointmentIds = [
      ...created,
      ...deleted,
      ...Object.keys(rescheduled),
      ...Object.values(rescheduled),
    ];
    try {
      const read = quietly(() => this.readAppointments({ filterAppointmentIds }));
      return mapByKey(await read, 'id');
    } catch (error) {
      this.log.error('changed appointments not read', error);
      // No screen can take them over from the event, so all load again once the backend can be reached.
      this.passingTime.comeBack();
      // An empty map instead of a rejection, since the change itself has succeeded and the caller
      // must not take it for failed.
      return new Map();
    }
  }

  /**
   * Keeps the first time noted for each id. A listed appointment is settled at once, while a
   * replacement known only by its id gets the listing delay, as it may be too new to be listed
   * itself. Repeated reads must not push that time forward, or a missing replacement would never
   * count as cancelled.
   */
  private rememberListed(appointments: readonly AppointmentModel[]): void {
    const now = Date.now();
    for (const { id, rescheduledAppointmentId: next } of appointments) {
      if (!this.settledFrom.has(id)) this.settledFrom.set(id, now);
      if (next && !this.replacementSettledFrom.has(next)) {
        this.replacementSettledFrom.set(next, now + LISTING_DELAY_MS);
      }
    }
  }

  private readAppointments(filter: AppointmentFilter): Promise<AppointmentModel[]> {
    // The time limit covers both the read after a change and the check for a lost answer, so
    // neither can keep the caller waiting indefinitely.
    return withTimeout(RELOAD_TIMEOUT_MS, firstValueFrom(this.getAppointments(filter)));
  }
}

/**
 * Makes a copy, so records already held by screens stay unchanged. Rescheduling is switched off
 * too, since a cancelled appointment cannot be moved.
 */
const toCancelled = (appointment: AppointmentModel): AppointmentModel => ({
  ...appointment,
  hasBeenCanceled: true,
  reschedulingAllowed: false,
});

/** A practice that is offline may send null for what it cannot list. */
const withLists = (options: AppointmentOptionsModel) => ({
  ...options,
  timeSlots: options.timeSlots ?? [],
  categories: options.categories ?? [],
  businessHours: options.businessHours ?? [],
});
