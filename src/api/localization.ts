import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService } from './rest-backend-service';

export interface LocalizationUpdate {
  culture: string;
  resourceKey: string;
  text: string;
}

/** Texts that have changed since the application was built. */
@Service()
export class LocalizationBackendService extends RestBackendService {
  getUpdatesAfter(
    lastLocalizationUpdateUtc: Date,
    apiVersion: string,
  ): Observable<LocalizationUpdate[]> {
    return this.request('GET /api/i18n', 'getUpdatesAfter', {
      apiVersion,
      query: { lastLocalizationUpdateUtc },
    });
  }
}
