import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';
import type { TemporaryImage } from './shared-records';

/** Uploaded pictures, out of which the owner cuts an avatar or a background. */
@Service()
export class ImageBackendService extends RestBackendService {
  /** The body is the picture in Base64 as a JSON text, that is between double quotes. */
  saveTemporaryImage(body: string, ...session: Session): Observable<TemporaryImage> {
    return this.request('POST /api/user/temp', 'saveTemporaryImage', { session, body });
  }

  deleteTemporaryImage(id: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/user/temp', 'deleteTemporaryImage', {
      session,
      query: { id },
    });
  }
}
