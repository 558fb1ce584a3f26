import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { isSessionFailure, isUnauthorized } from '#api/request-failures';
import { LoginService } from '#core/contracts/login-service';

const FORBIDDEN = 403;
const ACCOUNT_DELETION = '/api/account/finish-delete-account';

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
        // The account has gone with its session. The page that deletes it says so, and a logout would leave that page.
        if (isUnauthorized(error) && request.url.endsWith(ACCOUNT_DELETION)) return;
        const token = loginService.getToken();
        if (!token || request.headers.get('Authorization') !== token) return;
        void loginService.logoutUser(false, error.status === FORBIDDEN);
      },
    }),
  );
};
