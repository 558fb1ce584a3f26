import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, Router } from '@angular/router';
import { LoginService } from '#core/contracts/login-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/**
 * Admits only owners, or only visitors, and redirects the others to `redirect`. A redirect to the login keeps
 * the requested URL as `destinationUrl`. The `carriedParameters` that have a value are appended as path
 * segments.
 */
export function loginStateGuard(
  expectLoggedIn: boolean,
  redirect: readonly string[],
  carriedParameters: readonly string[] = [],
): CanActivateFn {
  return async (route, state) => {
    const router = inject(Router);
    const isLoggedIn = await inject(LoginService).isLoggedIn();
    if (isLoggedIn === expectLoggedIn) return true;

    const carried = carriedParameters
      .map((name) => valueOf(route, name))
      .filter((value) => value !== null);
    return router.createUrlTree(
      ['/', ...redirect, ...carried],
      expectLoggedIn
        ? { queryParams: { destinationUrl: state.url } }
        : { queryParamsHandling: 'preserve' },
    );
  };
}

export const loggedOutOnlyGuard = loginStateGuard(false, [AppRoutePaths.Dashboard]);

const valueOf = ({ paramMap, queryParamMap }: ActivatedRouteSnapshot, name: string) =>
  paramMap.get(name) ?? queryParamMap.get(name);
