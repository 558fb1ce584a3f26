import { inject, Service } from '@angular/core';
import { defer, firstValueFrom, type Observable, tap } from 'rxjs';
import type { Session } from '#api/rest-backend-service';
import { CONFIG } from '#base/app-environment';
import { LoginService } from '../contracts/login-service';
import { beginRequest } from '../models/shared-state';

export type SessionRequest<T> = (...session: Session) => Observable<T>;

/**
 * Passes the API version and the session token to requests; the token is read each time one is sent. Every answer updates
 * the tasks and plans that it names on all screens.
 */
@Service()
export class BackendSession {
  private readonly loginService = inject(LoginService);
  readonly apiVersion = inject(CONFIG).API_VERSION;

  stream<T>(request: SessionRequest<T>): Observable<T> {
    return defer(() =>
      request(this.apiVersion, this.loginService.getToken()).pipe(tap<T>(beginRequest())),
    );
  }

  promise<T>(request: SessionRequest<T>): Promise<T> {
    return firstValueFrom(this.stream(request));
  }
}
