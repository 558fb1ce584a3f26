import type { AssignmentDto, AssignmentGroupDto } from './assignment-records';
import type { AppointmentCategoryType, AppointmentLinkageType } from './enumerations';
import type { PlanDto } from './plan';
import type { CommonReferenceDataDto } from './reference-data';
import type { BusinessHourDto } from './veterinarian';

export interface AppointmentPreloadOptionsModel {
  numberOfDaysLoadedInAdvance: number;
}

export interface AppointmentOptionsRequestModel {
  veterinarianId: string;
  /** Each patient needs one slot. */
  patientIds: string[];
  startUtc?: string;
  endUtc?: string;
  /** The appointment that is being moved: its own time counts as free. */
  appointmentsToIgnore: string[];
}

export interface AppointmentTimeSlotModel {
  slotId: string;
  startUtc: string;
  endUtc: string;
  /** The `displayName` of a category. */
  category: string;
  employeeName: string;
}

export interface AppointmentCategoryModel {
  displayName: string;
  remark: string | null;
  type: AppointmentCategoryType;
}

export interface AppointmentOptionsModel {
  timeSlots: AppointmentTimeSlotModel[];
  categories: AppointmentCategoryModel[];
  businessHours: BusinessHourDto[];
  timeZoneIana: string;
  communicationWithPracticeFailed: boolean;
  /** The name of the employee whose slots are tried first. */
  favoriteColumn: string | null;
}

/** What an appointment is booked for. */
export interface AppointmentLinkageModel {
  id: string;
  typeIdentifier: AppointmentLinkageType;
}

export interface AppointmentCreateModel {
  slotId: string;
  patientId: string;
  linkages: AppointmentLinkageModel[];
  reason: string;
}

export interface AppointmentRescheduleModel {
  slotId: string;
  patientId: string;
  appointmentToDelete: string;
  reason: string;
}

export interface AppointmentCancelModel {
  appointmentToDelete: string;
}

/** One kind of change at a time: the other lists are null or absent. */
export interface AppointmentChangeRequestModel {
  veterinarianId: string;
  appointmentsToCreate?: AppointmentCreateModel[] | null;
  appointmentsToReschedule?: AppointmentRescheduleModel[] | null;
  appointmentsToCancel?: AppointmentCancelModel[] | null;
}

export interface AppointmentChangeResultModel {
  created: string[];
  deleted: string[];
  /** Maps the id of each moved appointment to the id of its replacement. */
  rescheduled: Record<string, string>;
}

export interface AppointmentModel {
  id: string;
  patientId: string;
  veterinarianId: string;
  startUtc: string;
  category: string;
  categoryRemark: string | null;
  reason: string | null;
  employeeName: string;
  hasBeenCanceled: boolean;
  /** Whether the owner may move or cancel it. */
  reschedulingAllowed: boolean;
  rescheduledFromUtc: string | null;
  /** The appointment that replaces this one. */
  rescheduledAppointmentId: string | null;
}

/** What the appointment has been booked for, by identifier. */
export interface AppointmentReferencesModel {
  referencedAssignments: Record<string, AssignmentDto>;
  referencedAssignmentGroups: Record<string, AssignmentGroupDto>;
  referencedPlans: Record<string, PlanDto>;
}

export interface AppointmentReservationOptionsRequestModel {
  veterinarianId: string;
  startUtc?: string;
  endUtc?: string;
}

export interface AppointmentReservationOptionsModel {
  appointmentOptions: AppointmentOptionsModel;
  reservationOptionsId: string;
  reservationLifeTimeInMinutes: number;
}

export interface AppointmentReservationRequestModel {
  appointmentReservationOptionsId: string;
  /** The slots of every free employee at the chosen time. */
  appointmentsToReserve: { reason: string; slotId: string }[];
  veterinarianId: string;
}

/** A reservation, with the reference data for the registration that follows it. */
export interface AppointmentReservationModel extends CommonReferenceDataDto {
  savedReservationsId: string;
  reservationLifeTimeInMinutes: number;
}
