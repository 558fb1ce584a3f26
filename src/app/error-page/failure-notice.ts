import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { errorDialogOpener } from '#core/services/failure-reporter';

/** Tells the owner over the page in view that the backend could not be reached or has failed. */
@Service()
export class FailureNotice {
  private readonly loadErrorDialog = inject(ERROR_DIALOG);
  private readonly openErrorDialog = errorDialogOpener();
  private readonly router = inject(Router);

  /** False while no page has opened, or while the page for a failed load shows. */
  isPageInView(): boolean {
    return this.router.navigated && !this.router.url.startsWith(`/${AppRoutePaths.LoadingFailed}`);
  }

  show(): void {
    if (this.isPageInView()) this.openErrorDialog();
  }

  /** Preloads the error dialog and the error page, which cannot be fetched once the connection is lost. */
  async fetchAhead(): Promise<void> {
    await Promise.allSettled([this.loadErrorDialog(), import('./general-error')]);
  }
}
