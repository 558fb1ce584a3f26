/*
 * Wraps the design system's button, labels it with the content that the parent projects, and
 * navigates to the dashboard when it is pressed.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';

/** The button that opens the dashboard after a link has been handled. */
@Component({
  selector: 'kal-dashboard-button',
  imports: [KuiButtonComponent],
  template: `<kui-button size="big" fullWidth (pressed)="gotoDashboard()"
    ><ng-content
  /></kui-button>`,
})
export class DashboardButtonComponent {
  private readonly router = inject(Router);

  protected gotoDashboard(): void {
    // The leading "/" makes the path absolute, whichever page shows the button.
    void this.router.navigate(['/', AppRoutePaths.Dashboard]);
  }
}
