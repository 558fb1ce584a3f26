import type { IconName } from '#base/icon-name';
import type { PackageContent } from '#core/contracts/format-service';
import { MedicationDispensing } from '#core/models/type-identifiers/medication-dispensing';

const { Prescription, AdministeredOnSite, HandedToCustomer } = MedicationDispensing;

/** Keyed by `medicationTypeId`; an unknown type has no entry. */
type ByMedicationType<T> = Readonly<Partial<Record<string, T>>>;

export const MedicationTypeIcon: ByMedicationType<IconName> = {
  [Prescription]: 'recipe',
  [AdministeredOnSite]: 'vaccination',
  [HandedToCustomer]: 'pills-box',
};

export const MedicationTypeLabel: ByMedicationType<string> = {
  [Prescription]: 'kalmio.ui.medication.medication-detail.medication-type.label.prescription',
  [AdministeredOnSite]:
    'kalmio.ui.medication.medication-detail.medication-type.label.administered-on-site',
  [HandedToCustomer]:
    'kalmio.ui.medication.medication-detail.medication-type.label.handed-to-customer',
};

/** Whether the owner gives the medication, and so can set reminders for it. */
export function isReminderMedicationType(medicationTypeId: string | null | undefined): boolean {
  return medicationTypeId === HandedToCustomer || medicationTypeId === Prescription;
}

export function hasPackageContent({ amount, unit }: PackageContent): boolean {
  return (amount ?? 0) > 0 && !!unit;
}
