/*
 * Keeps a stack of back actions in the inherited backActions and runs the newest one on each step
 * back. Once the stack is empty it leads to the dashboard or the login page, depending on the
 * login state.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { GuidHelper } from '#base/guid-helper';
import { BackNavigationService } from '../../contracts/back-navigation-service';
import { LoginService } from '../../contracts/login-service';
import { AccountRoutePaths } from '../../route-paths/account-route-paths';
import { AppRoutePaths } from '../../route-paths/app-route-paths';
import { DashboardRoutePaths } from '../../route-paths/dashboard-route-paths';

const DASHBOARD_ROOT = `/${AppRoutePaths.Dashboard}/${DashboardRoutePaths.UserDashboard}`;
const LOGIN_ROOT = `/${AppRoutePaths.SignIn}/${AccountRoutePaths.Login}`;

@Injectable()
export class DefaultBackNavigationService extends BackNavigationService {
  private readonly router = inject(Router);
  private readonly loginService = inject(LoginService);

  addBackAction(backAction: () => void, id = GuidHelper.GenerateGuid()): string {
    // The first action under an id wins; adding it again neither replaces nor moves it.
    if (!this.backActions.some((entry) => entry.id === id)) {
      this.backActions.push({ backAction, id });
    }
    return id;
  }

  removeBackAction(id: string): void {
    this.backActions = this.backActions.filter((entry) => entry.id !== id);
  }

  removeBackActionAndRestAfter(id: string): void {
    const index = this.backActions.findIndex((entry) => entry.id === id);
    // Cuts off the entry and all newer ones: removing b from a, b, c leaves a. An unknown id must
    // not reach splice, where -1 would remove the last entry.
    if (index >= 0) this.backActions.splice(index);
  }

  async navigateBack(): Promise<void> {
    // Taken off before it runs, so an action may register new ones without losing them.
    const newest = this.backActions.pop();
    if (newest) newest.backAction();
    else await this.handleNavigationToRootOrExitApp();
  }

  async handleNavigationToRootOrExitApp(): Promise<void> {
    const root = (await this.loginService.isLoggedIn()) ? DASHBOARD_ROOT : LOGIN_ROOT;
    if (this.router.url === root) throw new Error('not implemented');
    await this.router.navigateByUrl(root);
  }
}
