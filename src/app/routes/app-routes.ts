/*
 * Puts the pages into the shell and sorts addresses in the order of the list, since the router
 * takes the first route that fits. The feature routes have an empty path, so any address left over
 * is tried there first, which loads their code. Only when none of them fits does the wildcard show
 * the page-not-found, so it has to stay last.
 */
import type { Routes } from '@angular/router';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { loadingFailedResolver } from '../error-page/loading-failed-resolver';
import { pageNotFoundResolver } from '../error-page/page-not-found-resolver';
import { loggedOutOnlyGuard } from '../guards/login-state-guard';
import { ShellComponent } from '../shell/shell';

/**
 * Two redirects and the login route itself use this path, so they have to change together.
 */
const loginPath = `${AppRoutePaths.SignIn}/${AccountRoutePaths.Login}`;

/**
 * Three routes share this page; what it says comes from the resolver under data.
 */
const loadGeneralError = () => import('../error-page/general-error');

/** The login page and the error pages stand alone; every other page comes with the features. */
export const appRoutes: Routes = [
  {
    path: '',
    component: ShellComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: loginPath },
      { path: AppRoutePaths.SignIn, pathMatch: 'full', redirectTo: loginPath },
      {
        path: loginPath,
        title: 'kalmio.ui.account.login.headline',
        // The router unwraps the default export of the loaded module.
        loadComponent: () => import('#features/account-access/login/login-page'),
        canActivate: [loggedOutOnlyGuard],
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
      { path: '', loadChildren: () => import('./feature-routes') },
      { path: '**', loadComponent: loadGeneralError, resolve: { data: pageNotFoundResolver } },
    ],
  },
];
