import { inject } from '@angular/core';
import { type ResolveFn, Router } from '@angular/router';
import { LoginService } from '#core/contracts/login-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import type { GeneralErrorButton, GeneralErrorData } from './general-error-data';

/** The error page's data for an unknown address, with a way back that depends on the login state. */
export const pageNotFoundResolver: ResolveFn<GeneralErrorData> = async () => {
  const router = inject(Router);
  const isLoggedIn = await inject(LoginService).isLoggedIn();

  const dashboard: GeneralErrorButton = {
    label: 'kalmio.ui.page-not-found.actions.dashboard',
    type: 'primary',
    action: () => router.navigate([AppRoutePaths.Dashboard]),
  };
  const login: GeneralErrorButton = {
    label: 'kalmio.ui.page-not-found.actions.login',
    type: 'primary',
    action: () => router.navigate([AppRoutePaths.SignIn]),
  };
  const registration: GeneralErrorButton = {
    label: 'kalmio.ui.page-not-found.actions.registration',
    type: 'secondary',
    action: () => router.navigate([AppRoutePaths.SignIn, AccountRoutePaths.SignUpRegistration]),
  };
  return {
    title: '',
    message: 'kalmio.ui.page-not-found.headline',
    buttons: isLoggedIn ? [dashboard] : [login, registration],
    pageHeaderIllustration: 'error-message',
  };
};
