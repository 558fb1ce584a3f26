import type { AppointmentModel } from './appointment-records';
import type { AssignmentDto, AssignmentGroupDto } from './assignment-records';
import type { InvoiceVersionsDto, StatementDto } from './finances';
import type { HealthRecordDto } from './health-record';
import type { MedicationDto, MedicationSourceDto } from './medication';
import type { PatientDto, PatientWeight } from './patient-records';
import type { PlanDto } from './plan';
import type { AttachedMessageDto, ReferenceDataItemDto } from './shared-records';
import type { EffectiveFeaturesDto } from './user';
import type { VeterinarianDto } from './veterinarian';

/** The message with which a practice calls a client in. `Time` is a time of day such as "10:30". */
export interface PagerMessageData {
  Room?: string;
  Employee?: string;
  Time?: string;
  Text?: string;
}

/** Which vaccination plans have changed, and how. */
export interface PlanChangeEntry {
  type: string;
  planIds: string[];
}

/** Which tasks a practice has recorded as done. */
export interface AssignmentChangeEntry {
  assignmentId: string;
}

/** The shape depends on the type of the timeline item. */
export type ActivityStreamCustomData =
  PagerMessageData | { entries: PlanChangeEntry[] } | { entries: AssignmentChangeEntry[] };

/** The record that an item is about: the key in the map of the same kind. */
type ItemReference =
  | 'patientId'
  | 'veterinarianId'
  | 'appointmentId'
  | 'assignmentId'
  | 'assignmentGroupId'
  | 'planId'
  | 'medicationId'
  | 'medicationSourceId'
  | 'invoiceId'
  | 'statementId'
  | 'healthRecordPackageId'
  | 'weightId'
  | 'attachedMessageId';

export interface ActivityStreamItemModel extends Partial<Record<ItemReference, string | null>> {
  id: string;
  /** The position in the stream; the cursor for requesting the next page. */
  chronologicalId: number;
  createdUtc: string;
  activityStreamItemTypeId: string;
  customDataJson?: ActivityStreamCustomData | null;
}

export interface ActivityStreamOverviewModel {
  startUtc: string;
  endUtc: string;
  numberOfTotalItems: number;
}

export interface HealthRecordPackageDto {
  healthRecordModels: HealthRecordDto[];
  attachedMessage: AttachedMessageDto | null;
}

/** Every record that the items of a page refer to, by identifier. */
export interface ActivityStreamReferences {
  referencedPatients: Record<string, PatientDto>;
  referencedVeterinarians: Record<string, VeterinarianDto>;
  referencedAppointments: Record<string, AppointmentModel>;
  referencedInvoices: Record<string, InvoiceVersionsDto>;
  referencedStatements: Record<string, StatementDto>;
  referencedHealthRecordPackages: Record<string, HealthRecordPackageDto>;
  referencedMedications: Record<string, MedicationDto>;
  referencedMedicationSources: Record<string, MedicationSourceDto>;
  /** Maps a medication's id to the ids of all its plans. */
  referencedMedicationPlans: Record<string, string[]>;
  referencedPlans: Record<string, PlanDto>;
  referencedAssignments: Record<string, AssignmentDto>;
  referencedAssignmentGroups: Record<string, AssignmentGroupDto>;
  referencedRouteOfAdministrations: Record<string, ReferenceDataItemDto>;
  referencedMedicationUnits: Record<string, ReferenceDataItemDto>;
  referencedWeights: Record<string, PatientWeight>;
  referencedAttachedMessages: Record<string, AttachedMessageDto>;
}

export interface ActivityStreamDataModel extends ActivityStreamReferences {
  activityStreamItems: ActivityStreamItemModel[];
  /** The size of a page. One with fewer items is the last. */
  itemsOnPage: number;
  overview: ActivityStreamOverviewModel;
  effectiveFeatures: EffectiveFeaturesDto;
}
