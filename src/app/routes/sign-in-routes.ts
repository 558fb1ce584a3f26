import type { Routes } from '@angular/router';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { loggedOutOnlyGuard } from '../guards/login-state-guard';

/** The pages of visitors, and of owners who follow a link. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: AccountRoutePaths.Login },
  {
    path: AccountRoutePaths.Login,
    loadComponent: () =>
      import('#features/account-access/login/login-page').then((file) => file.LoginPageComponent),
    canActivate: [loggedOutOnlyGuard],
  },
];
export default routes;
