import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';

/** Makes the backend respond with the given status. For developers: no screen calls it. */
@Service()
export class DebugBackendService extends RestBackendService {
  debug(statusCode: string, authorization: SessionToken): Observable<void> {
    return this.command('GET /api/debug/{statusCode}', 'debug', {
      session: [undefined, authorization],
      path: { statusCode },
    });
  }

  debug_1(statusCode: string, authorization: SessionToken): Observable<void> {
    return this.command('PUT /api/debug/{statusCode}', 'debug_1', {
      session: [undefined, authorization],
      path: { statusCode },
    });
  }

  debug_2(statusCode: string, authorization: SessionToken): Observable<void> {
    return this.command('POST /api/debug/{statusCode}', 'debug_2', {
      session: [undefined, authorization],
      path: { statusCode },
    });
  }

  debug_3(statusCode: string, authorization: SessionToken): Observable<void> {
    return this.command('DELETE /api/debug/{statusCode}', 'debug_3', {
      session: [undefined, authorization],
      path: { statusCode },
    });
  }
}
