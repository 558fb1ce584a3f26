/*
 * Offers a visitor two ways on from a practice's welcome page: the owner button navigates into the
 * dashboard, and the newcomer button opens the reservation dialog over this page. The dialog sits
 * behind a dynamic import, so its code stays out of this page's own bundle and is requested ahead
 * of the first press.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import type { VeterinarianDto } from '#api/veterinarian';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppointmentRoutePaths } from '#core/route-paths/appointment-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { prefetchDialog } from '#shared/dialog-opener/prefetch-dialog';
import { PracticeWelcomeComponent, type WelcomeTexts } from '../../welcome/practice-welcome';

/**
 * Prefetching and opening share this one function. A module that has been imported is kept by the
 * module loader, so a later call resolves to the same module without loading it again.
 */
const loadReservationDialog = () =>
  import('../reservation-dialog/appointment-process-external-dialog');

/** Where a practice's appointment link leads a visitor who is not logged in. */
@Component({
  selector: 'kal-appointment-page-external',
  imports: [KuiExternalPageComponent, PracticeWelcomeComponent],
  template: `
    <kui-external-page>
      <kal-practice-welcome
        [veterinarian]="veterinarian()"
        [texts]="texts"
        (ownerPressed)="login()"
        (newcomerPressed)="makeAppointment()"
      />
    </kui-external-page>
  `,
})
export default class AppointmentPageExternalComponent {
  private readonly router = inject(Router);
  private readonly openDialog = dialogOpener();

  /** From the route. */
  readonly veterinarian = input.required<VeterinarianDto>();

  protected readonly texts: WelcomeTexts = {
    headline: 'kalmio.ui.account.appointment-registration-start.headline',
    ownerText:
      'kalmio.ui.account.appointment-registration-start.description-login-make-appointment',
    ownerButton: 'kalmio.ui.account.appointment-registration-start.button-login-make-appointment',
    newcomerText:
      'kalmio.ui.account.appointment-registration-start.description-register-with-appointment',
    newcomerButton:
      'kalmio.ui.account.appointment-registration-start.button-register-with-appointment',
  };

  /**
   * Only the loader is passed here. The required veterinarian input has no value yet in a
   * constructor, and reading it would throw.
   */
  constructor() {
    prefetchDialog(loadReservationDialog);
  }

  /** The dashboard's guard leads the visitor through the login first. */
  protected login(): void {
    // Each array entry after the root becomes path segments, with the practice's id last. The
    // promise is dropped on purpose, as nothing here waits for the navigation.
    void this.router.navigate([
      '/',
      AppRoutePaths.Dashboard,
      DashboardRoutePaths.Appointment,
      AppointmentRoutePaths.MakeAppointment,
      AppointmentRoutePaths.ForVet,
      this.veterinarian().id,
    ]);
  }

  protected makeAppointment(): void {
    // The dialog's data is given as a function, so the veterinarian is read when the opener calls
    // it.
    void this.openDialog(loadReservationDialog, () => ({ veterinarian: this.veterinarian() }));
  }
}
