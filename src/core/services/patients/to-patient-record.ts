import type { PatientDto } from '#api/patient-records';
import type { PatientUpdateModel, ReferenceDataItemDto } from '#api/shared-records';

/** The part of the record that the backend has stored from this body, as it will return it. */
export function toPatientRecord(
  body: PatientUpdateModel,
  species: readonly ReferenceDataItemDto[],
  breeds: readonly ReferenceDataItemDto[],
): Partial<PatientDto> {
  const { speciesId = null, speciesText = null, breedId = null, breedText = null } = body;
  const findKey = (items: readonly ReferenceDataItemDto[], wantedId: string | null) =>
    items.find(({ id }) => id === wantedId)?.resourceKey ?? null;
  return {
    ...body,
    speciesId,
    speciesText,
    speciesResourceKey: findKey(species, speciesId),
    breedId,
    breedText,
    breedResourceKey: findKey(breeds, breedId),
    foodProducing: !!body.foodProducing,
    deceased: !!body.deceased,
  };
}
