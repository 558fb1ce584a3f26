/** How a medication reached the animal. */
export const MedicationDispensing = {
  Prescription: '3b5d3935-2ef8-4e5e-a2c0-159c50c80fbb',
  AdministeredOnSite: '864ef741-781f-4a78-ba66-44adbf14914a',
  HandedToCustomer: '6e49f399-f650-4e72-9202-8ff1cc86b405',
} as const;
/**
 * Its `Prescription` has another id than the one in `MedicationSourceType`, so the two cannot be
 * mixed.
 */
export type MedicationDispensing = (typeof MedicationDispensing)[keyof typeof MedicationDispensing];
