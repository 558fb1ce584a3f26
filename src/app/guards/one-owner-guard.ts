import { Location } from '@angular/common';
import { DOCUMENT, inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { LoginService } from '#core/contracts/login-service';

/**
 * Loads the application afresh at the first navigation of a session that follows another one: services,
 * filters and other state in memory may still hold the previous owner's data.
 */
export const oneOwnerGuard: CanActivateFn = async (_route, { url }) => {
  const loginService = inject(LoginService);
  const browserLocation = inject(DOCUMENT).location;
  const location = inject(Location);
  if (!loginService.hasSessionEnded() || !(await loginService.isLoggedIn())) return true;
  location.go(url);
  browserLocation.reload();
  // Until the new page replaces this one, nothing may open here.
  return new Promise<never>(() => undefined);
};
