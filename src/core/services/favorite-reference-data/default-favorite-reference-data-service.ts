import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { FavoriteReferenceDataBackendService, type SpeciesDto } from '#api/reference-data';
import { CONFIG } from '#base/app-environment';
import { FavoriteReferenceDataService } from '../../contracts/favorite-reference-data-service';

@Injectable()
export class DefaultFavoriteReferenceDataService extends FavoriteReferenceDataService {
  private readonly favoriteReferenceDataBackendService = inject(
    FavoriteReferenceDataBackendService,
  );
  private readonly apiVersion = inject(CONFIG).API_VERSION;

  getFavoriteSpecies(): Promise<SpeciesDto[]> {
    return firstValueFrom(
      this.favoriteReferenceDataBackendService.getFavoriteSpecies(this.apiVersion),
    );
  }
}
