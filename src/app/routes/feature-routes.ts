import {
  EnvironmentInjector,
  importProvidersFrom,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
import type { Routes } from '@angular/router';
import { DialogService } from '#core/contracts/dialog-service';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { ServicesModule } from '#core/services/services-module';
import { appUpdateGuard } from '../guards/app-update-guard';
import { loginStateGuard } from '../guards/login-state-guard';
import { termsOfUseGuard } from '../guards/terms-of-use-guard';
import { NativeKeyboardService } from '../native-bridge/native-keyboard-service';
import { cultureResolver } from '../resolvers/culture-resolver';

/** All pages but the first, and the services that they share. */
const routes: Routes = [
  {
    path: '',
    providers: [
      importProvidersFrom(ServicesModule.forRoot()),
      { provide: KeyboardService, useClass: NativeKeyboardService },
      // Dialogs stand outside these routes, yet use the same services.
      provideEnvironmentInitializer(() =>
        inject(DialogService).provideServicesOf(inject(EnvironmentInjector)),
      ),
    ],
    children: [
      {
        path: AppRoutePaths.EmailLink,
        loadComponent: () =>
          import('#features/account-access/email-link/email-link-route').then(
            (file) => file.EmailLinkRouteComponent,
          ),
      },
      { path: AppRoutePaths.SignIn, loadChildren: () => import('./sign-in-routes') },
      {
        path: AppRoutePaths.Dashboard,
        loadComponent: () =>
          import('../dashboard/dashboard').then((file) => file.DashboardComponent),
        loadChildren: () => import('./dashboard-routes'),
        canActivate: [
          loginStateGuard(true, [AppRoutePaths.SignIn]),
          appUpdateGuard(),
          termsOfUseGuard(true, [AppRoutePaths.SignIn, AccountRoutePaths.TermsOfUse]),
        ],
        resolve: { culture: cultureResolver },
      },
    ],
  },
];
export default routes;
