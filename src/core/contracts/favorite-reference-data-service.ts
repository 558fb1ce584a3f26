import type { SpeciesDto } from '#api/reference-data';

export abstract class FavoriteReferenceDataService {
  /** The species that pickers offer first. */
  abstract getFavoriteSpecies(): Promise<SpeciesDto[]>;
}
