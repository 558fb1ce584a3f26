/** The kind of a plan. */
export const PlanType = {
  MedicationPlan: 'fe483e9d-4bec-410c-9d6d-5e6e24a18751',
  TherapyPlan: 'ec061cfa-68f1-4c9d-be0c-ea97c293fe29',
  TreatmentPlan: 'd3ae98f5-754a-4e42-b0c6-67ef3347f4c2',
  VaccinationPlan: 'de9b5be3-418d-4e31-838b-d069f76e1273',
} as const;
/**
 * One of the ids above. They differ from those in `AssignmentType`, even where both speak of
 * medication.
 */
export type PlanType = (typeof PlanType)[keyof typeof PlanType];
