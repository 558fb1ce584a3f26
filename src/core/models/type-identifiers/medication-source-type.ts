/** The kind of document through which a medication became known. */
export const MedicationSourceType = {
  Prescription: '3518fb22-cf8b-4472-9e96-37972f4f65c5',
  UsageInstruction: '772dacfc-790d-4f87-95c4-d25e1f08a3a8',
  Logbook: '476eb761-a3bb-4995-96dd-f1551f23ef95',
  StockRegister: '7fb8b35c-da9c-4fad-a36b-0c23f6eee416',
  CertificateOfVaccination: '06328e03-74b0-49b1-9ca4-9790b42008fc',
  UsageInstructionLabel: '6131ac47-a2a0-4b27-8a1a-af3ddcf955b0',
  CertificateOfRabies: '8879efdf-e868-4eaa-a213-b49555ccc1f7',
  LogbookLabel: '6c7a5bba-b903-4c75-8550-c8e9fbff33c3',
  Unlicensed: 'cf585764-7d34-4264-ab06-73ba79de8b7d',
} as const;
/**
 * One of the ids above. `Logbook` and `LogbookLabel`, like `UsageInstruction` and
 * `UsageInstructionLabel`, are separate types with ids of their own.
 */
export type MedicationSourceType = (typeof MedicationSourceType)[keyof typeof MedicationSourceType];

/**
 * Leads from the id of a source type to the key of its text. Being keyed by id, unlike
 * `AddressTypeResourceKey`, it can be read with the id of a record as it is: the id of `Logbook`
 * gives the key that ends in 'medication-sources.logbook'. An id that is not listed gives
 * undefined. `Record<string, string>` does not demand an entry for each type, so one for a new
 * type has to be added by hand.
 */
export const MedicationSourceTypeResourceKey: Readonly<Record<string, string>> = {
  [MedicationSourceType.Prescription]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.prescription',
  [MedicationSourceType.UsageInstruction]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.usage-instruction',
  [MedicationSourceType.Logbook]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.logbook',
  [MedicationSourceType.StockRegister]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.stock-register',
  [MedicationSourceType.CertificateOfVaccination]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.certificate-of-vaccination',
  [MedicationSourceType.UsageInstructionLabel]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.usage-instruction-label',
  [MedicationSourceType.CertificateOfRabies]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.certificate-of-rabies',
  [MedicationSourceType.LogbookLabel]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.logbook-label',
  [MedicationSourceType.Unlicensed]:
    'kalmio.ui.dashboard.dashboard-medication.medication-sources.unlicensed',
};
