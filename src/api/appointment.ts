import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  AppointmentChangeRequestModel,
  AppointmentChangeResultModel,
  AppointmentModel,
  AppointmentOptionsModel,
  AppointmentOptionsRequestModel,
  AppointmentPreloadOptionsModel,
  AppointmentReferencesModel,
  AppointmentReservationModel,
  AppointmentReservationOptionsModel,
  AppointmentReservationOptionsRequestModel,
  AppointmentReservationRequestModel,
} from './appointment-records';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';
import type { VeterinarianDto } from './veterinarian';

/** Free times, bookings and reservations at the practices. */
@Service()
export class AppointmentBackendService extends RestBackendService {
  getPreloadOptions(
    veterinarianId: string,
    ...session: Session
  ): Observable<AppointmentPreloadOptionsModel> {
    return this.request('GET /api/appointments/options/{veterinarianId}', 'getPreloadOptions', {
      session,
      path: { veterinarianId },
    });
  }

  getAppointmentOptions(
    body: AppointmentOptionsRequestModel,
    ...session: Session
  ): Observable<AppointmentOptionsModel> {
    return this.request('POST /api/appointments/options', 'getAppointmentOptions', {
      session,
      body,
    });
  }

  /** Books, moves or cancels. Fails with the status 409 when a slot has been taken meanwhile. */
  change(
    body: AppointmentChangeRequestModel,
    ...session: Session
  ): Observable<AppointmentChangeResultModel> {
    return this.request('POST /api/appointments/change', 'change', { session, body });
  }

  getAppointmentsFlat(
    apiVersion: string,
    authorization: SessionToken,
    filterAppointmentIds?: readonly string[],
    filterVeterinarianIds?: readonly string[],
    filterPatientIds?: readonly string[],
    minDate?: Date,
    maxDate?: Date,
    isCancelled?: boolean,
  ): Observable<AppointmentModel[]> {
    return this.requestByIds(filterAppointmentIds, 'id', (filterAppointmentIds) =>
      this.request('GET /api/appointments/flat', 'getAppointmentsFlat', {
        session: [apiVersion, authorization],
        query: {
          filterAppointmentIds,
          filterVeterinarianIds,
          filterPatientIds,
          minDate,
          maxDate,
          isCancelled,
        },
      }),
    );
  }

  getAppointmentReferences(
    appointmentId: string,
    ...session: Session
  ): Observable<AppointmentReferencesModel> {
    return this.request(
      'GET /api/appointments/{appointmentId}/references',
      'getAppointmentReferences',
      { session, path: { appointmentId } },
    );
  }

  getVeterinariansInVicinity(
    latitude: number,
    longitude: number,
    distanceInKilometers: number,
    ...session: Session
  ): Observable<VeterinarianDto[]> {
    return this.request(
      'GET /api/appointments/veterinarians-in-vicinity',
      'getVeterinariansInVicinity',
      { session, query: { latitude, longitude, distanceInKilometers } },
    );
  }

  getVeterinarians(...session: Session): Observable<VeterinarianDto[]> {
    return this.request('GET /api/appointments/veterinarians', 'getVeterinarians', { session });
  }

  getReservationPreloadOptions(
    veterinarianId: string,
    apiVersion: string,
  ): Observable<AppointmentPreloadOptionsModel> {
    return this.request(
      'GET /api/appointments/reservation-options/{veterinarianId}',
      'getReservationPreloadOptions',
      { apiVersion, path: { veterinarianId } },
    );
  }

  getAppointmentReservationOptions(
    body: AppointmentReservationOptionsRequestModel,
    apiVersion: string,
  ): Observable<AppointmentReservationOptionsModel> {
    return this.request(
      'POST /api/appointments/reservation-options',
      'getAppointmentReservationOptions',
      { body, apiVersion },
    );
  }

  reserve(
    body: AppointmentReservationRequestModel,
    apiVersion: string,
  ): Observable<AppointmentReservationModel> {
    return this.request('POST /api/appointments/reserve', 'reserve', { body, apiVersion });
  }

  cancelReservations(savedReservationsId: string, apiVersion: string): Observable<unknown> {
    return this.request('DELETE /api/appointments/reserve', 'cancelReservations', {
      apiVersion,
      query: { savedReservationsId },
    });
  }
}
