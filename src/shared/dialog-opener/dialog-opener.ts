import { afterNextRender, ApplicationRef, DestroyRef, inject } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import type { DialogLoader } from '#core/contracts/dialog-components';
import { type DialogComponent, DialogService } from '#core/contracts/dialog-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoginService } from '#core/contracts/login-service';
import type { ComponentInputs, DialogRef } from '#core/models/dialog-ref';
import { failureReporter } from '../failure-reporter/failure-reporter';

/**
 * Lazily loads a dialog and opens it. `inputs` is called after loading, so it sees the current state. Nothing
 * opens if the caller was destroyed or the owner has logged out, or until this opener's last dialog shows.
 */
export type OpenDialog = <T extends DialogComponent>(
  load: DialogLoader<T>,
  inputs?: () => ComponentInputs<T>,
) => Promise<DialogRef<T> | undefined>;

/**
 * For a component that opens dialogs. A dialog's events last as long as the dialog: its Save button
 * still works when a reloaded list has replaced the card that opened it.
 */
export function dialogOpener(): OpenDialog {
  const dialogService = inject(DialogService);
  const loadingService = inject(LoadingService);
  const loginService = inject(LoginService);
  const reportFailure = failureReporter();
  const log = inject(LoggingService);
  const destroyRef = inject(DestroyRef);
  const application = inject(ApplicationRef);
  let isOpening = false;

  /** The dialog opens in the next task and takes the focus when rendered; until then Enter would press again. */
  const letGoOnceShown = () =>
    setTimeout(() => {
      if (!application.destroyed) afterNextRender(() => (isOpening = false), application);
    });

  return async (load, inputs) => {
    if (isOpening) return undefined;
    isOpening = true;
    const token = loginService.getToken();
    try {
      const component = await loadingService.showWait(load());
      if (destroyRef.destroyed || loginService.getToken() !== token) return undefined;
      return dialogService.open(component, inputs?.());
    } catch (error) {
      log.error('no dialog', error);
      reportFailure(error);
      return undefined;
    } finally {
      letGoOnceShown();
    }
  };
}
