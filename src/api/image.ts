import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';
import type { TemporaryImage } from './shared-records';

/** Uploaded pictures, out of which the owner cuts an avatar or a background. */
@Service()
export class ImageBackendService extends RestBackendService {
  /** The body is the picture in Base64 as a JSON text, that is between double quotes. */
  saveTemporaryImage(
    body: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<TemporaryImage> {
    return this.request('POST /api/user/temp', 'saveTemporaryImage', {
      body,
      apiVersion,
      authorization,
    });
  }

  deleteTemporaryImage(
    id: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('DELETE /api/user/temp', 'deleteTemporaryImage', {
      apiVersion,
      authorization,
      query: { id },
    });
  }
}
