/** The sections of an animal's page, by their element's `id`. */
export const PatientSectionAnchor = {
  patient_weight: 'patient_weight',
  patient_detail: 'patient_detail',
  patient_core_data_form: 'patient_core_data_form',
  primary_and_emergency_veterinarian: 'primary_and_emergency_veterinarian',
} as const;
export type PatientSectionAnchor = keyof typeof PatientSectionAnchor;
