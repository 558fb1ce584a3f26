import type { PatientMergeRequest } from '#api/patient-records';
import type { PatientUpdateModel, ReferenceDataItemDto } from '#api/shared-records';
import { sortBy } from '#base/lists';
import { PatientModel } from '../../models/patients/patient-model';

/** Applies a stored change to a list of patients, as the backend has done. The given list stays as it is. */
export type SavedChange = (
  patients: readonly PatientModel[],
  speciesAndBreeds: readonly ReferenceDataItemDto[],
) => PatientModel[];

export function savedFields(id: string, fields: Partial<PatientModel>): SavedChange {
  return (patients) =>
    replace(patients, id, (patient) => Object.assign(PatientModel.copyFrom(patient), fields));
}

export function savedCoreData(id: string, update: PatientUpdateModel): SavedChange {
  return (patients, speciesAndBreeds) => {
    const keyOf = (itemId?: string | null) =>
      speciesAndBreeds.find((item) => item.id === itemId)?.resourceKey;
    return replace(
      patients,
      id,
      ({ avatarImage, backgroundImage, weight, isHidden, deceased }) =>
        new PatientModel({
          ...update,
          patientId: id,
          speciesResourceKey: keyOf(update.speciesId),
          breedResourceKey: keyOf(update.breedId),
          foodProducing: update.foodProducing ?? false,
          deceased: update.deceased ?? deceased,
          avatarImage,
          backgroundImage,
          weight,
          isHidden,
        }),
    );
  };
}

export function savedNewPatient(id: string, update: PatientUpdateModel): SavedChange {
  const added = new PatientModel();
  added.patientId = id;
  return (patients, speciesAndBreeds) => {
    // A refresh that has started since may have brought it already.
    const others = patients.filter(({ patientId }) => patientId !== id);
    return savedCoreData(id, update)([...others, added], speciesAndBreeds);
  };
}

export function savedMerge(merge: PatientMergeRequest): SavedChange {
  const { survivingPatientId: id, survivingPatientUpdate: update, perishingPatientIds } = merge;
  return (patients, speciesAndBreeds) => {
    const images = patients.flatMap((patient) => [patient.avatarImage, patient.backgroundImage]);
    const imageOf = (imageId: string | null) =>
      images.find((image) => image?.id === imageId) ?? null;
    const weights = patients
      .filter(({ patientId }) => patientId === id || perishingPatientIds.includes(patientId ?? ''))
      .flatMap(({ weight }) => weight ?? []);
    const remaining = patients.filter(
      ({ patientId }) => !perishingPatientIds.includes(patientId ?? ''),
    );
    const updated = update ? savedCoreData(id, update)(remaining, speciesAndBreeds) : remaining;
    return savedFields(id, {
      weight: sortBy(weights, ({ timeStampUtc }) => timeStampUtc).at(-1) ?? null,
      isHidden: merge.survivingPatientHidden,
      avatarImage: imageOf(merge.survivingPatientAvatarImageId),
      backgroundImage: imageOf(merge.survivingPatientBackgroundImageId),
    })(updated, speciesAndBreeds);
  };
}

function replace(
  patients: readonly PatientModel[],
  id: string,
  change: (patient: PatientModel) => PatientModel,
): PatientModel[] {
  return patients.map((patient) => (patient.patientId === id ? change(patient) : patient));
}
