import { inject } from '@angular/core';
import { combineLatest } from 'rxjs';
import type { BreedDto, GenderDto, SpeciesDto } from '#api/reference-data';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { CommonService } from '#core/contracts/common-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** The lists that an animal's core data refer to by id. */
export interface PatientReferenceLists {
  readonly species: readonly SpeciesDto[];
  readonly breeds: readonly BreedDto[];
  readonly breedTypes: readonly ReferenceDataItemDto[];
  readonly genders: readonly GenderDto[];
  readonly coats: readonly ReferenceDataItemDto[];
}

/** Loads all five lists as one value. Needs an injection context. */
export function loadPatientReferenceLists(): LoadedData<PatientReferenceLists> {
  const commonService = inject(CommonService);
  return new LoadedData(() =>
    combineLatest({
      species: commonService.onSpecies(),
      breeds: commonService.onBreeds(),
      breedTypes: commonService.onBreedTypes(),
      genders: commonService.onGenders(),
      coats: commonService.onCoats(),
    }),
  );
}

export function getResourceKey(
  id: string | null | undefined,
  list: readonly ReferenceDataItemDto[],
): string | null {
  return list.find((entry) => entry.id === id)?.resourceKey ?? null;
}
