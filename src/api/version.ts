import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService } from './rest-backend-service';

export interface ApiVersionInfo {
  activeVersions: number[];
  /** API versions that still work but will be dropped soon. */
  deprecatedVersions: number[] | null;
}

@Service()
export class VersionBackendService extends RestBackendService {
  availabilityCheck(apiVersion?: string): Observable<void> {
    return this.command('POST /api/version/check', 'availabilityCheck', { apiVersion });
  }

  versionInfo(apiVersion?: string): Observable<ApiVersionInfo> {
    return this.request('POST /api/version/info', 'versionInfo', { apiVersion });
  }
}
