import { DestroyRef, inject } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import type { DialogLoader } from '#core/contracts/dialog-components';
import { type DialogComponent, DialogService } from '#core/contracts/dialog-service';
import { LoadingService } from '#core/contracts/loading-service';
import type { ComponentInputs, DialogRef } from '#core/models/dialog-ref';
import { failureReporter } from '../failure-reporter/failure-reporter';

/**
 * Lazily loads a dialog and opens it. `inputs` is called after loading, so it sees the current state. Nothing
 * opens if the caller was destroyed, or while this opener is loading another dialog.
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
  const reportFailure = failureReporter();
  const log = inject(LoggingService);
  const destroyRef = inject(DestroyRef);
  let isOpening = false;

  return async (load, inputs) => {
    if (isOpening) return undefined;
    isOpening = true;
    try {
      const component = await loadingService.showWait(load());
      if (destroyRef.destroyed) return undefined;
      return dialogService.open(component, inputs?.());
    } catch (error) {
      log.error('no dialog', error);
      reportFailure(error);
      return undefined;
    } finally {
      isOpening = false;
    }
  };
}
