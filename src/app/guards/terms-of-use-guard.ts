import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { LoginService } from '#core/contracts/login-service';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Lets only owners in who have accepted the present terms, or only those who have not. */
export function termsOfUseGuard(
  expectAccepted: boolean,
  redirect: readonly string[],
): CanActivateFn {
  return async (_route, state) => {
    const router = inject(Router);
    const termsOfUseService = inject(TermsOfUseService);
    if (!(await inject(LoginService).isLoggedIn())) {
      return router.createUrlTree(['/', AppRoutePaths.SignIn]);
    }
    const isAccepted = await termsOfUseService.userAcceptedTermsOfUse();
    if (isAccepted === expectAccepted) return true;
    return router.createUrlTree(
      ['/', ...redirect],
      expectAccepted ? { queryParams: { destinationUrl: state.url } } : {},
    );
  };
}
