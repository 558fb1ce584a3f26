/*
 * Answers the requests about appointments and online booking by pairing operations with an
 * endpoint, the input they accept and a function that works on the world. Operations with an owner
 * read the options of a practice and then send changes. The anonymous ones form a chain: the
 * reservation options store an offer and hand out its id, reserve accepts only slots of that
 * offer, and cancelReservations releases a reservation by the id that reserve returned. Both ways
 * share bookablePractice and optionsOf, but the anonymous one passes no owner, so another feature
 * of the practice decides.
 */
import { z } from 'zod';
import type { AppointmentBackendService } from '#api/appointment';
import type {
  AppointmentChangeRequestModel,
  AppointmentLinkageModel,
} from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import { distance } from '#base/distance';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import { referencesOf } from '../world/appointment-links.ts';
import { RESERVATION_MINUTES } from '../world/bookings.ts';
import { effectiveFeatures } from '../world/features.ts';
import { DEMO_PRACTICES, toVeterinarian } from '../world/practices.ts';
import { COMMON_REFERENCE_DATA } from '../world/reference-data.ts';
import { findSlot } from '../world/time-slots.ts';
import { changeAppointments } from './appointment-changes.ts';
import { bookablePractice, DAYS_IN_ADVANCE, groupSlots, optionsOf } from './booking-options.ts';
import { refuse, type Operations } from './operations.ts';
import { dateTime } from './schemas.ts';

/**
 * A plain shape instead of a schema, because it is spread into one strict object and used alone in
 * another. Without startUtc the options begin now, and without endUtc they end DAYS_IN_ADVANCE
 * days after the start.
 */
const range = {
  veterinarianId: z.guid(),
  startUtc: dateTime.optional(),
  endUtc: dateTime.optional(),
};

const linkage: z.ZodType<AppointmentLinkageModel> = z.strictObject({
  id: z.guid(),
  typeIdentifier: z.enum(AppointmentLinkageType),
});

/**
 * Each of the three lists may be null or absent, but an unknown key is rejected. Rescheduling
 * names both the new slot and the appointment it replaces, and unlike creating it takes no
 * linkages.
 */
const change: z.ZodType<AppointmentChangeRequestModel> = z.strictObject({
  veterinarianId: z.guid(),
  appointmentsToCreate: z
    .array(
      z.strictObject({
        slotId: z.string(),
        patientId: z.guid(),
        linkages: z.array(linkage),
        reason: z.string(),
      }),
    )
    .nullish(),
  appointmentsToReschedule: z
    .array(
      z.strictObject({
        slotId: z.string(),
        patientId: z.guid(),
        appointmentToDelete: z.string(),
        reason: z.string(),
      }),
    )
    .nullish(),
  appointmentsToCancel: z.array(z.strictObject({ appointmentToDelete: z.string() })).nullish(),
});

export const appointments: Operations<AppointmentBackendService> = {
  getPreloadOptions: {
    endpoint: 'GET /api/appointments/options/{veterinarianId}',
    answer: () => ({ numberOfDaysLoadedInAdvance: DAYS_IN_ADVANCE }),
  },
  getAppointmentOptions: {
    endpoint: 'POST /api/appointments/options',
    body: z.strictObject({
      ...range,
      patientIds: z.array(z.guid()),
      appointmentsToIgnore: z.array(z.string()),
    }),
    answer: ({ world, owner, body }) =>
      optionsOf(world, bookablePractice(body.veterinarianId, owner), body),
  },
  change: {
    endpoint: 'POST /api/appointments/change',
    body: change,
    answer: changeAppointments,
  },
  getAppointmentsFlat: {
    endpoint: 'GET /api/appointments/flat',
    query: [
      'filterAppointmentIds',
      'filterVeterinarianIds',
      'filterPatientIds',
      'minDate',
      'maxDate',
      'isCancelled',
    ],
    answer({ world, owner, many, optional }) {
      // A filter without values lets every appointment pass, so a request without filters gets the
      // owner's whole list.
      const isWanted = (name: string, id: string) => !many(name).length || many(name).includes(id);
      const isCancelled = optional('isCancelled');
      // The dates are compared as text, which works as long as they share one ISO format. Both
      // limits are inclusive. The defaults leave a side open: '' sorts before every other text,
      // and '9' sorts after a date such as '2031-05-01', whose first digit is smaller.
      return world.appointments
        .of(owner)
        .filter(
          (one) =>
            isWanted('filterAppointmentIds', one.id) &&
            isWanted('filterVeterinarianIds', one.veterinarianId) &&
            isWanted('filterPatientIds', one.patientId) &&
            one.startUtc >= (optional('minDate') ?? '') &&
            one.startUtc <= (optional('maxDate') ?? '9') &&
            (!isCancelled || String(one.hasBeenCanceled) === isCancelled),
        );
    },
  },
  getAppointmentReferences: {
    endpoint: 'GET /api/appointments/{appointmentId}/references',
    answer: ({ world, owner, path }) => referencesOf(world, owner, path['appointmentId']),
  },
  getVeterinariansInVicinity: {
    endpoint: 'GET /api/appointments/veterinarians-in-vicinity',
    query: ['latitude', 'longitude', 'distanceInKilometers'],
    answer({ one }) {
      const centre = { latitude: Number(one('latitude')), longitude: Number(one('longitude')) };
      // The radius is in kilometres and is compared directly with the result of distance, so both
      // must keep the same unit.
      const radius = Number(one('distanceInKilometers'));
      return DEMO_PRACTICES.filter(({ features, address: { latitude, longitude } }) => {
        if (!features.includes(FeatureId.AppointmentsForUnknownUsers)) return false;
        // The loose comparison catches null and undefined but keeps 0, which is a valid latitude
        // or longitude.
        if (latitude == null || longitude == null) return false;
        return distance({ latitude, longitude }, centre) <= radius;
      }).map(toVeterinarian);
    },
  },
  getVeterinarians: {
    endpoint: 'GET /api/appointments/veterinarians',
    // The features are looked up by practice id. A practice without an entry gives undefined and
    // drops out.
    answer: ({ owner }) =>
      DEMO_PRACTICES.filter(({ id }) =>
        effectiveFeatures(owner)[id]?.includes(FeatureId.AppointmentsForLinkedUsers),
      ).map(toVeterinarian),
  },
  getReservationPreloadOptions: {
    endpoint: 'GET /api/appointments/reservation-options/{veterinarianId}',
    anonymous: true,
    answer: () => ({ numberOfDaysLoadedInAdvance: DAYS_IN_ADVANCE }),
  },
  getAppointmentReservationOptions: {
    endpoint: 'POST /api/appointments/reservation-options',
    anonymous: true,
    body: z.strictObject(range),
    answer({ world, body }) {
      const practice = bookablePractice(body.veterinarianId);
      // The body has no appointments to ignore here, since an anonymous caller has none to move.
      const appointmentOptions = optionsOf(world, practice, body);
      // The offer is made from the very slots that are returned, so the id stands for what the
      // caller has seen. While the practice is offline the offer is empty.
      return {
        appointmentOptions,
        reservationOptionsId: world.bookings.offer(appointmentOptions.timeSlots),
        reservationLifeTimeInMinutes: RESERVATION_MINUTES,
      };
    },
  },
  reserve: {
    endpoint: 'POST /api/appointments/reserve',
    anonymous: true,
    body: z.strictObject({
      appointmentReservationOptionsId: z.string(),
      appointmentsToReserve: z
        .array(z.strictObject({ reason: z.string(), slotId: z.string() }))
        .min(1),
      veterinarianId: z.guid(),
    }),
    answer({ world, body }) {
      const practice = bookablePractice(body.veterinarianId);
      const offered = world.bookings.offeredSlotIds(body.appointmentReservationOptionsId);
      // Every slot is checked before anything is reserved, so a single bad slot refuses the whole
      // request.
      const slots = body.appointmentsToReserve.map(({ slotId }) => {
        const slot = offered.has(slotId) ? findSlot(slotId) : undefined;
        // A slot that was not offered is undefined here and fails the comparison just like a slot
        // of another practice. Practices are compared by identity, so findSlot and findPractice
        // must hand out the same object.
        return slot?.practice === practice ? slot : refuse(400, `the offer has no slot ${slotId}`);
      });
      const reservation = world.bookings.reserve(groupSlots(slots));
      // The slots were valid but have been taken since the offer, hence a conflict (409) and not a
      // bad request (400).
      if (!reservation) refuse(409, 'none of the slots is free any more');
      return {
        ...COMMON_REFERENCE_DATA,
        savedReservationsId: reservation.id,
        reservationLifeTimeInMinutes: RESERVATION_MINUTES,
      };
    },
  },
  cancelReservations: {
    endpoint: 'DELETE /api/appointments/reserve',
    anonymous: true,
    query: ['savedReservationsId'],
    answer: ({ world, one }) => world.bookings.release(one('savedReservationsId')),
  },
};
