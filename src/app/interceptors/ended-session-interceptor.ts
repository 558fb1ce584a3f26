import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { filter, share, switchMap, takeUntil, throwError } from 'rxjs';
import { LoginService } from '#core/contracts/login-service';

const UNAUTHORIZED = 401;

/**
 * Fails the requests of a session when it ends, as the backend would, so that no response arrives for the next
 * owner. Only loading is cancelled; what the owner was saving still reaches the backend.
 */
export const endedSessionInterceptor: HttpInterceptorFn = (request, next) => {
  const loginService = inject(LoginService);
  const token = loginService.getToken();
  if (!token || request.headers.get('Authorization') !== token) return next(request);

  const ended$ = loginService.onUserLoginChanged().pipe(
    filter(({ isLoggedIn }) => !isLoggedIn),
    switchMap(() =>
      throwError(() => new HttpErrorResponse({ status: UNAUTHORIZED, url: request.url })),
    ),
  );
  return next(request).pipe(
    share({ resetOnRefCountZero: request.method === 'GET' }),
    takeUntil(ended$),
  );
};
