import type { Observable } from 'rxjs';
import type {
  AppointmentChangeResultModel,
  AppointmentLinkageModel,
  AppointmentModel,
  AppointmentOptionsModel,
  AppointmentPreloadOptionsModel,
  AppointmentReferencesModel,
  AppointmentReservationModel,
  AppointmentReservationRequestModel,
  AppointmentTimeSlotModel,
} from '#api/appointment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import type { AppointmentViewModel } from '../models/appointments/appointment-view-model';
import type { PatientModel } from '../models/patients/patient-model';

/** What can be booked. The two additional fields belong to a newcomer's reservation and are null for owners. */
export interface AppointmentOptions extends AppointmentOptionsModel {
  readonly requestId: string | null;
  readonly reservationLifeTimeInMinutes: number | null;
}

/** An absent list does not filter; an empty `filterAppointmentIds` matches nothing. */
export interface AppointmentFilter {
  readonly filterAppointmentIds?: readonly string[];
  readonly filterVeterinarianIds?: readonly string[];
  readonly filterPatientIds?: readonly string[];
  readonly minDate?: Date;
  readonly maxDate?: Date;
  readonly isCancelled?: boolean;
}

/** The slots of one employee, one for each animal. */
export interface SlotGroup {
  readonly slots: readonly AppointmentTimeSlotModel[];
}

export interface BookingRequest {
  /** The chosen time. Its groups are tried in their order. */
  readonly slot: { readonly slotGroups: readonly SlotGroup[] };
  readonly reason: string;
  readonly appointmentLinkageModels?: AppointmentLinkageModel[];
  readonly veterinarianId: string;
  readonly patientIds: readonly string[];
  /** The appointment that is being moved. */
  readonly rescheduleData?: { readonly appointment: AppointmentModel } | null;
}

export interface AppointmentChangeResult extends AppointmentChangeResultModel {
  /** Every appointment that the result names. */
  readonly appointmentMap: Map<string, AppointmentModel>;
}

/** The practices' calendars: what is free, what is booked, and every change of it. */
export abstract class AppointmentService {
  abstract reserveAppointment(
    veterinarianId: string,
    reservationOptionsId: string,
    appointmentsToReserve: AppointmentReservationRequestModel['appointmentsToReserve'],
  ): Promise<AppointmentReservationModel>;
  abstract getAppointmentsOptions(
    veterinarianId: string,
    start: Date | null | undefined,
    end: Date | null | undefined,
    patients: readonly Pick<PatientModel, 'patientId'>[],
    ignoredAppointmentIds: readonly string[],
  ): Observable<AppointmentOptions>;
  abstract getAppointmentReservationOptions(
    veterinarianId: string,
    start: Date | null | undefined,
    end: Date | null | undefined,
  ): Observable<AppointmentOptions>;
  abstract getAppointmentReservationOptionsPreloadConfiguration(
    veterinarianId: string,
  ): Observable<AppointmentPreloadOptionsModel>;
  abstract getAppointmentOptionsPreloadConfiguration(
    veterinarianId: string,
  ): Observable<AppointmentPreloadOptionsModel>;
  abstract getNearbyVeterinarians(
    latitude: number,
    longitude: number,
    radiusInKilometres: number,
  ): Observable<VeterinarianDto[]>;
  abstract getAppointments(filter?: AppointmentFilter): Observable<AppointmentModel[]>;
  /** The appointment as it is now, or the one that has replaced it. Fails if that cannot be told. */
  abstract getLatestAppointment(known: AppointmentModel): Promise<AppointmentModel>;
  /** A success raises an `AppointmentChangedEvent`; a failure is shown to the owner. */
  abstract cancelAppointmentWithConfirmDialog(appointment: AppointmentViewModel): void;
  abstract cancelAppointmentReservation(savedReservationsId: string): Observable<unknown>;
  abstract getAppointmentReferences(appointmentId: string): Observable<AppointmentReferencesModel>;
  abstract exportICal(appointment: AppointmentViewModel): Promise<void>;
  /**
   * Fails with `AppointmentSlotUnavailableError` when the chosen time has passed or has been taken meanwhile, and with
   * `OutcomeUnknownError` when it may have been booked. After a lost answer, `created` can name fewer appointments than
   * there are animals: the practice has stored only those.
   */
  abstract makeOrRescheduleAppointment(
    request: BookingRequest,
  ): Observable<AppointmentChangeResult>;
}
