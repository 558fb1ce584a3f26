/** Enumerations whose values travel inside the records of the backend. */

export const AppointmentCategoryType = {
  None: 0,
  MedicationPickUp: 1,
  Vaccination: 2,
} as const;
export type AppointmentCategoryType =
  (typeof AppointmentCategoryType)[keyof typeof AppointmentCategoryType];

export const AppointmentLinkageType = {
  Assignment: 0,
  Plan: 1,
  AssignmentGroup: 2,
} as const;
export type AppointmentLinkageType =
  (typeof AppointmentLinkageType)[keyof typeof AppointmentLinkageType];

export const AssignmentDetailType = {
  AssignmentPlanDetails: 'AssignmentPlanDetails',
  AssignmentVeterinarianDetails: 'AssignmentVeterinarianDetails',
  AssignmentAppointmentDetails: 'AssignmentAppointmentDetails',
  AssignmentPatientDetails: 'AssignmentPatientDetails',
  AssignmentMedicationDetails: 'AssignmentMedicationDetails',
  AssignmentOrderDetails: 'AssignmentOrderDetails',
} as const;
export type AssignmentDetailType = (typeof AssignmentDetailType)[keyof typeof AssignmentDetailType];

export const AssignmentSearchQueryType = {
  Medications: 0,
} as const;
export type AssignmentSearchQueryType =
  (typeof AssignmentSearchQueryType)[keyof typeof AssignmentSearchQueryType];

export const AssignmentListItemType = {
  Single: 'Single',
  Multiple: 'Multiple',
} as const;
export type AssignmentListItemType =
  (typeof AssignmentListItemType)[keyof typeof AssignmentListItemType];

export const DocumentType = {
  QuillmarkViewer: 0,
  Pdf: 1,
} as const;
export type DocumentType = (typeof DocumentType)[keyof typeof DocumentType];

export const MedicationNoteType = {
  Internal: 0,
  External: 1,
} as const;
export type MedicationNoteType = (typeof MedicationNoteType)[keyof typeof MedicationNoteType];

export const PlanDetailType = {
  PlanPatientDetails: 'PlanPatientDetails',
  PlanVeterinarianDetails: 'PlanVeterinarianDetails',
  PlanMedicationDetails: 'PlanMedicationDetails',
  PlanAppointmentDetails: 'PlanAppointmentDetails',
} as const;
export type PlanDetailType = (typeof PlanDetailType)[keyof typeof PlanDetailType];

export const PlanSearchQueryType = {
  MedicationPlans: 0,
} as const;
export type PlanSearchQueryType = (typeof PlanSearchQueryType)[keyof typeof PlanSearchQueryType];

export const SelfCheckInResponseCode = {
  Succeeded: 0,
  Undefined: 10,
  OrdanixOffline: 1000,
  TimeOut: 1010,
  UnknownError: 1100,
} as const;
export type SelfCheckInResponseCode =
  (typeof SelfCheckInResponseCode)[keyof typeof SelfCheckInResponseCode];
