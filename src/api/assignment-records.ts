import type { AssignmentDetailType, AssignmentSearchQueryType } from './enumerations';

type Detail<Type extends AssignmentDetailType, Fields> = { typeIdentifier: Type } & Fields;

/** What a task refers to. A task carries each kind once at most. */
export type AssignmentDetailDto =
  | Detail<'AssignmentPlanDetails', { planId: string }>
  | Detail<'AssignmentVeterinarianDetails', { veterinarianId: string }>
  | Detail<'AssignmentAppointmentDetails', { appointmentId: string }>
  | Detail<'AssignmentPatientDetails', { patientId: string }>
  | Detail<
      'AssignmentMedicationDetails',
      { medicationId: string; medicationUnitId: string; routeOfAdministrationId: string }
    >
  | Detail<'AssignmentOrderDetails', { order: number }>;

/** How long before a task its reminder comes. The first unit that is neither null nor 0 counts. */
export interface ReminderLeadTime {
  minutes: number | null;
  hours: number | null;
  days: number | null;
  weeks: number | null;
  months: number | null;
  years: number | null;
}

export interface ReminderTimeSettingsDto extends ReminderLeadTime {
  id: string;
}

export interface AssignmentReminderDto {
  notified: boolean;
}

/** One task of the owner: a dose, a therapy step, a treatment, a vaccination or a pick-up. */
export interface AssignmentDto {
  id: string;
  typeId: string;
  name: string;
  /** The date set by the practice; `customUserDateUtc` overrides it. */
  dateUtc: string;
  customUserDateUtc: string | null;
  performedDateUtc: string | null;
  /** The owner has marked the task as done or as not done. */
  handled: boolean;
  reminderTimeSettings: ReminderTimeSettingsDto | null;
  customUserReminderTimeSettings: ReminderTimeSettingsDto | null;
  reminders: AssignmentReminderDto[];
  groupId: string | null;
  additionalDetails: AssignmentDetailDto[];
}

/** Tasks that are due together, such as the vaccinations of one appointment. */
export interface AssignmentGroupDto {
  id: string;
  assignments: AssignmentDto[];
}

export type AssignmentListItemDto =
  | (AssignmentDto & { typeIdentifier: 'Single' })
  | (AssignmentGroupDto & { typeIdentifier: 'Multiple' });

/** What the owner may do with tasks of one kind. */
export interface AssignmentTypeDto {
  id: string;
  canOverrideDate: boolean;
  canOverrideReminderSettings: boolean;
  canMakeAppointment: boolean;
}

export interface CreateAssignmentDto {
  typeId: string;
  dateUtc?: string;
  name: string;
  details: AssignmentDetailDto[];
}

export interface AssignmentSearchQueryDto {
  searchQueryType: AssignmentSearchQueryType;
  medicationIds: string[];
  assignmentTypeIds: string[];
}

interface DateChange {
  customUserDateUtc: string;
  isCustomUserDateUtcUpdated: true;
  isCustomUserReminderTimeSettingsUpdated: false;
}

interface LeadTimeChange {
  customUserReminderTimeSettings: ReminderLeadTime;
  isCustomUserDateUtcUpdated: false;
  isCustomUserReminderTimeSettingsUpdated: true;
}

/** One change of one task. */
export type AssignmentUpdateDto = { assignmentId: string } & (DateChange | LeadTimeChange);

/** A new lead time for every task of a group. */
export type AssignmentGroupUpdateDto = { assignmentGroupId: string } & LeadTimeChange;
