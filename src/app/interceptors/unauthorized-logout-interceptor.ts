import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { LoginService } from '#core/contracts/login-service';

const UNAUTHORIZED = 401;
const FORBIDDEN = 403;

/**
 * Ends the session when the backend no longer accepts it. Only the answer to a request that carried
 * the present token can say so; the first such answer clears the token, so the others find it gone.
 */
export const unauthorizedLogoutInterceptor: HttpInterceptorFn = (request, next) => {
  const loginService = inject(LoginService);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        if (!(error instanceof HttpErrorResponse)) return;
        if (error.status !== UNAUTHORIZED && error.status !== FORBIDDEN) return;
        const token = loginService.getToken();
        if (!token || request.headers.get('Authorization') !== token) return;
        void loginService.logoutUser(false, error.status === FORBIDDEN);
      },
    }),
  );
};
