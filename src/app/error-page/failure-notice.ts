import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { LoggingService } from '#base/logging-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Tells the owner over the page in view that the backend could not be reached or has failed. */
@Service()
export class FailureNotice {
  private readonly dialogService = inject(DialogService);
  private readonly loadErrorDialog = inject(ERROR_DIALOG);
  private readonly log = inject(LoggingService);
  private readonly router = inject(Router);

  /** False while no page has opened, or while the page for a failed load shows. */
  isPageInView(): boolean {
    return this.router.navigated && !this.router.url.startsWith(`/${AppRoutePaths.LoadingFailed}`);
  }

  show(): void {
    if (!this.isPageInView()) return;
    this.loadErrorDialog()
      .then((dialog) => this.dialogService.open(dialog))
      .catch((reason: unknown) => this.log.warn('no error dialog', reason));
  }

  /** Preloads the error dialog and the error page, which cannot be fetched once the connection is lost. */
  async fetchAhead(): Promise<void> {
    await Promise.allSettled([this.loadErrorDialog(), import('./general-error')]);
  }
}
