import type { Routes } from '@angular/router';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { loadingFailedResolver } from '../error-page/loading-failed-resolver';
import { pageNotFoundResolver } from '../error-page/page-not-found-resolver';
import { appUpdateGuard } from '../guards/app-update-guard';
import { loginStateGuard } from '../guards/login-state-guard';
import { termsOfUseGuard } from '../guards/terms-of-use-guard';
import { cultureResolver } from '../resolvers/culture-resolver';
import { ShellComponent } from '../shell/shell';

const loadGeneralError = () =>
  import('../error-page/general-error').then((file) => file.GeneralErrorComponent);

export const appRoutes: Routes = [
  {
    path: '',
    component: ShellComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: AppRoutePaths.SignIn },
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
      {
        path: AppRoutePaths.LoadingFailed,
        loadComponent: loadGeneralError,
        resolve: { data: loadingFailedResolver },
      },
      {
        path: AppRoutePaths.Error,
        loadComponent: loadGeneralError,
        resolve: { data: pageNotFoundResolver },
      },
      { path: '**', loadComponent: loadGeneralError, resolve: { data: pageNotFoundResolver } },
    ],
  },
];
