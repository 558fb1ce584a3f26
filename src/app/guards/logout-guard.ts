import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { LoginService } from '#core/contracts/login-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Logs the owner out when the route is activated. */
export const logoutGuard: CanActivateFn = async () => {
  const router = inject(Router);
  await inject(LoginService).logoutUser(true, false);
  return router.createUrlTree(['/', AppRoutePaths.SignIn, AccountRoutePaths.Login]);
};
