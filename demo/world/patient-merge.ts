/*
 * Finds patients that may be merged and folds several into one. A merge first completes the
 * surviving patient, then drops the others from the owner's list, and last points the patient ids
 * in the owner's records at the survivor. It works on the stored objects themselves. The perishing
 * patients must not include the surviving one, which would otherwise be dropped as well.
 */
import type { PatientMergeRequest } from '#api/patient-records';
import type { Owner } from './owner.ts';
import { updatePatient, type Patient } from './patients.ts';
import type { World } from './world.ts';

/**
 * The patients that could be duplicates of this one: same species, and same kind (animal or livestock group).
 */
export function mergeTargetsOf(world: World, owner: Owner, { id, record }: Patient): Patient[] {
  return world.patients
    .of(owner)
    .filter(
      (other) =>
        other.id !== id &&
        other.record.speciesId === record.speciesId &&
        other.record.speciesText === record.speciesText &&
        !other.record.livestockSpecificData === !record.livestockSpecificData,
    );
}

/** The surviving patient takes over everything that is recorded about the others. */
export function mergePatients(
  world: World,
  owner: Owner,
  surviving: Patient,
  perishing: readonly Patient[],
  choice: PatientMergeRequest,
): void {
  const merged = [surviving, ...perishing];
  // Searches the surviving patient first, then the others in order. A null id, or one that none of
  // them has, gives null and so clears the image.
  const imageNamed = (id: string | null, kind: 'avatarImage' | 'backgroundImage') =>
    merged.map(({ record }) => record[kind]).find((image) => image && image.id === id) ?? null;
  const avatarImage = imageNamed(choice.survivingPatientAvatarImageId, 'avatarImage');
  const backgroundImage = imageNamed(choice.survivingPatientBackgroundImageId, 'backgroundImage');

  if (choice.survivingPatientUpdate) updatePatient(surviving, choice.survivingPatientUpdate);
  const isHidden = choice.survivingPatientHidden;
  Object.assign(surviving.record, { isHidden, avatarImage, backgroundImage });
  for (const patient of perishing) takeOver(surviving, patient);

  const list = world.patients.of(owner);
  // The filter runs before splice empties the array. The same array is refilled, so whoever holds
  // it sees the shorter list.
  list.splice(0, Infinity, ...list.filter((patient) => !perishing.includes(patient)));
  const ids = perishing.map(({ id }) => id);
  for (const record of recordsOf(world, owner)) moveTo(surviving.id, ids, record);
}

interface PatientReferences {
  patientId?: string | null;
  patientIds?: string[] | null;
  additionalDetails?: object[];
}

/** All of the owner's records that refer to a patient. */
const recordsOf = (world: World, owner: Owner): PatientReferences[] => [
  ...world.appointments.of(owner),
  ...world.medications.of(owner),
  ...world.assignments.of(owner),
  ...world.plans.of(owner),
  ...world.healthRecordPackages.of(owner),
  ...world.invoices.of(owner).flatMap(({ all }) => all),
  ...world.timeline.of(owner).map(({ item }) => item),
];

function moveTo(patientId: string, from: readonly string[], record: PatientReferences): void {
  if (record.patientId && from.includes(record.patientId)) record.patientId = patientId;
  // With survivor a and perishing b, the list [c, b, a] becomes [a, c]: the survivor comes first
  // and is named once. Lists without a perishing id stay as they are.
  if (record.patientIds?.some((id) => from.includes(id))) {
    const others = record.patientIds.filter((id) => !from.includes(id) && id !== patientId);
    record.patientIds = [patientId, ...others];
  }
  // Details can name patients themselves, so they get the same replacement.
  record.additionalDetails?.forEach((detail) => moveTo(patientId, from, detail));
}

function takeOver(surviving: Patient, { weights, medicalData, details }: Patient): void {
  surviving.weights.push(...weights);
  const own = surviving.medicalData;
  // The survivor's own blood group wins. A gap is filled by the first perishing patient that has
  // one, as this runs once for each in order.
  surviving.medicalData = {
    ...own,
    bloodGroup: own.bloodGroup ?? medicalData.bloodGroup,
    intolerancesOrAllergies: [
      ...own.intolerancesOrAllergies,
      ...medicalData.intolerancesOrAllergies,
    ],
    preExistingConditions: [...own.preExistingConditions, ...medicalData.preExistingConditions],
    medicationInformation: [...own.medicationInformation, ...medicalData.medicationInformation],
    surgeries: [...own.surgeries, ...medicalData.surgeries],
    bloodTransfusions: [...own.bloodTransfusions, ...medicalData.bloodTransfusions],
  };
  // Numbers the joined travels anew: two own and three taken over get sortOrder 1 to 5.
  surviving.details = {
    ...surviving.details,
    nonDomesticTravels: [
      ...surviving.details.nonDomesticTravels,
      ...details.nonDomesticTravels,
    ].map((travel, index) => ({ ...travel, sortOrder: index + 1 })),
    notes: [...surviving.details.notes, ...details.notes],
  };
}
