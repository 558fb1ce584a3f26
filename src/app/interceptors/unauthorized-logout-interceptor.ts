import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { isSessionFailure } from '#api/request-failures';
import { LoginService } from '#core/contracts/login-service';

const FORBIDDEN = 403;

/**
 * Ends the session when the backend rejects its token. Only a response to a request with the current token
 * counts; the first one clears the token, so later ones are ignored.
 */
export const unauthorizedLogoutInterceptor: HttpInterceptorFn = (request, next) => {
  const loginService = inject(LoginService);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (!isSessionFailure(error)) return;
        const token = loginService.getToken();
        if (!token || request.headers.get('Authorization') !== token) return;
        void loginService.logoutUser(false, error.status === FORBIDDEN);
      },
    }),
  );
};
